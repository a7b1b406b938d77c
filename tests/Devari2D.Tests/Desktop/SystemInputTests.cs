/*
 * Feeds events to a real window and checks the inputs it makes of them. Two tests push their
 * events straight into SDL's queue through Read; the third has X11Desktop press a real button, so
 * that the events take the way through the X server. ReadAll empties the window's queue in each
 * case, and Presses leaves only what concerns a button.
 */
using System.Drawing;
using System.Runtime.InteropServices;
using Devari2D.Desktop;
using SDL;

namespace Devari2D.Tests;

/// <summary>What the window makes of the system's events.</summary>
[Collection(nameof(EngineTest))]
public sealed class SystemInputTests
{
    [Fact]
    public void ASignIsTypedAndPressesNoKeyThatHasItsNumber()
    {
        const string Typed = "a1 .'#$%&(-!";

        var keys = Read([.. Typed.Select(static sign => new SDL_Event
        {
            key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = (SDL_Keycode)sign, down = true },
        })]);

        // Letters arrive as the code of the capital, and the punctuation gives no key at all.
        Assert.Equal(['A', '1', GKeyCode.Space], keys.Where(static input => input.Kind == InputKind.Key).Select(static input => input.Key));
    }

    [Fact]
    public void AButtonThatIsHeldWhileTheWindowLosesTheFocusIsNotLetGo()
    {
        // The release comes after the focus is gone. The press has been ended as lost by then, so
        // no PointerUp may follow, which would count as a click.
        var inputs = Read(Button(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN), new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST }, Button(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP));

        Assert.Equal([InputKind.PointerDown, InputKind.PressLost], Presses(inputs));
    }

    /// <summary>Most desktops look at a press first, and let it through to the window when they have raised that.</summary>
    [Fact]
    public void EveryTapIsOneClickAlsoWhenTheDesktopLooksAtItFirst()
    {
        SkipWithoutDisplay();
        using var window = new SdlWindow(new WindowOptions("Test", new Size(640, 480), Samples: 0));
        // Checked before X11Desktop is made, since a missing library would otherwise fail the test
        // at the first call instead of skipping it.
        Assert.SkipUnless(SDL3.SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libXtst.so.6", out _), "Nothing here can press a button.");
        using var desktop = new X11Desktop();
        // The middle of the window, as X counts from the corner of the screen.
        desktop.Point(window.Place.X + 320, window.Place.Y + 240);
        // The events come from the X server over another connection and need a moment to arrive.
        Thread.Sleep(100);
        // A move proves that the pointer is over this window. Reading also empties the queue, so
        // that what is read later comes from the taps.
        Assert.SkipUnless(ReadAll(window).Any(static input => input.Kind == InputKind.PointerMove), "Something else lies over the window.");

        for (var i = 0; i < 3; i++)
            desktop.Tap();
        Thread.Sleep(100);

        // A press that was held and then let through must appear once, with its release after it,
        // and never as PressLost.
        Assert.Equal(Enumerable.Repeat<InputKind[]>([InputKind.PointerDown, InputKind.PointerUp], 3).SelectMany(static tap => tap), Presses(ReadAll(window)));
    }

    private static SDL_Event Button(SDL_EventType type) => new() { button = new SDL_MouseButtonEvent { type = type, button = SDL3.SDL_BUTTON_LEFT } };

    /// <summary>
    /// Moves and other inputs are dropped, as their number depends on the desktop.
    /// </summary>
    private static IEnumerable<InputKind> Presses(List<InputEvent> inputs) =>
        inputs.Select(static input => input.Kind).Where(static kind => kind is InputKind.PointerDown or InputKind.PointerUp or InputKind.PressLost);

    private static unsafe List<InputEvent> Read(params SDL_Event[] events)
    {
        SkipWithoutDisplay();
        // The window comes first, because opening it starts SDL's video, and it must still be open
        // when the queue is read.
        using var window = new SdlWindow(new WindowOptions("Test", new Size(640, 480), Samples: 0));
        foreach (var happened in events)
            SDL3.SDL_PushEvent(&happened);
        return ReadAll(window);
    }

    private static void SkipWithoutDisplay()
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display.");
        // Set again before each window, as SDL's hints hold for the whole process and other tests
        // change this one.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "");
    }

    private static List<InputEvent> ReadAll(SdlWindow window)
    {
        var inputs = new List<InputEvent>();
        // Poll returns false once nothing is waiting; the order of the inputs is kept.
        while (window.Poll(out var input))
            inputs.Add(input);
        return inputs;
    }
}
