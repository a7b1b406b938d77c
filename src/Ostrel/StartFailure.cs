using System.Data.Common;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Game.PreGame;
using Ostrel.Game.Services;
using Ostrel.Server;

namespace Ostrel;

/// <summary>Says why there is no game. No page of the game can, and its texts may be what is missing.</summary>
internal static class StartFailure
{
    public static void Show(Exception error) => DesktopHost.ShowMessage("Ostrel", Explain(error, Language == "DE"));

    private static string Explain(Exception error, bool german) => error switch
    {
        DataFolderInUseException => german ? "Ostrel läuft schon." : "Ostrel is already running.",
        FileNotFoundException or DirectoryNotFoundException or EndOfStreamException => MissingFiles(german),
        IOException or UnauthorizedAccessException or DbException => german
            ? $"Ostrel kann deine Stadt nicht speichern. Bitte schaff Platz auf dem Laufwerk oder erlaube das Schreiben in diesen Ordner:\n{GFileSystem.ApplicationStorageDirectory}"
            : $"Ostrel cannot save your city. Please make room on the disk, or allow writing to this folder:\n{GFileSystem.ApplicationStorageDirectory}",
        // The engine's own words about what this computer lacks.
        PlatformNotSupportedException => error.Message,
        _ => MissingFiles(german),
    };

    private static string Language =>
        VelmoraAIR.Login.Language ?? MobileAppService.GetLanguage(GDevice.LanguageOf(DesktopHost.Locale));

    private static string MissingFiles(bool german) => german
        ? "Dateien des Spiels fehlen oder sind beschädigt. Bitte installiere Ostrel noch einmal."
        : "Files of the game are missing or damaged. Please install Ostrel again.";
}
