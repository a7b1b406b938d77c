using Devari2D;
using Devari2D.Desktop;
using Ostrel;
using Ostrel.Game;
using Ostrel.Game.App;
using Ostrel.Game.PreGame;

if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
try
{
    GFileSystem.Initialise(GFileSystem.InstalledContent, options.DataFolder);
    OuterUI.Prepare();
    var settings = Settings.Load(Path.Combine(AppContext.BaseDirectory, "settings.json"));
    // First, so that a second game on the same folder opens no window.
    using var server = GameServer.Start(settings, options.DataFolder);
    (settings.Addresses ?? new Addresses()).Apply(server);
    using var host = new DesktopHost(settings.Window(WindowMemory.Read()));
    host.Loop.TargetRate = settings.FrameRate;
    using var game = (Game)OstrelRoot.Wake(OstrelRoot.ComponentTypeName, server);
    // What a session or its loading has left behind goes back to the system.
    game.OnBetweenSessions.Add(DesktopHost.GiveBackMemory);
    game.Init();
    host.Loop.Run(options.Seconds);
    WindowMemory.Write(host.Place);
    if (OuterUI.AreMissing)
        throw new FileNotFoundException("The first pages cannot be shown.", OuterUI.LastCause);
    game.Finish();
    return 0;
}
catch (Exception error)
{
    Console.Error.WriteLine(error);
    LogFile.Write(error.ToString());
    SystemMessages.ShowFailure(error);
    return 1;
}
