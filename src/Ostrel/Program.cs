using Devari2D;
using Devari2D.Desktop;
using Ostrel;

if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
GFileSystem.Initialise(AppContext.BaseDirectory, options.DataFolder);
var settings = Settings.Load(Path.Combine(AppContext.BaseDirectory, "settings.json"));
using var host = new DesktopHost(settings.Window);
host.Loop.TargetRate = settings.FrameRate;
host.Loop.Run(options.Seconds);
return 0;
