using System.Drawing;
using System.Globalization;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Gallery;

// NAME [ARGUMENT] [--save FILE] [--time SECONDS] [--size WIDTHxHEIGHT]
var scenes = new Dictionary<string, Func<string?, GProject>>
{
    ["controls"] = static _ => new ControlsScene(),
    ["view"] = static name => new ViewScene(name ?? throw new ArgumentException("view needs the name of a layout.")),
};

var words = args.TakeWhile(static word => !word.StartsWith("--", StringComparison.Ordinal)).ToArray();
if (words.Length == 0 || !scenes.TryGetValue(words[0], out var make))
{
    Console.WriteLine("Scenes: " + string.Join(", ", scenes.Keys));
    return 1;
}

var size = (Option("--size") ?? "1920x1080").Split('x').Select(int.Parse).ToArray();
var file = Option("--save");
using var host = new DesktopHost(new WindowOptions("Gallery", new Size(size[0], size[1])));
var failed = false;
Engine.Instance.OnError.Add(error =>
{
    Console.Error.WriteLine(error);
    failed = true;
});
var scene = make(words.ElementAtOrDefault(1));
if (file is null)
{
    host.Run(scene);
    return 0;
}

// A picture shows the same moment on every machine.
scene.Init();
var frames = 60 * double.Parse(Option("--time") ?? "1", CultureInfo.InvariantCulture);
for (var frame = 0; frame < frames; frame++)
{
    host.Loop.Frame(1000.0 / 60);
    Thread.Sleep(1);
}
host.SaveScreenshot(file);
return failed ? 1 : 0;

string? Option(string name)
{
    var index = Array.IndexOf(args, name);
    return index < 0 ? null : args.ElementAtOrDefault(index + 1);
}
