namespace Ostrel.Game.Windows;

/// <summary>Tells a tap on the lagoon from a drag, and from a press on a window.</summary>
public sealed class TreasureHuntScreenUIControl(ITreasureHuntScreen lagoon) : BaseScreenControl(lagoon)
{
    /// <summary>Used up by its release: a dialog that closes over the tapped tile must not tap it again.</summary>
    private bool _isPressed;

    /// <summary>On the map, which moves below the pointer while the view follows the ship.</summary>
    private GPoint _pressedAt;

    public override void Start()
    {
        base.Start();
        MapSignal(GameContext.NativeStage.OnMouseDown, OnMouseDown);
        MapSignal(GameContext.NativeStage.OnMouseUp, OnMouseUp);
    }

    public override void Stop()
    {
        _isPressed = false;
        base.Stop();
    }

    private void OnMouseDown(int x, int y)
    {
        _pressedAt = lagoon.GetIsoPosition(x, y);
        _isPressed = !GameContext.UI.HitTest(x, y);
    }

    private void OnMouseUp(int x, int y)
    {
        var isTap = _isPressed && IsAtPress(x, y);
        _isPressed = false;
        (x, y) = AimOf(x, y);
        if (isTap && !GameContext.UI.HitTest(x, y))
            lagoon.Click(_pressedAt);
    }
}
