using System.Diagnostics;
using Devari2D;
using Devari2D.Desktop;
using Ostrel.Gallery;

// A scene is a project named after its feature: adding one is adding a class.
const string Suffix = "Scene";
var scenes = new SortedDictionary<string, Type>(typeof(GalleryOptions).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(GProject)) && !type.IsAbstract)
    .ToDictionary(type => type.Name[..^Suffix.Length].ToLowerInvariant()));
var options = GalleryOptions.Parse(args);
if (options is null || (options.Scene is { } wanted && !scenes.ContainsKey(wanted)))
{
    Console.Error.WriteLine(GalleryOptions.Usage);
    Console.Error.WriteLine("Scenes: " + string.Join(", ", scenes.Keys));
    return 2;
}
return options.Scene is null ? SaveAll(options) : Play(scenes[options.Scene], options) ? 0 : 1;

// The engine is one of its kind in a process, so each scene gets its own.
int SaveAll(GalleryOptions options)
{
    var failed = 0;
    foreach (var (name, type) in scenes.Where(scene => scene.Value.GetConstructor([]) is not null))
    {
        using var process = Process.Start(
            Environment.ProcessPath!, [name, .. args, "--save", Path.Combine(options.Picture!, name + ".png")]);
        process.WaitForExit();
        if (process.ExitCode == 0)
            continue;
        failed++;
        Console.Error.WriteLine($"{type.Name} failed.");
    }
    return failed;
}

static bool Play(Type type, GalleryOptions options)
{
    using var host = new DesktopHost(new WindowOptions("Gallery", options.Size));
    var failed = false;
    Engine.Instance.OnError.Add(error =>
    {
        Console.Error.WriteLine(error);
        failed = true;
    });
    var scene = (GProject)Activator.CreateInstance(type, [.. options.Arguments])!;
    scene.Init();
    if (options.Picture is null)
    {
        host.Loop.Run();
        return !failed;
    }

    // A picture shows the same moment on every machine.
    for (var frame = 0; frame < 60 * options.Time; frame++)
    {
        host.Loop.Frame(1000.0 / 60);
        Thread.Sleep(1);
    }
    Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(options.Picture))!);
    host.SaveScreenshot(options.Picture);
    return !failed;
}
