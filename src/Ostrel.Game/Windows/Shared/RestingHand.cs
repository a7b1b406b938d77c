using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Whether the player is in the middle of something: a lesson or a glide that began then would take the game from under his next click.</summary>
public sealed class RestingHand : BaseController
{
    /// <summary>A pointer that moves is on its way to something.</summary>
    private const int AimMs = 1200;

    /// <summary>A thing that has just come up may be what he waits for.</summary>
    private const int GlanceMs = 600;

    private readonly int _restMs;
    private int _busyUntil;
    private bool _isPressed;

    /// <param name="restMs">Since the last click, key or turn of the wheel.</param>
    public RestingHand(int restMs = 3000)
    {
        _restMs = restMs;
        var stage = GameContext.NativeStage;
        MapSignal(stage.OnMouseDown, (_, _) => Press(true));
        MapSignal(stage.OnMouseUp, (_, _) => Press(false));
        MapSignal(stage.OnMouseMove, (_, _, _) => StayBusy(AimMs));
        MapSignal(stage.OnMouseWheel, (_, _, _) => StayBusy(_restMs));
        MapSignal(stage.OnKeyDown, _ => StayBusy(_restMs));
        MapListener(GameContext.UI, UIServiceEvent.ShowView, _ => StayBusy(GlanceMs));
        StayBusy(_restMs);
    }

    public bool IsStill => !_isPressed && Now >= _busyUntil;

    private static int Now => GameContext.UIFramework.UITime.ElapsedTimeInMs;

    private void Press(bool isDown)
    {
        _isPressed = isDown;
        StayBusy(_restMs);
    }

    private void StayBusy(int duration) => _busyUntil = Math.Max(_busyUntil, Now + duration);
}
