using Ostrel.Game.Foundation;
using Ostrel.Server;

namespace Ostrel;

/// <summary>Gives the game a server: the one that the settings name, or one of its own, which lives as long as the game.</summary>
internal static class GameServer
{
    /// <summary>Null when the server is far away.</summary>
    public static StandInServer? Start(Settings settings, string dataFolder)
    {
        if (settings.Server.Length > 0)
        {
            AppConfig.Server = new Uri(settings.Server);
            AppConfig.Signature = settings.Signature;
            return null;
        }
        var server = StandInServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(dataFolder, "server"),
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content-server"),
        });
        AppConfig.Server = new Uri(server.Address);
        AppConfig.Signature = server.SignatureText;
        return server;
    }
}
