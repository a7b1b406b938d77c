/*
 * Turns an exception into a message box: Explain picks the message by the exception's type, and
 * Say picks the translation from texts compiled into the program, so no file has to be read for
 * them.
 */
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
    public static void Show(Exception error) => DesktopHost.ShowMessage("Ostrel", Explain(error));

    /// <summary>
    /// The order matters: the types for missing files derive from IOException, so they must stand
    /// above the case for saving. A FileNotFoundException thus asks for a new installation, a plain
    /// IOException for room on the disk, and an unknown type is treated as damaged files.
    /// </summary>
    private static string Explain(Exception error) => error switch
    {
        DataFolderInUseException => Say("Ostrel is already running.", "Ostrel läuft schon.", "Το Ostrel τρέχει ήδη.", "Ostrel уже запущен."),
        FileNotFoundException or DirectoryNotFoundException or EndOfStreamException => MissingFiles(),
        IOException or UnauthorizedAccessException or DbException => Say(
            "Ostrel cannot save your harbour. Please make room on the disk, or allow writing to this folder:",
            "Ostrel kann deinen Hafen nicht speichern. Bitte schaff Platz auf dem Laufwerk oder erlaube das Schreiben in diesen Ordner:",
            "Το Ostrel δεν μπορεί να αποθηκεύσει το λιμάνι σου. Κάνε χώρο στον δίσκο ή επίτρεψε την εγγραφή σε αυτόν τον φάκελο:",
            "Ostrel не может сохранить твою гавань. Освободи место на диске или разреши запись в эту папку:")
            + "\n" + GFileSystem.ApplicationStorageDirectory,
        // The engine's own words about what this computer lacks.
        PlatformNotSupportedException => error.Message,
        _ => MissingFiles(),
    };

    private static string MissingFiles() => Say(
        "Files of the game are missing or damaged. Please install Ostrel again.",
        "Dateien des Spiels fehlen oder sind beschädigt. Bitte installiere Ostrel noch einmal.",
        "Αρχεία του παιχνιδιού λείπουν ή έχουν χαλάσει. Εγκατάστησε ξανά το Ostrel.",
        "Файлы игры отсутствуют или повреждены. Установи Ostrel заново.");

    /// <summary>
    /// The language of the login goes first, then that of the system's locale; a code other than
    /// DE, GR and RU gets English.
    /// </summary>
    private static string Say(string english, string german, string greek, string russian) =>
        (VelmoraAIR.Login.Language ?? MobileAppService.GetLanguage(GDevice.LanguageOf(DesktopHost.Locale))) switch
        {
            "DE" => german,
            "GR" => greek,
            "RU" => russian,
            _ => english,
        };
}
