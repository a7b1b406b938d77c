/*
 * Lays children out row by row in a grid whose columns and rows are as large as their largest
 * child. MeasureChildren must fill _visible first, because Columns and Rows are counted from it.
 * MeasureCells then sizes the cells, their sums go to the target, and Place positions the
 * children. The three lists are shared by these steps and refilled by them on a new measure.
 */
namespace Ostrel.UI;

/// <summary>Arranges the visible children in a grid, row by row. A column is as wide as its widest child.</summary>
public sealed class TiledLayout(UIFactory factory) : UILayout(factory)
{
    /// <summary>
    /// The two weight lists pass null where the other properties pass a getter.
    /// </summary>
    public static new readonly UIClass Class = new(
        "TiledLayout",
        UILayout.Class,
        UIProperty.Int<TiledLayout>("columns", l => l.Columns, (l, v) => l.Columns = v),
        UIProperty.Int<TiledLayout>("rows", l => l.Rows, (l, v) => l.Rows = v),
        UIProperty.Float<TiledLayout>("horizontalGap", l => l.HorizontalGap, (l, v) => l.HorizontalGap = v),
        UIProperty.Float<TiledLayout>("verticalGap", l => l.VerticalGap, (l, v) => l.VerticalGap = v),
        UIProperty.Of<TiledLayout, IReadOnlyList<object>>("columnWeights", "Array<Float>", null, (l, v) => l.ColumnWeights = Floats.From(v)),
        UIProperty.Of<TiledLayout, IReadOnlyList<object>>("rowWeights", "Array<Float>", null, (l, v) => l.RowWeights = Floats.From(v)),
        UIProperty.Float<TiledLayout>("defaultColumnWeight", l => l.DefaultColumnWeight, (l, v) => l.DefaultColumnWeight = v),
        UIProperty.Float<TiledLayout>("defaultRowWeight", l => l.DefaultRowWeight, (l, v) => l.DefaultRowWeight = v));

    /// <summary>
    /// Columns and Rows read this list too, so between two measures they reflect the children of
    /// the last one.
    /// </summary>
    private readonly List<UIControl> _visible = [];
    private readonly List<double> _columnWidths = [];
    private readonly List<double> _rowHeights = [];
    private int _columns;
    private int _rows;
    private double? _horizontalGap;
    /// <summary>
    /// Null lets VerticalGap follow later changes of Gap; a gap of 0 counts as set.
    /// </summary>
    private double? _verticalGap;

    public override UIClass UIClass => Class;

    /// <summary>The number set, or as many as the rows need; 0 without children.</summary>
    public int Columns
    {
        get => Count(_columns, _rows);
        set
        {
            _columns = value;
            MarkDirty();
        }
    }

    public int Rows
    {
        // Passes the raw fields, not the properties, since Rows and Columns would otherwise call
        // each other without end.
        get => Count(_rows, _columns);
        set
        {
            _rows = value;
            MarkDirty();
        }
    }

    /// <summary>The space between columns; <see cref="UILayout.Gap"/> until it is set.</summary>
    public double HorizontalGap
    {
        get => _horizontalGap ?? Gap;
        set
        {
            _horizontalGap = value;
            MarkDirty();
        }
    }

    public double VerticalGap
    {
        get => _verticalGap ?? Gap;
        set
        {
            _verticalGap = value;
            MarkDirty();
        }
    }

    /// <summary>Where a narrower child sits in the cells of each column: 0 left, 1 right.</summary>
    public IReadOnlyList<double>? ColumnWeights
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    }

    public IReadOnlyList<double>? RowWeights
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    }

    /// <summary>
    /// Used from the next measure on for columns that ColumnWeights does not reach.
    /// </summary>
    public double DefaultColumnWeight { get; set; } = 0.5;

    public double DefaultRowWeight { get; set; } = 0.5;

    protected override void MeasureChildren()
    {
        CollectVisible();
        var columns = Columns;
        var rows = Rows;
        // True without children, or when neither count is set. The target then gets size 0, with
        // no paddings added.
        if (columns == 0 || rows == 0)
        {
            TargetWidth = 0;
            TargetHeight = 0;
            return;
        }
        MeasureCells(columns, rows);
        var width = Sum(_columnWidths, HorizontalGap);
        var height = Sum(_rowHeights, VerticalGap);
        TargetWidth = width + PaddingLeft + PaddingRight;
        TargetHeight = height + PaddingTop + PaddingBottom;
        // The target sizes are set before this, because a resize of the target refits the group
        // that is read here. With 100 units of free width and a weight of 0.5 the grid starts at
        // 50; a grid larger than the group gives a negative start unless the weight is 0.
        Place((Group.Width - width) * HorizontalWeight, (Group.Height - height) * VerticalWeight);
    }

    private static double Sum(List<double> sizes, double gap)
    {
        // Starts one gap below zero because the loop adds a gap for each size: 30 and 50 with gap
        // 10 give -10 + 40 + 60 = 90.
        var sum = -gap;
        foreach (var size in sizes)
            sum += size + gap;
        return sum;
    }

    private int Count(int wanted, int other)
    {
        // A set number counts only while there are children; without them the division below
        // yields 0.
        if (wanted > 0 && _visible.Count > 0)
            return wanted;
        // Rounds up, so a partly filled row counts: 7 children in 3 columns give (7 + 3 - 1) / 3 =
        // 3 rows. If the other number is not set either, the result is 0.
        return other >= 1 ? (_visible.Count + other - 1) / other : 0;
    }

    private void CollectVisible()
    {
        _visible.Clear();
        for (var i = 0; i < Group.NumChildren; i++)
        {
            // A child that is no UIControl takes no cell.
            if (Group.GetChildAt(i) is UIControl { IncludeInLayout: true } child)
                _visible.Add(child);
        }
    }

    private void MeasureCells(int columns, int rows)
    {
        _columnWidths.Clear();
        _rowHeights.Clear();
        for (var column = 0; column < columns; column++)
            _columnWidths.Add(0);
        for (var row = 0; row < rows; row++)
            _rowHeights.Add(0);
        // With both counts set there can be more children than cells. The surplus is not measured
        // here, and Place does not move it.
        for (var i = 0; i < Math.Min(_visible.Count, columns * rows); i++)
        {
            // The remainder is the column and the quotient the row: with 3 columns, child 4 lands
            // in column 1 of row 1, both counted from 0.
            _columnWidths[i % columns] = Math.Max(_columnWidths[i % columns], _visible[i].Width);
            _rowHeights[i / columns] = Math.Max(_rowHeights[i / columns], _visible[i].Height);
        }
    }

    private void Place(double left, double top)
    {
        var columns = _columnWidths.Count;
        var y = top;
        for (var row = 0; row < _rowHeights.Count; row++)
        {
            var x = left;
            // The second test ends a partly filled row and leaves the rows after it empty.
            for (var column = 0; column < columns && (row * columns) + column < _visible.Count; column++)
            {
                var child = _visible[(row * columns) + column];
                // A child with layout data is not moved, but it still takes its cell and has
                // counted in the cell's size.
                if (child.LayoutData is null)
                {
                    // A child of width 50 in a column of 80 has 30 to spare, so a weight of 0.5
                    // moves it 15 to the right.
                    child.LayoutX = x + ((_columnWidths[column] - child.Width) * Weight(ColumnWeights, column, DefaultColumnWeight));
                    child.LayoutY = y + ((_rowHeights[row] - child.Height) * Weight(RowWeights, row, DefaultRowWeight));
                }
                // Steps by the width of the column, not of the child, which keeps the columns
                // aligned from row to row.
                x += _columnWidths[column] + HorizontalGap;
            }
            y += _rowHeights[row] + VerticalGap;
        }
    }

    /// <summary>
    /// A missing or short list is allowed: an index past its end gets the default.
    /// </summary>
    private static double Weight(IReadOnlyList<double>? weights, int index, double otherwise) =>
        weights is not null && index < weights.Count ? weights[index] : otherwise;
}
