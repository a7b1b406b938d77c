/*
 * Weighs competing offers for X, Y, width and height and passes the winner to the control's
 * transform chain. Offers end in SetBound, which stores the value under its priority, compares
 * that with the one held in _priorities and writes a winner to _layoutTransform. The getters read
 * _finalRect at the far end of the chain, so they return scaled and animated values, not the
 * offer. Layout data acts through _placement, which recomputes an axis when the container's size
 * or a priority changes.
 */
namespace Ostrel.UI;

/// <content>Place and size: each is offered by the content, by a layout or by code, and the highest offer holds.</content>
public abstract partial class UIControl
{
    // Shared until a control's first own bound.
    private static readonly double[] DefaultBounds = new double[12];

    private double[] _bounds = DefaultBounds;

    // Two bits for each category.
    private int _priorities;

    public virtual double X
    {
        get => _finalRect.FinalX;
        set => SetFixed(BoundCategory.X, value);
    }

    public virtual double Y
    {
        get => _finalRect.FinalY;
        set => SetFixed(BoundCategory.Y, value);
    }

    public virtual double Width
    {
        // A width of 100 under a total scale of 2 reads back as 200, since the final rectangle
        // includes the scale.
        get => _finalRect.FinalWidth;
        set
        {
            IsWidthGiven = true;
            SetFixed(BoundCategory.Width, value);
        }
    }

    public virtual double Height
    {
        get => _finalRect.FinalHeight;
        set
        {
            IsHeightGiven = true;
            SetFixed(BoundCategory.Height, value);
        }
    }

    public double MeasuredWidth { set => SetBound(value, BoundCategory.Width, BoundPriority.Measured); }

    public double MeasuredHeight { set => SetBound(value, BoundCategory.Height, BoundPriority.Measured); }

    public double LayoutX { set => SetBound(value, BoundCategory.X, BoundPriority.Layout); }

    public double LayoutY { set => SetBound(value, BoundCategory.Y, BoundPriority.Layout); }

    public virtual double LayoutWidth
    {
        set
        {
            // Set before the offer is weighed, so a layout width that loses to a fixed one still
            // counts as given.
            IsWidthGiven = true;
            SetBound(value, BoundCategory.Width, BoundPriority.Layout);
        }
    }

    public virtual double LayoutHeight
    {
        set
        {
            IsHeightGiven = true;
            SetBound(value, BoundCategory.Height, BoundPriority.Layout);
        }
    }

    public UILayoutData? LayoutData
    {
        get => _placement?.Data;
        set
        {
            // The old placement is released and forgotten before anything else runs. The new one
            // is stored before Apply, so changes made during Apply already find it in _placement.
            _placement?.Release();
            _placement = null;
            if (value is null)
                LeaveLayout();
            else
                (_placement = new ControlPlacement(this, value)).Apply();
        }
    }

    public void SetBound(double value, BoundCategory category, BoundPriority priority)
    {
        // Equal priority wins too, so a later offer of the same rank replaces the earlier one.
        var wins = priority >= GetCurrentLayoutBoundsPriority(category);
        if (double.IsNaN(value))
        {
            // A NaN that would win is an error, while one that would lose is dropped without being
            // stored.
            if (wins)
                throw new UIError("Bound value should not be NaN.");
            return;
        }
        if (GetBoundValue(priority, category) == value)
            return;
        // Compares references: the shared array is swapped for an own one before the first write,
        // otherwise the offer would show up in other controls.
        if (_bounds == DefaultBounds)
            _bounds = new double[DefaultBounds.Length];
        _bounds[Slot(priority, category)] = value;
        // A losing offer stays readable through GetBoundValue, but neither the priority nor the
        // shown geometry changes.
        if (!wins)
            return;
        StorePriority(category, priority);
        SetFinalLayout(category, value);
    }

    /// <summary>The value that is in force now.</summary>
    public double GetBound(BoundCategory category) => GetBoundValue(GetCurrentLayoutBoundsPriority(category), category);

    public double GetBoundValue(BoundPriority priority, BoundCategory category) => _bounds[Slot(priority, category)];

    public BoundPriority GetCurrentLayoutBoundsPriority(BoundCategory category) =>
        (BoundPriority)((_priorities >> (2 * (int)category)) & 3);

    /// <summary>Lets lower offers through again; the bound keeps its value until the next one comes.</summary>
    public void SetBoundPriority(BoundCategory category, BoundPriority priority)
    {
        // Only the priority bits change here; the axis is then recomputed so that the placement
        // can answer under the new priority.
        StorePriority(category, priority);
        if (category is BoundCategory.X or BoundCategory.Width)
            _placement?.UpdateHorizontal();
        else
            _placement?.UpdateVertical();
    }

    public void SetLayerBounds(double width, double height)
    {
        if (LayerWidth != width)
        {
            LayerWidth = width;
            _placement?.UpdateHorizontal();
        }
        if (LayerHeight != height)
        {
            LayerHeight = height;
            _placement?.UpdateVertical();
        }
    }

    /// <summary>
    /// Priority 2 and category 3 give 3 + 4 * 2 = 11, the last of the 12 slots.
    /// </summary>
    private static int Slot(BoundPriority priority, BoundCategory category) => (int)category + (4 * (int)priority);

    private void SetFixed(BoundCategory category, double value)
    {
        // NaN withdraws the fixed bound instead of storing a value.
        if (double.IsNaN(value))
            SetBoundPriority(category, BoundPriority.Measured);
        else
            SetBound(value, category, BoundPriority.Fixed);
    }

    private void SetFinalLayout(BoundCategory category, double value)
    {
        switch (category)
        {
            case BoundCategory.X:
                _layoutTransform.X = value;
                break;
            case BoundCategory.Y:
                _layoutTransform.Y = value;
                break;
            case BoundCategory.Width:
                _layoutTransform.W = value;
                break;
            default:
                _layoutTransform.H = value;
                break;
        }
    }

    private void LeaveLayout()
    {
        for (var category = BoundCategory.X; category <= BoundCategory.Height; category++)
        {
            // Bounds fixed by code keep their priority; only those the layout held are opened to
            // measured sizes again.
            if (GetCurrentLayoutBoundsPriority(category) == BoundPriority.Layout)
                StorePriority(category, BoundPriority.Measured);
        }
    }

    private void StorePriority(BoundCategory category, BoundPriority priority)
    {
        var shift = 2 * (int)category;
        // Clears the two bits, then writes them: for category 2 the shift is 4, so bits 4 and 5
        // are cleared and priority 1 adds 16.
        _priorities = (_priorities & ~(3 << shift)) | ((int)priority << shift);
    }
}
