/*
 * Couples a slider with a scroller in both directions. Assigning ControlScroller subscribes to the
 * scroller's signals, which bring its page or position into Value, and a Value set by dragging is
 * written back to the scroller. The circle ends because setting an equal Value returns at once.
 * Visibility is worked out again when the scroller, its orientation or its maximum changes, or
 * when Visible is set.
 */
namespace Ostrel.UI;

/// <summary>A scroll bar: it shows and moves a scroller, and is there only while that can scroll.</summary>
public class ScrollerSlider(UIFactory factory) : Slider(factory)
{
    public static new readonly UIClass Class = new(
        "ScrollerSlider",
        Slider.Class,
        UIProperty.Of<ScrollerSlider, Scroller>("controlScroller", "Scroller", s => s.ControlScroller, (s, v) => s.ControlScroller = v));

    private bool _visibleExplicit = true;

    public override UIClass UIClass => Class;

    public Scroller? ControlScroller
    {
        get;
        set
        {
            if (field == value)
                return;
            Release(field);
            field = value;
            if (value is not null)
            {
                value.OnPageChanged.Add(OnListChanged);
                value.OnScrollPositionChanged.Add(OnListChanged);
                value.OnOrientationChanged.Add(OnOrientationChanged);
                value.OnMaxScrollPositionChanged.Add(OnMaxChanged);
                Interaction.OnMouseWheel.Add(value.TurnWheel);
                // Signals report only later changes, so the present orientation and range are
                // fetched by hand; both handlers read ControlScroller, which must already be
                // stored.
                OnOrientationChanged();
                OnMaxChanged();
            }
            UpdateVisible();
        }
    }

    public override double Value
    {
        get => base.Value;
        set
        {
            if (base.Value == value)
                return;
            base.Value = value;
            if (ControlScroller is not { } scroller)
                return;
            // Read back after the base has clamped it: with Max 10, a value of 12 sends position
            // 10.
            var position = (int)NumberUtils.Round(base.Value);
            if (scroller.ScrollMode == Scroller.PageMode)
                scroller.Page = position;
            else if (scroller.ScrollPosition != position)
                scroller.ScrollPosition = position;
        }
    }

    /// <summary>
    /// The setter records a wish and the getter tells the outcome: set to true while
    /// MaxScrollPosition is 0, it reads false until the scroller can scroll.
    /// </summary>
    public override bool Visible
    {
        get => base.Visible;
        set
        {
            _visibleExplicit = value;
            UpdateVisible();
        }
    }

    public override void Dispose()
    {
        Release(ControlScroller);
        base.Dispose();
    }

    protected void OnMaxChanged()
    {
        if (ControlScroller is not { } scroller)
            return;
        // The range goes first, or OnListChanged would have the scroller's position clamped to the
        // old maximum.
        Min = 0;
        Max = scroller.ScrollMode == Scroller.PageMode ? scroller.LastPage : scroller.MaxScrollPosition;
        OnListChanged();
        UpdateVisible();
    }

    private void Release(Scroller? scroller)
    {
        if (scroller is null)
            return;
        scroller.OnPageChanged.Remove(OnListChanged);
        scroller.OnScrollPositionChanged.Remove(OnListChanged);
        scroller.OnOrientationChanged.Remove(OnOrientationChanged);
        scroller.OnMaxScrollPositionChanged.Remove(OnMaxChanged);
        Interaction.OnMouseWheel.Remove(scroller.TurnWheel);
    }

    private void OnListChanged() =>
        Value = ControlScroller!.ScrollMode == Scroller.PageMode ? ControlScroller.Page : ControlScroller.ScrollPosition;

    private void OnOrientationChanged()
    {
        Orientation = ControlScroller!.Orientation;
        UpdateVisible();
    }

    private void UpdateVisible() => base.Visible = _visibleExplicit && ControlScroller is { MaxScrollPosition: > 0 };
}
