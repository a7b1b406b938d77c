using Devari2D.Desktop;
using Ostrel;

var settings = Settings.Load(Path.Combine(AppContext.BaseDirectory, "settings.json"));
using var host = new DesktopHost(settings.Window);
host.Loop.TargetRate = settings.FrameRate;
host.Loop.Run();
