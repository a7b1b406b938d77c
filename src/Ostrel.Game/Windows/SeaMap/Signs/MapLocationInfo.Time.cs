namespace Ostrel.Game.Windows;

/// <content>The countdown to the moment at which the place opens or goes.</content>
public abstract partial class MapLocationInfo
{
    private const int TwoDays = 2 * SynchronizedTime.OneDayInSeconds;

    private Countdown? _countdown;

    [Component] private Label? lblTime;

    protected Label? LblTime => lblTime;

    /// <summary>When the place's event ends; 0 without one, or with one that the game does not know.</summary>
    protected int EventEndTime => Data.EventId > 0 ? GameContext.EventsModel.GetEvent(Data.EventId)?.EndTime ?? 0 : 0;

    /// <summary>The time left until then. A sign never says that none is left: the last second stays until the place changes.</summary>
    protected static void ShowTimeLeft(IHaveText? label, int endTime) =>
        label?.Write(Utils.WriteEventTime(stackalloc char[Utils.LongestTime], Math.Max(1, endTime - Now)));

    /// <summary>Counts to the opening of the place, and from then on to its end.</summary>
    protected void UpdateEndTime()
    {
        if (Now < Data.UnlockTime)
        {
            CountTo(Data.UnlockTime, "UNLOCK_TIME", UpdateEndTime);
            return;
        }
        CountToEnd(Data.EndTime);
        SetLblText();
    }

    /// <summary>Counts to the earlier of that time and the end of the place's event.</summary>
    protected void CountToEnd(int ownEnd)
    {
        var (own, ofEvent) = (ownEnd > Now ? ownEnd : 0, EventEndTime);
        var end = ofEvent == 0 || (own > 0 && own < ofEvent) ? own : ofEvent;
        CountTo(end, end > 0 ? "def_TIME" : "NO_TIME", () => CountToEnd(ownEnd));
    }

    /// <param name="endTime">0 for no countdown.</param>
    protected void CountTo(int endTime, string state, Action? onOver = null)
    {
        View.CurrentState = state;
        if (endTime > 0)
            (_countdown ??= Own(new Countdown(_ => UpdateTime()))).Start(endTime, onOver, CountdownStyle.Clock);
        else
            _countdown?.Stop();
    }

    private void UpdateTime()
    {
        var unit = _countdown!.SecondsLeft >= TwoDays ? "D_TIME" : "H_TIME";
        if (!View.IsCurrentState(unit))
            View.CurrentState = unit;
        ShowTimeLeft(lblTime, _countdown.EndTime);
    }
}
