/*
 * Measures the target from a row of children and then places them. MeasureChildren repeats
 * OfferWidth through Settle until the target width holds still, then sets the height from the
 * tallest child and calls Place, which relies on the _content of the last pass.
 */
namespace Ostrel.UI;

/// <summary>Puts the visible children side by side.</summary>
public sealed class HorizontalLayout : UILayout
{
    private double _content;
    private double _tallest;

    public HorizontalLayout(UIFactory factory)
        : base(factory) => HorizontalWeight = 0;

    protected override void MeasureChildren()
    {
        // Reset before Settle and not in OfferWidth, so the maximum runs over all passes.
        _tallest = 0;
        Settle(static layout => ((HorizontalLayout)layout).TargetWidth, static layout => ((HorizontalLayout)layout).OfferWidth(), "Horizontal layout cycle detected!");
        TargetHeight = _tallest + PaddingTop + PaddingBottom;
        Place();
    }

    private void OfferWidth()
    {
        _content = 0;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is not { IncludeInLayout: true } child)
                continue;
            _content += child.Width + Gap;
            _tallest = Math.Max(_tallest, child.Height);
        }
        // Takes off the gap after the last child: widths 30 and 50 with gap 10 give 90.
        if (_content > 0)
            _content -= Gap;
        TargetWidth = _content + PaddingLeft + PaddingRight;
    }

    private void Place()
    {
        var x = (TargetWidth - (_content + PaddingLeft + PaddingRight)) * HorizontalWeight;
        var height = TargetHeight - PaddingTop - PaddingBottom;
        for (var i = 0; i < Group.NumChildren; i++)
        {
            if (Group.GetChildAt(i) is not UIControl { IncludeInLayout: true } child)
                continue;
            child.LayoutX = x;
            x += child.Width + Gap;
            // Layout data keeps charge of the child's Y; the row sets only its X.
            if (child.LayoutData is null)
                child.LayoutY = (height - child.Height) * VerticalWeight;
        }
    }
}
