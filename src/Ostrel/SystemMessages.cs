using System.Data.Common;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Game.App;
using Ostrel.Game.PreGame;
using Ostrel.Game.Platform;
using Ostrel.Server;

namespace Ostrel;

/// <summary>What has to be said while the game has no window: why it does not start, and that its last save fails.</summary>
internal static class SystemMessages
{
    private const string Title = "Ostrel";

    private static string Language =>
        VelmoraAIR.Login.Language ?? MobileAppService.GetLanguage(GDevice.LanguageOf(DesktopHost.Locale));

    private static string CannotSave => $"{Text("START_NO_SAVING")}\n{GFileSystem.ApplicationStorageDirectory}";

    public static void ShowFailure(Exception error) => DesktopHost.ShowMessage(Title, Explain(error));

    /// <summary>The game has closed, and the disk refuses the city. True when the player has made room and wants another try.</summary>
    public static bool AskForAnotherSave() => DesktopHost.Ask(Title, CannotSave, Text("START_TRY_AGAIN"), Text("START_QUIT"));

    private static string Explain(Exception error) => error switch
    {
        DataFolderInUseException => Text("START_RUNNING"),
        DisplayException { Fault: DisplayFault.NoScreen } => Text("START_NO_SCREEN"),
        DisplayException { Fault: DisplayFault.NoOpenGL } => Text("START_NO_OPENGL"),
        DisplayException => Text("START_DRIVER"),
        FileNotFoundException or DirectoryNotFoundException or EndOfStreamException => Text("START_FILES_DAMAGED"),
        IOException or UnauthorizedAccessException or DbException => CannotSave,
        _ => Text("START_FILES_DAMAGED"),
    };

    /// <summary>The texts themselves may be what is missing.</summary>
    private static string Text(string code)
    {
        try
        {
            return EmbeddedLocalizationInitStep.TextsFor(Language)[code];
        }
        catch (Exception)
        {
            return "Files of the game are missing or damaged. Please install Ostrel again.";
        }
    }
}
