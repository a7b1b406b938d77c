namespace Ostrel.UI;

/// <content>The mouse wheel.</content>
public partial class Scroller
{
    private int _wheelOffset;

    /// <summary>Units for one notch of the wheel in "fluent" mode.</summary>
    public int ScrollStep { get; set; } = 20;

    /// <summary>Who has a mouse also turns what a finger pulls.</summary>
    public bool MouseWheelEnabled
    {
        get => field || DragEnabled;
        set
        {
            field = value;
            UpdateWheel();
        }
    }

    /// <summary>How many notches of the wheel make one step or turn one page; -1 leaves that to the mode.</summary>
    public int MouseWheelSteps
    {
        get => field != Automatic ? field : ScrollMode == PageMode ? WheelStepsPerPage : 1;
        set
        {
            field = value;
            _wheelOffset = 0;
        }
    } = Automatic;

    protected virtual int WheelStepsPerPage => (int)PageSize;

    /// <summary>Of scrollers inside each other the innermost that can scroll takes the turn.</summary>
    internal void TurnWheel(int delta)
    {
        if (Framework.WheelTaken || MaxScrollPosition == 0)
            return;
        Framework.WheelTaken = true;
        _wheelOffset += delta;
        if (_wheelOffset == 0 || Math.Abs(_wheelOffset) < MouseWheelSteps)
            return;
        var step = -Math.Sign(_wheelOffset);
        _wheelOffset = 0;
        if (ScrollMode == PageMode)
            Page += step;
        else
            DragControl.ScrollBy(step * ScrollStep);
    }

    private void UpdateWheel()
    {
        if (MouseWheelEnabled)
            Interaction.OnMouseWheel.Add(TurnWheel);
        else
            Interaction.OnMouseWheel.Remove(TurnWheel);
        UpdateInvisibleSkin();
    }

    /// <summary>The whole area takes presses and the wheel, also where no child lies.</summary>
    private void UpdateInvisibleSkin()
    {
        if (!MouseWheelEnabled || base.Skin is not null)
            return;
        base.Skin = Framework.QuadFrom(0, 0);
        _invisibleSkin = true;
    }
}
