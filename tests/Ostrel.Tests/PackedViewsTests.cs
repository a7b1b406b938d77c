/*
 * Shows the packed views one after the other on a headless window and a recording device, and
 * checks that they raise no errors, are freed after use and leave no textures. The constructor
 * sets up the shared Engine, Load turns a package into a UIFactory, and ShowAndClick takes one
 * view through its states and two clicks. Nothing moves by itself: loading, drawing and input
 * advance when the test calls _loop.Frame. Problems are gathered in a list, so one bad view
 * doesn't hide those after it.
 */
using System.Runtime.CompilerServices;
using Ostrel.Gallery;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The interface as the build packed it, on a device that draws nothing.</summary>
public sealed class PackedViewsTests : IDisposable
{
    private readonly HeadlessWindow _window = new(1920, 1080);
    private readonly RecordingDevice _device = new();
    private readonly FrameLoop _loop;

    /// <summary>
    /// The engine must be initialised before its MainThread can become the synchronization context
    /// and before the frame loop is built on it. The reset at the start clears what an earlier test
    /// left in the shared instance.
    /// </summary>
    public PackedViewsTests()
    {
        Engine.Reset();
        Engine.Instance.Initialise(_window, _device);
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        _loop = new FrameLoop(Engine.Instance);
    }

    /// <summary>
    /// Textures are released while the engine still exists. The context is cleared because the
    /// thread may go on to run other tests.
    /// </summary>
    public void Dispose()
    {
        GTextureManager.DisposeAll();
        SynchronizationContext.SetSynchronizationContext(null);
        Engine.Reset();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryViewCanBeShownAndClicked(bool beforeTheGame)
    {
        var factory = Load(beforeTheGame
            ? File.ReadAllBytes(Path.Combine(GFileSystem.InstalledContent, "outer-ui.zip"))
            : PackedContent.Read("ui/ui-pkg-mobile.zip"));
        // Two kinds of failure end up here: errors reported through OnError while frames run, and
        // a UIError thrown while a view is built or used.
        var errors = new List<string>();
        Engine.Instance.OnError.Add(error => errors.Add(error.ToString()));
        var stage = factory.Framework.CreateLayer();
        (stage.Width, stage.Height) = (1920, 1080);
        factory.Framework.AddChildAt(stage, 0);
        var closed = new Dictionary<string, WeakReference>();
        foreach (var name in factory.UIPackage!.Models)
        {
            try
            {
                closed[name] = ShowAndClick(factory, stage, name);
            }
            catch (UIError error)
            {
                errors.Add(error.Message);
            }
        }
        // These frames give leftover work of the closed views time to run out. Whatever still held
        // a view at the collection would make it count as alive.
        for (var i = 0; i < 100; i++)
            _loop.Frame(100);
        GC.Collect();
        // Selecting the keys makes a failure name the views that were not freed.
        Assert.Empty(closed.Where(static view => view.Value.IsAlive).Select(static view => view.Key));
        // The factory has to go before the textures are counted, for the count must come down to
        // 0.
        factory.Destroy();
        Assert.Empty(errors);
        Assert.Equal(0, _device.LiveTextures);
    }

    /// <summary>A method of its own, so that nothing here holds the view afterwards.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference ShowAndClick(UIFactory factory, UIGroup stage, string name)
    {
        var view = factory.GenerateView(name);
        stage.AddChild(view.Root);
        foreach (var state in view.States)
        {
            view.CurrentState = state;
            _loop.Frame(16);
        }
        // The clicks hit the middle and a spot near the lower right corner. On a view of 1920 by
        // 1080 these are (960, 540) and (1820, 1020).
        Click(view.Root.Width / 2, view.Root.Height / 2);
        Click(view.Root.Width - 100, view.Root.Height - 60);
        view.Dispose();
        return new WeakReference(view.Root);
    }

    /// <summary>
    /// Both pointer events are sent before the one frame that follows, so press and release arrive
    /// together.
    /// </summary>
    private void Click(double x, double y)
    {
        _window.Send(new InputEvent(InputKind.PointerDown, X: (float)x, Y: (float)y));
        _window.Send(new InputEvent(InputKind.PointerUp, X: (float)x, Y: (float)y));
        _loop.Frame(16);
    }

    private UIFactory Load(byte[] package)
    {
        var gui = GNode.CreateWithComponent<GUI>();
        Engine.Instance.Root.AddChild(gui.Node);
        var framework = new DevariFramework(GNode.CreateWithComponent<GCameraController>())
        {
            Root = gui,
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
        };
        var factory = new UIFactory();
        var loaded = false;
        factory.InitHandlers(_ => loaded = true, static error => throw error);
        factory.Initialize(package, null, framework);
        // Loading needs frames to go on, and the sleep leaves time to other threads. The limit of
        // 60,000 rounds, each with a sleep of 1 ms, turns a load that never ends into a failed
        // assertion after a minute or more.
        for (var patience = 0; !loaded && patience < 60_000; patience++)
        {
            _loop.Frame(0);
            Thread.Sleep(1);
        }
        Assert.True(loaded);
        return factory;
    }
}
