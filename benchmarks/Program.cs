using System.Diagnostics;
using Ostrel.Benchmarks;

// What draws through OpenGL has a process of its own: the driver reads its settings before any of our code could change them.
var windows = new Dictionary<string, Action>
{
    ["window"] = WindowBenchmark.Run,
    ["sprites"] = SpriteBenchmark.Run,
    ["harbour"] = HarbourBenchmarks.Run,
    ["harbour in software"] = HarbourBenchmarks.RunInSoftware,
    ["sea"] = SeaBenchmarks.Run,
    ["sea in software"] = SeaBenchmarks.RunDrawn,
    ["lagoon"] = LagoonBenchmarks.Run,
    ["windows"] = WindowBenchmarks.Run,
    ["start"] = StartBenchmark.Run,
    ["grown start"] = StartBenchmark.RunGrown,
    ["opening"] = WindowBenchmarks.RunOpening,
    ["building"] = BuildingBenchmarks.Run,
    ["fleet"] = FleetBenchmarks.Run,
    ["ship-list"] = ShipListBenchmarks.Run,
    ["board"] = BoardBenchmarks.Run,
    ["ship-shop"] = ShipShopBenchmarks.Run,
    ["tavern"] = TavernBenchmarks.Run,
    ["port"] = PortBenchmarks.Run,
};
if (args is [var name])
{
    windows[name]();
    return;
}
foreach (var window in windows.Keys)
    RunApart(window);
CoreBenchmarks.Run();
EngineBenchmarks.Run();
DefinitionsBenchmarks.Run();
AssetsBenchmarks.Run();
UIBenchmarks.Run();
ServerBenchmarks.Run();

static void RunApart(string name)
{
    var start = new ProcessStartInfo(Environment.ProcessPath!, [name]);
    start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
    start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
    // Software drivers take the calls and draw nothing, which stands for a graphics card.
    if (!name.EndsWith("in software", StringComparison.Ordinal))
        start.Environment["GALLIUM_NOOP"] = "1";
    using var process = Process.Start(start)!;
    process.WaitForExit();
    if (process.ExitCode != 0)
        Figure.Report(name + ": failed", process.ExitCode, 0);
}
