namespace Ostrel.Game.UI;

/// <summary>A click beside the window closes it, except in the second in which it was opened.</summary>
public sealed class CloseOnTouchOut : BaseViewController
{
    private readonly BaseViewController _controllerToClose;
    private readonly int _openTimestamp = GameContext.SynchronizedTime.Timestamp;

    public CloseOnTouchOut(BaseViewController controller)
    {
        _controllerToClose = controller;
        MapSignal(GameContext.UIFramework.OnMouseClick, OnClickedOnStage);
    }

    private void OnClickedOnStage(double x, double y)
    {
        if (GameContext.SynchronizedTime.Timestamp == _openTimestamp || ViewBounds is not { } bounds)
            return;
        if (x < bounds.X || x > bounds.X + bounds.Width || y < bounds.Y || y > bounds.Y + bounds.Height)
            _controllerToClose.Close();
    }
}
