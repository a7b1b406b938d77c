using Devari2D;
using Devari2D.Desktop;
using Ostrel;
using Ostrel.Game;
using Ostrel.Game.Foundation;
using Ostrel.Server;

if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
GFileSystem.Initialise(AppContext.BaseDirectory, options.DataFolder);
var settings = Settings.Load(Path.Combine(AppContext.BaseDirectory, "settings.json"));
try
{
    // The server gets ready while the window opens.
    var starting = Task.Run(() => StandInServer.Start(new ServerOptions
    {
        DataFolder = Path.Combine(options.DataFolder, "server"),
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content-server"),
    }));
    using var host = new DesktopHost(settings.Window);
    using var server = starting.GetAwaiter().GetResult();
    AppConfig.Server = new Uri(server.Address);
    AppConfig.Signature = server.SignatureText;
    host.Loop.TargetRate = settings.FrameRate;
    using var game = new Game();
    game.Init();
    host.Loop.Run(options.Seconds);
    game.Finish();
    return 0;
}
catch (DataFolderInUseException inUse)
{
    Console.Error.WriteLine(inUse.Message);
    return 1;
}
