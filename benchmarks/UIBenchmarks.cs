/*
 * Measures the interface without a real window or graphics card: reading the package, making
 * views, layout, lists and a window at rest. Run has to call StartEngine and OpenPackage first,
 * because they fill the static loop, framework and stage that the other methods share. OpenPackage
 * also adds a made-up view named "benchmark", which serves both the making of views and the idle
 * window. Engine.Reset comes last, when nothing needs the engine any more.
 */
using Ostrel.Gallery;
using Ostrel.Game.Windows;

namespace Ostrel.Benchmarks;

/// <summary>The interface on a device that draws nothing: opening its package, making views, laying out, scrolling and resting.</summary>
internal static class UIBenchmarks
{
    private const double FrameInMs = 16;

    private static readonly UIFactory Factory = new();
    private static FrameLoop _loop = null!;
    private static DevariFramework _framework = null!;
    private static UIGroup _stage = null!;

    public static void Run()
    {
        _loop = StartEngine();
        OpenPackage();
        var names = Factory.UIPackage!.Models.ToArray();
        Figure.Report("views: ms to read all " + names.Length, Figure.Time(() => Array.ForEach(names, static name => Factory.CreateDescriptor(name))), 300);
        // Disposing the view is part of the time. The 60 controls are ten rows of six, with the
        // outer group not counted.
        Figure.Report("views: ms to make one of 60 controls", Fastest(static () => Factory.GenerateView("benchmark").Dispose()), 1);
        Figure.Report("layout: ms to place 1,000 children", Fastest(PlaceThousand), FrameInMs);
        MeasureLists();
        Figure.Report("window: bytes in a frame at rest", MeasureIdleWindow(), 0);
        Engine.Reset();
    }

    private static FrameLoop StartEngine()
    {
        var engine = Engine.Instance;
        engine.Initialise(new HeadlessWindow(1920, 1080), new RecordingDevice());
        engine.OnError.Add(static error => Console.Error.WriteLine(error));
        return new FrameLoop(engine);
    }

    /// <summary>
    /// One call per round suits work that takes long by itself; the division turns nanoseconds into
    /// milliseconds.
    /// </summary>
    private static double Fastest(Action action) => Figure.Fastest(action, calls: 1) / 1e6;

    private static void OpenPackage()
    {
        var gui = GNode.CreateWithComponent<GUI>();
        _framework = new DevariFramework(GNode.CreateWithComponent<GCameraController>())
        {
            Root = gui,
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
        };
        Engine.Instance.Root.AddChild(gui.Node);
        var loaded = false;
        // The handlers are set before Initialize, so that neither the end of loading nor an error
        // can come before someone listens. An error is thrown on and ends the run.
        Factory.InitHandlers(_ => loaded = true, static error => throw error);
        var bytes = PackedContent.Read("ui/ui-pkg-mobile.zip");
        // The rest is the work of pictures on other threads.
        Figure.Report("package: ms to open it", Figure.Time(() => Factory.Initialize(bytes, null, _framework)), 300);
        // Frames are run until the handler reports the end, with a step of 0 so that no time
        // passes in the interface. The short sleep leaves the processor to the threads that load.
        while (!loaded)
        {
            _loop.Frame(0);
            Thread.Sleep(1);
        }
        // Needs the loaded package, so it cannot move above the loop.
        Factory.UIPackage!.AddModelFile("model/benchmark.txt", Layout());
        _stage = _framework.CreateLayer();
        (_stage.Width, _stage.Height) = (1920, 1080);
        _framework.AddChildAt(_stage, 0);
    }

    /// <summary>A window as others are: half of it texts, the rest buttons, pictures and bars.</summary>
    private static byte[] Layout()
    {
        // The indentation is the nesting: what remains of it after the closing quotes' own puts
        // each row one step inside the outer group. The empty last line ends each row with a line
        // break, without which the next row would run on from "Send".
        var rows = Enumerable.Range(0, 10).Select(static row => $"""
                Group
                 id row{row}
                 style card
                 y {row * 60}
                  Image
                   skin @Texture('fish')
                  Label
                   style textHead
                   text Red Gull
                  Label
                   style textBody
                   text 12 of 50
                  ProgressBar
                   style barGreen
                   value {row * 10}
                  Button
                   id btn{row}
                   style btnPrimary
                   text Send

            """);
        // Line endings in the literal follow those of the source file, so they are made the same
        // on all systems.
        return System.Text.Encoding.UTF8.GetBytes("benchmark\n  Group\n" + string.Concat(rows).ReplaceLineEndings("\n"));
    }

    /// <summary>
    /// The time covers making and disposing the 1,000 groups as well as measuring them. The column
    /// is not put on the stage, so Measure is called by hand.
    /// </summary>
    private static void PlaceThousand()
    {
        var column = _framework.CreateGroup();
        column.Layout = new VerticalLayout(Factory);
        for (var i = 0; i < 1000; i++)
        {
            // Widths run from 10 to 1,009, so that no two children are alike.
            var child = _framework.CreateGroup();
            (child.MeasuredWidth, child.MeasuredHeight) = (10 + i, 10);
            column.AddChild(child);
        }
        column.Layout.Measure();
        column.Dispose();
    }

    private static void MeasureLists()
    {
        // The items are made, and their numbers boxed, before the clock runs, so the two openings
        // differ only in the length of the list they are given.
        var few = Items(20);
        var many = Items(10000);
        var (ours, limit) = Figure.FastestOfTwo(() => OpenList(many).Dispose(), () => OpenList(few).Dispose());
        // They cost the same, so that without the tenth chance would decide.
        Figure.Report("list: ms to open 10,000 items, limit 20 items and a tenth", ours / 1e6, 1.1 * limit / 1e6);

        var list = OpenList(many);
        var position = 0;
        Figure.Report("list: bytes in a frame that scrolls inside a page", Figure.Bytes(() =>
        {
            // The position goes from 1 to 50 and then back to 1. It differs from the one before in
            // each frame, so the list really scrolls each time.
            list.ScrollPosition = 1 + (position++ % 50);
            _loop.Frame(FrameInMs);
        }), 0);
        list.Dispose();
    }

    private static List<object?> Items(int count) => [.. Enumerable.Range(0, count).Cast<object?>()];

    /// <summary>
    /// Five places, 80 apart, fill the height of 400. The list is put on the stage before it gets
    /// its rows, and the caller has to dispose it.
    /// </summary>
    private static ListControl OpenList(List<object?> items)
    {
        var list = new ListControl(Factory)
        {
            Width = 600,
            Height = 400,
            Orientation = Axis.Vertical,
            ScrollMode = Scroller.FluentMode,
            RendererPositions = [.. Enumerable.Range(0, 5).Select(static i => new Position { X = 0, Y = 80 * i, PercentX = false, PercentY = false })],
        };
        _stage.AddChild(list);
        list.UpdateListNew<Row>("items/loginLanguageRenderer").UpdateProviderPage(ListProvider.CreateFrom(items), 0);
        return list;
    }

    /// <summary>
    /// Puts the view on the stage and changes nothing between frames, so the bytes come from the
    /// frame loop and a window that has nothing to do.
    /// </summary>
    private static double MeasureIdleWindow()
    {
        var view = Factory.GenerateView("benchmark");
        _stage.AddChild(view.Root);
        var bytes = Figure.Bytes(static () => _loop.Frame(FrameInMs));
        view.Dispose();
        return bytes;
    }

    /// <summary>
    /// Adds nothing to its base, so the list figures hold no work of filling in a row's content.
    /// </summary>
    private sealed class Row : BaseListController;
}
