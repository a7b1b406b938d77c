/*
 * Triggers once per press or, if a list of trigger times is set, step by step while the button is
 * held. Mouse down adds a frame listener that compares the clock with the wait of the current step
 * and dispatches OnTriggered once it has passed. Mouse up, mouse out, a new list and disposal
 * remove the listener. The step and the last time belong to one hold and are set anew by
 * StartHold.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>A button that goes on triggering while it is held, step by step through its schedule.</summary>
public class HoldDownButton : Button
{
    public static new readonly UIClass Class = new(
        "HoldDownButton",
        Button.Class,
        UIProperty.Of<HoldDownButton, IReadOnlyList<object>>(
            "triggerTimes",
            "Array<TriggerTime>",
            b => b.TriggerTimes,
            (b, v) => b.TriggerTimes = v is null ? null : [.. v.Cast<TriggerTime>()]));

    /// <summary>
    /// Kept in a field so that adding and removing the listener use the same delegate.
    /// </summary>
    private readonly Action _updateTime;
    private int _step;
    private int _lastTime;

    public HoldDownButton(UIFactory factory)
        : base(factory)
    {
        _updateTime = UpdateTime;
        Interaction.OnMouseDown.Add(StartHold);
        Interaction.OnMouseUp.Add(StopHold);
        Interaction.OnMouseOut.Add(StopHold);
    }

    public override UIClass UIClass => Class;

    public override UISignal0 OnTriggered { get; } = new();

    public IReadOnlyList<TriggerTime>? TriggerTimes
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // A running hold ends here, since its step may lie beyond the end of the new list.
            StopHold();
        }
    }

    private int Now => Framework.UITime.ElapsedTimeInMs;

    public override void Dispose()
    {
        StopHold();
        OnTriggered.RemoveAll();
        base.Dispose();
    }

    private void StartHold()
    {
        if (TriggerTimes is not { Count: > 0 } times)
        {
            OnTriggered.Dispatch();
            return;
        }
        _step = 0;
        _lastTime = Now;
        Framework.AddFrameListener(_updateTime);
        // A first wait of zero triggers within the press itself, not on the next frame.
        if (times[0].Ms == 0)
            UpdateTime();
    }

    private void StopHold() => Framework.RemoveFrameListener(_updateTime);

    // The time goes on by the wait and not to now, so a slow frame is made up for by the next ones.
    private void UpdateTime()
    {
        var times = TriggerTimes!;
        var step = times[_step];
        if (Now - _lastTime < step.Ms)
            return;
        // With a wait of 100 and a frame at 130, the next wait counts from 100.
        _lastTime += step.Ms;
        // A repeating step does not advance and lasts until the hold ends.
        if (!step.Repeat && ++_step == times.Count)
            StopHold();
        OnTriggered.Dispatch();
    }
}
