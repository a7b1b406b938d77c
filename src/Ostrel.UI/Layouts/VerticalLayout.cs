/*
 * Measures the target from a stack of children and then places them. MeasureChildren repeats
 * OfferHeight through Settle until the target height holds still, then sets the width from the
 * widest child and calls Place, which relies on the _content of the last pass.
 */
namespace Ostrel.UI;

/// <summary>Stacks the visible children from top to bottom.</summary>
public sealed class VerticalLayout : UILayout
{
    private double _content;
    private double _widest;

    /// <summary>
    /// No target is set yet, so the Measure that this setter triggers returns at once.
    /// </summary>
    public VerticalLayout(UIFactory factory)
        : base(factory) => VerticalWeight = 0;

    protected override void MeasureChildren()
    {
        _widest = 0;
        Settle(static layout => ((VerticalLayout)layout).TargetHeight, static layout => ((VerticalLayout)layout).OfferHeight(), "Vertical layout cycle detected!");
        TargetWidth = _widest + PaddingLeft + PaddingRight;
        Place();
    }

    private void OfferHeight()
    {
        _content = 0;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is not { IncludeInLayout: true } child)
                continue;
            _content += child.Height + Gap;
            _widest = Math.Max(_widest, child.Width);
        }
        if (_content > 0)
            _content -= Gap;
        TargetHeight = _content + PaddingTop + PaddingBottom;
    }

    private void Place()
    {
        // Free height goes above the stack by weight: 40 units at 0.5 start it at 20, and the
        // default 0 keeps it at the top.
        var y = (TargetHeight - (_content + PaddingTop + PaddingBottom)) * VerticalWeight;
        var width = TargetWidth - PaddingLeft - PaddingRight;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is not UIControl { IncludeInLayout: true } child)
                continue;
            child.LayoutY = y;
            y += child.Height + Gap;
            // Layout data keeps charge of the child's X; the stack sets only its Y.
            if (child.LayoutData is null)
                child.LayoutX = (width - child.Width) * HorizontalWeight;
        }
    }
}
