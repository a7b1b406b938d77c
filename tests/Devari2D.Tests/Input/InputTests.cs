/*
 * Feeds raw pointer and wheel events to the window and checks what the context makes of them frame
 * by frame. Touch sends its events, runs one frame and returns the finger, so successive calls are
 * successive frames.
 */
namespace Devari2D.Tests;

public sealed class InputTests : EngineTest
{
    [Fact]
    public void AFingerIsFollowedFromItsPressToItsRelease()
    {
        // Touches count their height from the bottom, so 20 from the top becomes 580.
        Assert.Equal(new GTouch(7, TouchPhase.Began, 10, 580), Touch((InputKind.PointerDown, 20)));
        Assert.Equal(new GTouch(7, TouchPhase.Moved, 10, 560), Touch((InputKind.PointerMove, 40)));
        Assert.Equal(TouchPhase.Stationary, Touch()?.Phase);
        Assert.Equal(TouchPhase.Ended, Touch((InputKind.PointerUp, 40))?.Phase);
        Assert.Null(Touch());
    }

    [Fact]
    public void ATapShorterThanAFrameBeginsAndEnds()
    {
        Assert.Equal(TouchPhase.Began, Touch((InputKind.PointerDown, 20), (InputKind.PointerUp, 20))?.Phase);
        Assert.Equal(TouchPhase.Ended, Touch()?.Phase);
        Assert.Null(Touch());
    }

    [Fact]
    public void AFineWheelGivesWholeNotches()
    {
        var notches = new List<int>();
        Engine.Context.OnMouse.Add(input => notches.Add(input.Delta));

        // Parts of a notch are saved up: 0.5 gives nothing, 1.25 gives one and leaves 0.25, and
        // the next 0.75 completes another.
        foreach (var delta in (float[])[0.5f, 0.75f, 0.75f, -3])
            Window.Send(new InputEvent(InputKind.Wheel, Delta: delta));
        Frame();

        Assert.Equal([1, 1, -3], notches);
    }

    /// <summary>The finger after a frame with these events, each with its distance from the top.</summary>
    private GTouch? Touch(params (InputKind Kind, float Y)[] events)
    {
        foreach (var (kind, y) in events)
            Window.Send(new InputEvent(kind, Pointer: 7, X: 10, Y: y));
        Frame();
        return Engine.Context.Touches is [var touch] ? touch : null;
    }
}
