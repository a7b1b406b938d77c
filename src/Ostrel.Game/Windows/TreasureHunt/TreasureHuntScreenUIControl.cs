using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Tells a tap on the lagoon from a drag, and from a press on a window.</summary>
public sealed class TreasureHuntScreenUIControl(ITreasureHuntScreen lagoon) : BaseScreenControl(lagoon)
{
    private const double MoveTreshold = 5;

    /// <summary>Used up by its release: a dialog that closes over the tapped tile must not tap it again.</summary>
    private GPoint? _lastMouseDown;

    public override void Start()
    {
        base.Start();
        MapSignal(GameContext.NativeStage.OnMouseDown, OnMouseDown);
        MapSignal(GameContext.NativeStage.OnMouseUp, OnMouseUp);
    }

    public override void Stop()
    {
        _lastMouseDown = null;
        base.Stop();
    }

    private static bool IsNear(GPoint point, int x, int y) => Math.Abs(point.X - x) + Math.Abs(point.Y - y) < MoveTreshold;

    private void OnMouseDown(int x, int y) => _lastMouseDown = IsForWindow(x, y) ? null : new GPoint(x, y);

    private void OnMouseUp(int x, int y)
    {
        var isTap = _lastMouseDown is { } press && IsNear(press, x, y);
        _lastMouseDown = null;
        if (isTap && !GameContext.UI.HitTest(x, y))
            lagoon.Click(x, y);
    }
}
