/*
 * Holds the position constraints of one control and reports changes through OnUpdated; it computes
 * no position itself. The property setters go through the Set overloads, which compare, store and
 * then dispatch. Clone writes the fields directly, so the copy takes over the constraints without
 * dispatching and starts with a signal of its own. Dispose drops the listeners.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// How one control hangs in its container: distances from the edges, or of the centres, each from the container or
/// from a sibling. Not a number means not set.
/// </summary>
public class UILayoutData : IHaveUIProperties
{
    /// <summary>
    /// The setters use the properties, not the fields, so a value set by name reaches OnUpdated as
    /// well.
    /// </summary>
    public static readonly UIClass Class = new(
        "UILayoutData",
        null,
        UIProperty.Float<UILayoutData>("left", d => d.Left, (d, v) => d.Left = v),
        UIProperty.Float<UILayoutData>("top", d => d.Top, (d, v) => d.Top = v),
        UIProperty.Float<UILayoutData>("right", d => d.Right, (d, v) => d.Right = v),
        UIProperty.Float<UILayoutData>("bottom", d => d.Bottom, (d, v) => d.Bottom = v),
        UIProperty.Float<UILayoutData>("horizontal", d => d.Horizontal, (d, v) => d.Horizontal = v),
        UIProperty.Float<UILayoutData>("vertical", d => d.Vertical, (d, v) => d.Vertical = v),
        UIProperty.Bool<UILayoutData>("percent", d => d.Percent, (d, v) => d.Percent = v),
        UIProperty.Of<UILayoutData, IBaseControl>("leftAnchor", "IBaseControl", d => d.LeftAnchor, (d, v) => d.LeftAnchor = v),
        UIProperty.Of<UILayoutData, IBaseControl>("topAnchor", "IBaseControl", d => d.TopAnchor, (d, v) => d.TopAnchor = v),
        UIProperty.Of<UILayoutData, IBaseControl>("rightAnchor", "IBaseControl", d => d.RightAnchor, (d, v) => d.RightAnchor = v),
        UIProperty.Of<UILayoutData, IBaseControl>("bottomAnchor", "IBaseControl", d => d.BottomAnchor, (d, v) => d.BottomAnchor = v),
        UIProperty.Of<UILayoutData, IBaseControl>("horizontalAnchor", "IBaseControl", d => d.HorizontalAnchor, (d, v) => d.HorizontalAnchor = v),
        UIProperty.Of<UILayoutData, IBaseControl>("verticalAnchor", "IBaseControl", d => d.VerticalAnchor, (d, v) => d.VerticalAnchor = v));

    /// <summary>
    /// NaN marks an unset distance because 0 is a real one: FillLayoutData sets four edges to 0.
    /// </summary>
    private double _left = double.NaN;
    private double _top = double.NaN;
    private double _right = double.NaN;
    private double _bottom = double.NaN;
    private double _horizontal = double.NaN;
    private double _vertical = double.NaN;
    /// <summary>
    /// One flag covers all the distances, so absolute and percentage values cannot be mixed in one
    /// object.
    /// </summary>
    private bool _percent;
    private IBaseControl? _leftAnchor;
    private IBaseControl? _topAnchor;
    private IBaseControl? _rightAnchor;
    private IBaseControl? _bottomAnchor;
    private IBaseControl? _horizontalAnchor;
    private IBaseControl? _verticalAnchor;

    public UIClass UIClass => Class;

    /// <summary>
    /// Carries no argument, so a listener is not told which constraint changed. Setting Left and
    /// then Top to new values dispatches twice, the first time with the old Top still in place.
    /// </summary>
    public UISignal0 OnUpdated { get; } = new();

    /// <summary>
    /// Writing NaN takes the constraint away again, and dispatches like any other change.
    /// </summary>
    public double Left { get => _left; set => Set(ref _left, value); }

    public double Top { get => _top; set => Set(ref _top, value); }

    public double Right { get => _right; set => Set(ref _right, value); }

    public double Bottom { get => _bottom; set => Set(ref _bottom, value); }

    /// <summary>How far the control's centre lies to the right of the reference centre.</summary>
    public double Horizontal { get => _horizontal; set => Set(ref _horizontal, value); }

    /// <summary>How far the control's centre lies below the reference centre.</summary>
    public double Vertical { get => _vertical; set => Set(ref _vertical, value); }

    /// <summary>The six distances are percentages of the container's size.</summary>
    public bool Percent { get => _percent; set => Set(ref _percent, value); }

    /// <summary>
    /// Only assigning a different control or null dispatches. This class does not listen to the
    /// anchor, so its moves and resizes raise nothing here.
    /// </summary>
    public IBaseControl? LeftAnchor { get => _leftAnchor; set => Set(ref _leftAnchor, value); }

    public IBaseControl? TopAnchor { get => _topAnchor; set => Set(ref _topAnchor, value); }

    public IBaseControl? RightAnchor { get => _rightAnchor; set => Set(ref _rightAnchor, value); }

    public IBaseControl? BottomAnchor { get => _bottomAnchor; set => Set(ref _bottomAnchor, value); }

    public IBaseControl? HorizontalAnchor { get => _horizontalAnchor; set => Set(ref _horizontalAnchor, value); }

    public IBaseControl? VerticalAnchor { get => _verticalAnchor; set => Set(ref _verticalAnchor, value); }

    /// <summary>
    /// The chain stops at the first anchor that is set, so one is enough to give true.
    /// </summary>
    public bool HasAnchor =>
        (_leftAnchor ?? _topAnchor ?? _rightAnchor ?? _bottomAnchor ?? _horizontalAnchor ?? _verticalAnchor) is not null;

    /// <summary>The same constraints for another control.</summary>
    public UILayoutData Clone() => new()
    {
        _left = _left,
        _top = _top,
        _right = _right,
        _bottom = _bottom,
        _horizontal = _horizontal,
        _vertical = _vertical,
        _percent = _percent,
        _leftAnchor = _leftAnchor,
        _topAnchor = _topAnchor,
        _rightAnchor = _rightAnchor,
        _bottomAnchor = _bottomAnchor,
        _horizontalAnchor = _horizontalAnchor,
        _verticalAnchor = _verticalAnchor,
    };

    /// <summary>
    /// The constraints keep their values and can still be read or cloned afterwards.
    /// </summary>
    public void Dispose() => OnUpdated.RemoveAll();

    private void Set(ref double field, double value)
    {
        // Skips a repeated number: setting 10 twice dispatches once. NaN is not equal to itself,
        // so writing NaN passes this test even when the field already holds it.
        if (field == value)
            return;
        field = value;
        // Dispatched after the store, so listeners that read the property get the new value.
        OnUpdated.Dispatch();
    }

    private void Set(ref bool field, bool value)
    {
        // Setting the flag to the value it has stays silent, though the distances may have changed
        // meanwhile through their own setters.
        if (field == value)
            return;
        field = value;
        OnUpdated.Dispatch();
    }

    private void Set(ref IBaseControl? field, IBaseControl? value)
    {
        // Controls are compared by reference here, and two nulls count as equal, so clearing an
        // empty anchor dispatches nothing.
        if (field == value)
            return;
        field = value;
        OnUpdated.Dispatch();
    }
}
