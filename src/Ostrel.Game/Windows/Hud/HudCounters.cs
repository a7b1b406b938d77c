namespace Ostrel.Game.Windows;

/// <summary>
/// Amounts that rise before the player's eyes, also beside an open window in which he takes something. Only what a window brings as it
/// opens waits until it has gone: nobody looks at the top of the screen just then.
/// </summary>
public abstract class HudCounters : HudTrait
{
    private const double OpeningInMs = 500;

    private UIView? _opened, _giver;
    private double _openedAt;

    private bool IsOpening => IsCovered && Now - _openedAt < OpeningInMs;

    private static double Now => GameContext.SynchronizedTime.TimestampInMs;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.UI, UIServiceEvent.ShowView, OnViewShown);
        MapListener(GameContext.UI, UIServiceEvent.HideView, OnViewHidden);
        // What comes after a press the player takes himself, however quick he is.
        MapSignal(GameContext.UIFramework.OnMouseDown, (_, _, _) => _openedAt = 0);
    }

    protected abstract void CountAgain();

    /// <summary>Whether a gain of this moment is left to the next <see cref="CountAgain"/>.</summary>
    protected bool MustWait()
    {
        if (IsOpening)
            _giver = _opened;
        return IsOpening;
    }

    private void OnViewShown(UIServiceEvent shown)
    {
        if (shown.LayerType.IsModal)
            (_opened, _openedAt) = (shown.Id, Now);
    }

    private void OnViewHidden(UIServiceEvent hidden)
    {
        // One that makes room for the next does not speak for what that has just brought.
        if (hidden.Id != _opened && hidden.Id != _giver)
            return;
        // It may have closed at once, over another window.
        _openedAt = 0;
        CountAgain();
    }
}
