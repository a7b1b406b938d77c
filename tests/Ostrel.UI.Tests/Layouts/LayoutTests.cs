/*
 * Checks layouts by the places and sizes they give to boxes of known size. Changes take effect in
 * the frames that follow, so a test changes something, runs frames and then compares. The last two
 * tests look at the cost instead: a layout that never settles and one that rests.
 */
namespace Ostrel.UI.Tests;

public sealed class LayoutTests : UiTest
{
    [Fact]
    public void ARowMeasuresItsGroupAndLeavesOutWhatIsHidden()
    {
        var row = Row(new HorizontalLayout(Factory) { Gap = 5, PaddingLeft = 2, PaddingRight = 2 });
        var boxes = new[] { Measured(row, 10, 30), Measured(row, 20, 50), Measured(row, 30, 50) };
        Frame();
        // The width is 2 + 10 + 5 + 20 + 5 + 30 + 2 = 74, the height that of the tallest box.
        Assert.Equal((74, 50), (row.Width, row.Height));
        Assert.Equal([0, 15, 40], boxes.Select(static box => box.X));
        // The box of 30 is centred in the height of 50.
        Assert.Equal(10, boxes[0].Y);

        boxes[1].Visible = false;
        Frame(count: 2);
        // A hidden box gives up its gap too: 2 + 10 + 5 + 30 + 2 = 49.
        Assert.Equal((49, 15), (row.Width, boxes[2].X));

        boxes[1].Visible = true;
        row.Width = 100;
        row.Layout!.HorizontalWeight = 0.5;
        Frame(count: 2);
        // The fixed width leaves 100 - 74 = 26 free, and a weight of 0.5 puts half of it in front.
        Assert.Equal(13, boxes[0].X);

        // Nobody needs to tell the row who has gone.
        boxes[0].Dispose();
        Stage.AddChild(boxes[1]);
        Frame(count: 2);
        // Only the box of 30 is left: (100 - 4 - 30) / 2 = 33. The row must also have let go of
        // its listener on the box that moved away.
        Assert.Equal((33, false), (boxes[2].X, boxes[1].OnResized.HasListeners));
    }

    [Fact]
    public void AGridIsAsWideAsTheWidestOfEachColumn()
    {
        var layout = new TiledLayout(Factory) { Columns = 2, Gap = 4, VerticalGap = 0 };
        var grid = Row(layout);
        var boxes = new[] { 10, 20, 30, 20, 10 }.Select(size => Measured(grid, size, size)).ToArray();
        Frame();

        Assert.Equal(3, layout.Rows);
        Assert.Equal((54, 60), (grid.Width, grid.Height));
        // The columns are 30 and 20 wide, the rows 20, 30 and 10 high. Each box is centred in its
        // cell: the first at (30 - 10) / 2 and (20 - 10) / 2.
        Assert.Equal([(10, 5), (34, 0), (0, 20), (34, 25), (10, 50)], boxes.Select(static box => (box.X, box.Y)));

        layout.Rows = 2;
        boxes[4].X = 1;
        Frame();
        // Two rows of two hold four boxes, so the fifth no longer counts: 20 + 30.
        Assert.Equal(50, grid.Height);
    }

    [Fact]
    public void ALayoutWithoutEndIsReportedOnceAndTheFrameGoesOn()
    {
        var row = Row(new HorizontalLayout(Factory));
        var box = Measured(row, 10, 10);
        // Always a little wider than the row that is measured from it.
        row.OnResized.Add(_ => box.MeasuredWidth = row.Width + 1);
        var frames = 0;
        Framework.AddFrameListener(() => frames++);

        // Each measuring widens the box and so the row again. The work has to be broken off within
        // the frame, or this call would not return.
        Frame(count: 3);

        Assert.Equal(3, frames);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ThousandChildrenOfARestingLayoutCostNothing()
    {
        var row = Row(new VerticalLayout(Factory));
        for (var i = 0; i < 1000; i++)
            Measured(row, 10, 10);
        Frame(count: 30);
        Assert.Equal(10000, row.Height);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame(count: 20);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private UIGroup Row(UILayout layout)
    {
        var row = Framework.CreateGroup();
        row.Layout = layout;
        Stage.AddChild(row);
        return row;
    }
}
