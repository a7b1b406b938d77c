/*
 * Runs the whole game inside a test process and works it through input events and the texts on its
 * pages. The constructor sets up process-wide state (file system, engine, configuration) and
 * starts the game; from then on the methods here move it by running frames. Press, Type and
 * PressKey send events to the scripted window and run frames so that the game takes them, while
 * WaitFor runs frames until a condition holds. As the engine and the configuration are static,
 * dispose of one player before making the next.
 */
using System.Diagnostics;
using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.PreGame;
using Ostrel.Game.Server;
using Ostrel.UI;

namespace Ostrel.Tests;

/// <summary>Plays the whole game with the content of the build, as a player does: looking at its pages and pressing buttons.</summary>
public sealed class GamePlayer : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly FrameLoop _loop;
    private readonly ScriptedWindow _window;

    public GamePlayer(string dataFolder, string server, string signature = "", IPlayerDocumentSink? documents = null)
        : this(new HeadlessWindow(1280, 720), new RecordingDevice(), dataFolder, server, signature, documents)
    {
    }

    public GamePlayer(IWindow window, IGraphicsDevice graphics, string dataFolder, string server, string signature, IPlayerDocumentSink? documents = null)
    {
        _window = new ScriptedWindow(window);
        Graphics = graphics;
        GFileSystem.Initialise(AppContext.BaseDirectory, dataFolder);
        VelmoraAIR.Forget();
        Engine.Reset();
        Engine.Instance.Initialise(_window, graphics);
        // Errors are collected here, before the game exists, and are thrown only by the next
        // WaitFor that has to wait.
        Engine.Instance.OnError.Add(Errors.Add);
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        _loop = new FrameLoop(Engine.Instance);
        AppConfig.Server = new Uri(server);
        AppConfig.Signature = signature;
        Game = new Game.Game(documents);
        Game.Init();
    }

    public Game.Game Game { get; }

    public IGraphicsDevice Graphics { get; }

    public List<Exception> Errors { get; } = [];

    /// <summary>Whether a control of that id can be seen before the game.</summary>
    public static bool Sees(string id) => FindControl(id) is not null;

    /// <summary>
    /// Null if no such control is shown; a shown control that carries no text fails the cast.
    /// </summary>
    public static string? TextOf(string id) => ((IHaveText?)FindControl(id))?.Text;

    /// <summary>
    /// The condition is tested first: if it already holds, no frame runs and collected errors are
    /// not raised.
    /// </summary>
    public void WaitFor(Func<bool> condition)
    {
        var waiting = Stopwatch.StartNew();
        while (!condition())
        {
            if (Errors.Count > 0)
                throw new AggregateException(Errors);
            if (waiting.Elapsed > Patience)
                throw new TimeoutException("This never came.");
            Frame();
            Thread.Sleep(1);
        }
    }

    /// <summary>Presses a control as soon as it is there, with the pointer at its place on the stage.</summary>
    /// <param name="height">Where between its upper and its lower edge, from 0 to 1.</param>
    public void Press(string id, double height = 0.5)
    {
        WaitFor(() => Sees(id));
        // The place is read after three more frames, so a control that still moves on appearing is
        // met where it comes to rest.
        for (var frame = 0; frame < 3; frame++)
            Frame();
        var button = FindControl(id)!;
        var place = button.LocalToGlobal(new GPoint(button.Width / 2, button.Height * height));
        // Stage units become window pixels: (300, 200) at a scale of 2 is sent as (600, 400).
        var scale = OuterUI.Factory!.Framework.DeviceScale;
        var (x, y) = ((float)(place.X * scale), (float)(place.Y * scale));
        // Each event gets a frame of its own, so the pointer is over the control before it goes
        // down and is seen down before it goes up.
        foreach (var kind in (InputKind[])[InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp])
        {
            _window.Send(new InputEvent(kind, X: x, Y: y, Down: kind == InputKind.PointerDown));
            Frame();
        }
    }

    /// <summary>Types a line and ends it with Enter.</summary>
    public void Type(string line)
    {
        _window.Send(new InputEvent(InputKind.Text, Text: line));
        _window.Send(new InputEvent(InputKind.Key, Key: GKeyCode.Enter, Down: true));
        Frame();
    }

    public void PressKey(int key)
    {
        _window.Send(new InputEvent(InputKind.Key, Key: key, Down: true));
        _window.Send(new InputEvent(InputKind.Key, Key: key));
        Frame();
    }

    /// <summary>
    /// The game goes first, while its engine still stands, and the context is cleared so that later
    /// awaits are not posted to a dropped engine.
    /// </summary>
    public void Dispose()
    {
        Game.Dispose();
        SynchronizationContext.SetSynchronizationContext(null);
        Engine.Reset();
    }

    /// <summary>
    /// Searches from the last page back, so an id found on two pages means the one on top.
    /// </summary>
    private static IBaseControl? FindControl(string id)
    {
        foreach (var page in OuterUI.Pages.Reverse())
        {
            if (Find(page.View!, id) is { } control)
                return control;
        }
        return null;
    }

    /// <summary>In a view and the views inside it, as far as they are shown.</summary>
    private static IBaseControl? Find(IView view, string id)
    {
        // A hidden control with this id does not end the search; a shown one deeper down is still
        // found.
        if (view.ComponentsMap!.GetValueOrDefault(id) is IBaseControl control && IsShown(control))
            return control;
        return view.ComponentsMap!.Values.OfType<IView>()
            .Where(static inner => inner.ComponentsMap is not null)
            .Select(inner => Find(inner, id))
            .FirstOrDefault(static found => found is not null);
    }

    /// <summary>
    /// A visible button in a hidden panel is not shown, so the walk goes up through the parents.
    /// </summary>
    private static bool IsShown(IBaseControl? control)
    {
        for (; control is not null; control = control.Parent as IBaseControl)
        {
            if (!control.Visible)
                return false;
        }
        return true;
    }

    private void Frame() => _loop.Frame(16);
}
