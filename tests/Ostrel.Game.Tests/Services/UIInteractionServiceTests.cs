/*
 * Drives UIInteractionService with dispatched mouse events and per-frame touch lists, and checks
 * which gestures come out and in what order. The service under test is a subclass that treats x
 * from 400 up as covered, and its target writes each call down as text. Both write into one shared
 * list, so the dropping of a press is seen in order with the calls on the target. A test sends
 * input, then compares and empties that list with Take.
 */
namespace Ostrel.Game.Tests;

public sealed class UIInteractionServiceTests : GameTest
{
    private readonly List<string> _gestures = [];
    private readonly UIInteractionService _service;

    public UIInteractionServiceTests() => _service = new ScreenWithWindow(Stage, _gestures) { MainTarget = new Recorder(_gestures) };

    /// <summary>
    /// The service is built with a limit of 10. Moving 9 to the side still counts as a tap, while
    /// moving by -5 and 10 starts a drag. Drag amounts are the old place minus the new one: from
    /// 100 100 to 95 110 gives 5 -10.
    /// </summary>
    [Fact]
    public void TheMouseTapsDragsAndZooms()
    {
        Stage.OnMouseDown.Dispatch(100, 100);
        Stage.OnMouseMove.Dispatch(109, 100, true);
        Stage.OnMouseUp.Dispatch(109, 100);
        Assert.Equal(["down 100 100", "up 109 100"], Take());

        Stage.OnMouseDown.Dispatch(100, 100);
        Stage.OnMouseMove.Dispatch(95, 110, true);
        Stage.OnMouseMove.Dispatch(96, 112, true);
        Stage.OnMouseUp.Dispatch(96, 112);
        Assert.Equal(["down 100 100", "drops the press", "start 95 110", "drag 5 -10", "drag -1 -2", "stop 96 112", "up 96 112"], Take());

        Stage.OnMouseWheel.Dispatch(50, 60, 120);
        Assert.Equal(["zoom 1 12 50 60"], Take());
    }

    /// <summary>
    /// The place where a press begins decides: one begun at x 500 stays without effect even when it
    /// moves on to free ground. Finger 8 ends without having begun, which must be harmless too.
    /// </summary>
    [Fact]
    public void WhatLiesOverTheSceneTakesThePress()
    {
        Stage.OnMouseDown.Dispatch(500, 100);
        Stage.OnMouseMove.Dispatch(100, 100, true);
        Stage.OnMouseWheel.Dispatch(500, 100, 120);
        Touch(new GTouch(7, TouchPhase.Began, 500, 980));
        Touch(new GTouch(7, TouchPhase.Moved, 300, 980));
        Touch(new GTouch(7, TouchPhase.Ended, 300, 980), new GTouch(8, TouchPhase.Ended, 100, 980));
        Assert.Empty(_gestures);

        // Some systems give the next finger the same number.
        Touch(new GTouch(7, TouchPhase.Began, 100, 980));
        Assert.Equal(["down 100 100"], Take());
    }

    /// <summary>
    /// Touches count y from the bottom of a stage 1080 high, so 980 arrives as 100 and 960 as 120.
    /// </summary>
    [Fact]
    public void OneFingerDragsTwoFingersZoom()
    {
        // The system makes a mouse of the first finger, which must not count twice.
        Engine.Instance.Context.OnMouse.Dispatch(new GMouseInput(MouseInputType.MouseDown, 100, 100, true, 0, FromTouch: true));
        Touch(new GTouch(7, TouchPhase.Began, 100, 980));
        Touch(new GTouch(7, TouchPhase.Moved, 100, 960));
        Assert.Equal(["down 100 100", "drops the press", "start 100 120", "drag 0 -20"], Take());

        // The second finger ends the drag before any zoom. The distance then grows from 100 to
        // 150, hence scale 1.5 around the middle, (100 + 250) / 2 = 175.
        Touch(new GTouch(7, TouchPhase.Stationary, 100, 960), new GTouch(8, TouchPhase.Began, 200, 960));
        Touch(new GTouch(7, TouchPhase.Stationary, 100, 960), new GTouch(8, TouchPhase.Moved, 250, 960));
        Assert.Equal(["drops the press", "stop 100 120", "zoom 1.5 0 175 120"], Take());

        // The finger that stays begins a new press where it next moves, at 110, so the end of a
        // zoom causes no jump.
        Touch(new GTouch(7, TouchPhase.Stationary, 100, 960), new GTouch(8, TouchPhase.Ended, 250, 960));
        Touch(new GTouch(7, TouchPhase.Moved, 110, 960));
        Touch(new GTouch(7, TouchPhase.Ended, 110, 960));
        Assert.Equal(["down 110 120", "up 110 120"], Take());
    }

    public override void Dispose()
    {
        _service.Dispose();
        base.Dispose();
    }

    private void Touch(params GTouch[] fingers)
    {
        // The list holds the fingers of one frame, so it is replaced as a whole before time moves
        // on by that frame.
        Engine.Instance.Context.Touches.Clear();
        Engine.Instance.Context.Touches.AddRange(fingers);
        PassSeconds(0.016);
    }

    private List<string> Take()
    {
        // The copy has to be made before clearing, because the recorders keep writing into the
        // same list.
        List<string> taken = [.. _gestures];
        _gestures.Clear();
        return taken;
    }

    private sealed class ScreenWithWindow(IStage stage, List<string> gestures) : UIInteractionService(stage, 10)
    {
        protected override bool IsBlocked(double x, double y) => x >= 400;

        protected override void OnDragBegins() => gestures.Add("drops the press");
    }

    private sealed class Recorder(List<string> gestures) : IScreenInteractionTarget
    {
        public void Zoom(double scale, double delta, double x, double y) => gestures.Add($"zoom {scale} {delta} {x} {y}");

        public void TouchDown(double x, double y) => gestures.Add($"down {x} {y}");

        public void TouchUp(double x, double y) => gestures.Add($"up {x} {y}");

        public void StartDragging(double x, double y) => gestures.Add($"start {x} {y}");

        public void Drag(double dx, double dy) => gestures.Add($"drag {dx} {dy}");

        public void StopDragging(double x, double y) => gestures.Add($"stop {x} {y}");
    }
}
