/*
 * Checks where controls end up and how large they are, mostly inside a parent of 300 by 100 that
 * the constructor puts on the stage. Layout data turns edges, centring and anchors into a position
 * and a width. Width itself is settled between a fixed value, a layout's value and a measurement,
 * and scale and animation are applied on top of it. The last tests follow children as groups are
 * scaled, laid out and emptied.
 */
namespace Ostrel.UI.Tests;

public sealed class PlacementTests : UiTest
{
    private readonly UIGroup _parent;

    public PlacementTests() => _parent = Add(Stage, 300, 100);

    /// <summary>
    /// Each row holds the data, then the x and width expected of a 50 wide box in the 300 wide
    /// parent. Both edges set the width, 300 - 10 - 20 = 270, while one edge keeps it, 300 - 20 -
    /// 50 = 230. With Percent the 10 means 30 units, and Left wins over Horizontal.
    /// </summary>
    public static TheoryData<UILayoutData, double, double> Placements => new()
    {
        { new UILayoutData { Left = 10, Right = 20 }, 10, 270 },
        { new UILayoutData { Left = 10, Right = 10, Percent = true }, 30, 240 },
        { new UILayoutData { Right = 20 }, 230, 50 },
        { new UILayoutData { Horizontal = 0 }, 125, 50 },
        { new UILayoutData { Horizontal = 0, Left = 7 }, 7, 50 },
        { new FillLayoutData(), 0, 300 },
    };

    [Theory]
    [MemberData(nameof(Placements), DisableDiscoveryEnumeration = true)]
    public void LayoutDataHangsAControlInItsContainer(UILayoutData data, double x, double width)
    {
        var box = Measured(_parent, 50, 20);

        box.LayoutData = data;

        Assert.Equal((x, width), (box.X, box.Width));
    }

    [Fact]
    public void AControlFollowsItsContainerItsAnchorsAndItsData()
    {
        var anchor = Add(_parent, 40, 20);
        var box = Measured(_parent, 50, 20);
        box.LayoutData = new UILayoutData { LeftAnchor = anchor, Left = 5, Bottom = 0 };
        // The anchor's right edge is at 40, and 5 more makes 45. Bottom 0 gives 100 - 20 = 80.
        Assert.Equal((45, 80), (box.X, box.Y));

        anchor.X = 100;
        _parent.Height = 200;
        Assert.Equal((145, 180), (box.X, box.Y));

        box.LayoutData.Left = 0;
        Assert.Equal(140, box.X);

        (box.LayoutData.Left, box.LayoutData.Right) = (100, 20);
        // The left edge is 140 + 100 = 240 and the right edge 300 - 20 = 280. With Right at 100
        // the right edge falls to 200, left of 240, and the width stops at 0 instead of going
        // negative.
        Assert.Equal(40, box.Width);
        // Edges that cross leave nothing between them.
        box.LayoutData.Right = 100;
        Assert.Equal(0, box.Width);

        box.LayoutData = null;
        anchor.X = 0;
        // Without its data the box keeps its last place and no longer follows the anchor.
        Assert.Equal(240, box.X);

        box.LayoutData = new UILayoutData { LeftAnchor = anchor, TopAnchor = anchor };
        box.Dispose();
        // Disposing must take the box's listeners off the anchor, or the anchor would go on
        // holding and calling a dead control.
        Assert.False(anchor.OnRightBoundMoved.HasListeners || anchor.OnBottomBoundMoved.HasListeners);
    }

    [Fact]
    public void AFixedValueBeatsALayoutAndThatAMeasurement()
    {
        var box = Measured(_parent, 50, 20);
        // A layout width of 0 counts as none, so the measured 50 stays.
        box.LayoutWidth = 0;
        Assert.Equal(50, box.Width);

        box.LayoutWidth = 70;
        box.MeasuredWidth = 60;
        Assert.Equal(70, box.Width);

        box.Width = 100;
        box.LayoutWidth = 80;
        Assert.Equal(100, box.Width);

        box.Width = double.NaN;
        // NaN frees the fixed width, but the old 100 stands until the next measurement. That gives
        // 65, and the earlier layout width of 80 does not come back.
        Assert.Equal(100, box.Width);
        box.MeasuredWidth = 65;
        Assert.Equal(65, box.Width);

        Assert.Throws<UIError>(() => box.MeasuredWidth = double.NaN);
        // The refused NaN leaves the control in working order, so the next measurement is taken as
        // usual.
        box.MeasuredWidth = 66;
        Assert.Equal(66, box.Width);
    }

    [Fact]
    public void ScalingWorksOnTopOfTheLayout()
    {
        var box = Measured(_parent, 50, 20);
        box.X = 10;
        var moves = 0;
        box.OnMoved.Add(_ => moves++);

        box.ScaleX = 2;
        // Scaling works from the middle: the width grows by 50, so the left edge moves back by 25,
        // from 10 to -15.
        Assert.Equal((-15, 100), (box.X, box.Width));

        box.ScaleX = 1;
        box.AnimationData.Width = 20;
        // The animation's width is added to the 50, and x stays put.
        Assert.Equal((10, 70), (box.X, box.Width));

        box.AnimationData.Reset();
        Assert.Equal((10, 50), (box.X, box.Width));
        Assert.Equal(10, box.GetBound(BoundCategory.X));
        Assert.True(moves > 0);
    }

    [Fact]
    public void AGroupHandsItsScaleDown()
    {
        var inner = Add(_parent, 100, 50);
        var box = Measured(inner, 50, 20);
        inner.ScaleX = 0.5;
        _parent.ScaleX = 2;
        var late = Measured(inner, 50, 20);

        // The scales of the groups above multiply, 0.5 * 2 = 1, for the child added after scaling
        // as well as for the one before.
        Assert.Equal((1, 1), (box.UpScaleX.Value, late.UpScaleX.Value));
        inner.ScaleX = 1;
        Assert.Equal((2, 2), (box.UpScaleX.Value, late.UpScaleX.Value));

        // Who comes later is as large as the others, with a layout too, and leaves the scale behind.
        Assert.Equal(100, Measured(inner, 50, 20).Width);
        inner.Layout = new VerticalLayout(Factory);
        var last = new Button(Factory) { Skin = Texture("box20") };
        inner.AddChild(last);
        Assert.Equal(40, last.Container.Width);
        Stage.AddChild(last);
        // On the unscaled stage the button returns to the 20 of its skin.
        Assert.Equal(20, last.Container.Width);
    }

    [Fact]
    public void ChildrenMoveBetweenGroupsAndLayouts()
    {
        var first = Add(_parent, 10, 10);
        var second = Add(_parent, 10, 10);
        _parent.Layout = new HorizontalLayout(Factory);
        Assert.Equal((first, second), (_parent.GetChildAt(0), _parent.GetChildAt(1)));

        var other = Add(Stage, 100, 100);
        // Adding to a new group takes the child out of its old one, with no removal call.
        other.AddChild(first);
        Assert.Equal((1, second), (_parent.NumChildren, _parent.GetChildAt(0)));
        Assert.Equal(other, first.Parent);

        _parent.Layout = null;
        // Dropping the layout leaves the children and their parent as they were.
        Assert.Equal((1, _parent), (_parent.NumChildren, second.Parent));

        second.Dispose();
        Assert.Equal(0, _parent.NumChildren);
    }
}
