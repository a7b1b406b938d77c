using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Tells a tap on the lagoon from a drag, and from a press on a window.</summary>
public sealed class TreasureHuntScreenUIControl(ITreasureHuntScreen lagoon) : BaseScreenControl(lagoon)
{
    /// <summary>Used up by its release: a dialog that closes over the tapped tile must not tap it again.</summary>
    private bool _isPressed;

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

    /// <summary>The view follows the ship: for the second half of a double click another tile may lie there, which nobody meant.</summary>
    private void OnMouseDown(int x, int y) => _isPressed = TakesPress(x, y, lagoon.GetTile(x, y));

    private void OnMouseUp(int x, int y)
    {
        var isTap = _isPressed && IsAtPress(x, y);
        _isPressed = false;
        (x, y) = AimOf(x, y);
        if (isTap && !GameContext.UI.HitTest(x, y))
            lagoon.Click(x, y);
    }
}
