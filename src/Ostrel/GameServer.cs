/*
 * Points AppConfig at a server: the address from the settings if it parses, otherwise a server
 * started here, which the caller gets back and has to dispose.
 */
using Devari2D;
using Ostrel.Game.App;
using Ostrel.Game.Foundation;
using Ostrel.Server;

namespace Ostrel;

/// <summary>Gives the game a server: the one that the settings name, or one of its own, which lives as long as the game.</summary>
internal static class GameServer
{
    /// <summary>Null when the server is far away.</summary>
    public static StandInServer? Start(Settings settings, string dataFolder)
    {
        // A malformed address falls through to the game's own server, so a typing mistake does not
        // stop the start.
        if (!string.IsNullOrEmpty(settings.Server) && UseFarServer(settings))
            return null;
        var server = StandInServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(dataFolder, "server"),
            ContentFolder = Path.Combine(GFileSystem.InstalledContent, "content-server"),
            Tester = settings.Tester,
            Features = settings.Features ?? [],
            TryLastSaveAgain = SystemMessages.AskForAnotherSave,
            Log = static message =>
            {
                Console.Error.WriteLine($"SERVER - {message}");
                LogFile.Write($"{DateTime.Now:HH:mm:ss} SERVER - {message}");
            },
        });
        // Address and signature are read from the started server, so these lines have to follow
        // its Start.
        AppConfig.Server = new Uri(server.Address);
        AppConfig.Signature = server.SignatureText;
        AppConfig.Practice = settings.Tester;
        AppConfig.PassIsFree = !settings.Tester;
        AppConfig.HasMail = false;
        return server;
    }

    private static bool UseFarServer(Settings settings)
    {
        try
        {
            // The address is parsed here but not contacted. A text such as "localhost" is no
            // absolute address and throws before either setting has changed.
            AppConfig.Server = new Uri(settings.Server);
            AppConfig.Signature = settings.Signature ?? "";
            return true;
        }
        catch (Exception error) when (error is UriFormatException or ArgumentException)
        {
            Logger.Of(typeof(GameServer)).Warn("The server in settings.json is not used: {0}", error.Message);
            return false;
        }
    }
}
