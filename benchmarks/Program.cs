/*
 * Runs named benchmark groups, one child process after another, and turns their results into a
 * summary line and an exit code. The parent starts its own executable again with "--here" and one
 * name; that child looks the name up in the table and runs the group itself. The parent judges a
 * group by the child's exit code alone: 0 means limits met, Figure.Missed means limits missed, and
 * anything else is reported as a failure.
 */
using System.Diagnostics;
using Ostrel.Benchmarks;

const string Here = "--here";

var groups = new Dictionary<string, Action>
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
    ["core"] = CoreBenchmarks.Run,
    ["engine"] = EngineBenchmarks.Run,
    ["definitions"] = DefinitionsBenchmarks.Run,
    ["assets"] = AssetsBenchmarks.Run,
    ["ui"] = UIBenchmarks.Run,
    ["server"] = ServerBenchmarks.Run,
};
// Stands before the check of names, which would turn "--here" away, as it is no key of the table.
if (args is [Here, var one])
{
    groups[one]();
    return Environment.ExitCode;
}
// All is true for an empty array, so a call without arguments passes and runs the whole table
// below.
if (!args.All(groups.ContainsKey))
{
    Console.Error.WriteLine($"Name some of these, or none for all: {string.Join(", ", groups.Keys)}");
    return 2;
}
// ToList forces the lazy query, so the groups run here, one at a time and in the order given; a
// name given twice runs twice.
var missed = (args.Length > 0 ? args : [.. groups.Keys]).Where(static name => !RunApart(name)).ToList();
Console.WriteLine(missed.Count == 0 ? "All limits are met." : $"Limits are missed in: {string.Join(", ", missed)}");
return missed.Count == 0 ? 0 : Figure.Missed;

// Each group has a process of its own: OpenGL's driver reads its settings before any of our code could change them.
static bool RunApart(string name)
{
    var start = new ProcessStartInfo(Environment.ProcessPath!, [Here, name]);
    start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
    start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
    // Software drivers take the calls and draw nothing, which stands for a graphics card.
    if (!name.EndsWith("in software", StringComparison.Ordinal))
        start.Environment["GALLIUM_NOOP"] = "1";
    using var process = Process.Start(start)!;
    process.WaitForExit();
    if (process.ExitCode is not (0 or Figure.Missed))
        Figure.Report(name + ": failed", process.ExitCode, 0);
    return process.ExitCode == 0;
}
