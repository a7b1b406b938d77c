using System.Reflection;
using Devari2D;
using Ostrel.Gallery;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;
using Ostrel.UI;

namespace Ostrel.Benchmarks;

/// <summary>The window manager with the layouts of the build, on a device that draws nothing.</summary>
internal static class WindowBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;
    private const int Rounds = 5;

    public static void Run()
    {
        var engine = Engine.Instance;
        engine.Initialise(new HeadlessWindow(1920, 1080), new RecordingDevice());
        engine.OnError.Add(static error => Console.Error.WriteLine(error));
        SynchronizationContext.SetSynchronizationContext(engine.MainThread);
        var loop = new FrameLoop(engine);
        GameContext.SetValue(new GameStage(engine));
        GameContext.SetValue(new Localization());
        LoadFactory(loop);
        WindowBindings.Init();
        var ui = new UIService(GameContext.NativeStage, GameContext.UIFactory);
        GameContext.SetValue(ui);
        engine.Root.AddChild(ui.Root.Node);

        ui.ShowView(UIView.MainHud, UILayerType.MainHud);
        var (time, name) = AllViews().Select(view => (Time: Enumerable.Range(0, Rounds).Min(_ => OpenAnew(view)), view.ModelName)).Max();
        Figure.Report($"windows: ms until the slowest, {name}, is read and open", time, FrameInMs);

        ui.ShowView(UIView.ShopShips2, UILayerType.Window);
        Figure.Report("windows: bytes in a frame with one open", Figure.Bytes(() => loop.Frame(FrameInMs)), 0);

        GameContext.Dispose();
        GTextureManager.DisposeAll();
        SynchronizationContext.SetSynchronizationContext(null);
        Engine.Reset();

        double OpenAnew(UIView view)
        {
            GameContext.UIFactory.ClearDescriptorCache();
            var milliseconds = Figure.Time(() =>
            {
                ui.ShowView(view, UILayerType.Window);
                loop.Frame(FrameInMs);
            });
            ui.HideAll(view);
            return milliseconds;
        }
    }

    private static IEnumerable<UIView> AllViews() => typeof(UIView).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => (UIView)field.GetValue(null)!)
        .Where(static view => view != UIView.Null && view != UIView.MainHud);

    private static void LoadFactory(FrameLoop loop)
    {
        var factory = new UIFactory();
        factory.InitHandlers(GameContext.SetValue, static error => throw error);
        factory.Initialize(
            PackedContent.Read("ui/ui-pkg-mobile.zip"),
            null,
            new DevariFramework(CameraGroup.GetCameraFor(CameraGroup.UI)) { DescriptorFactory = new OstrelDevariDescriptorFactory() });
        while (GameContext.UIFactory is null)
        {
            loop.Frame(0);
            Thread.Sleep(1);
        }
        GameContext.SetValue(factory.Framework);
    }
}
