/*
 * Maps the native properties of a control onto one engine element that it creates and disposes
 * itself. Position, alpha, visibility and colour go straight to the element, while width, height
 * and rotation are only stored here; derived classes override them to act on the values.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The base of every control that draws something of its own with one element of the engine.</summary>
public abstract class DevariUIControl(UIFramework framework) : UIControl(framework)
{
    private IReadOnlyList<object>? _filters;

    public override object NativePart => Element;

    public override double NativeX { get => Element.AnchorX; set => Element.AnchorX = value; }

    public override double NativeY { get => Element.AnchorY; set => Element.AnchorY = value; }

    public override double NativeWidth { get; set; }

    public override double NativeHeight { get; set; }

    public override double NativeRotation { get; set; }

    /// <summary>
    /// The initial white fills only the stored value; the setter, and with it the element, is not
    /// reached until a colour is set.
    /// </summary>
    public override int NativeColor
    {
        get;
        set
        {
            field = value;
            Element.SetColor(value);
        }
    } = 0xFFFFFF;

    public override double NativeAlpha { get => Element.Alpha; set => Element.Alpha = value; }

    public override IReadOnlyList<object>? Filters
    {
        get => _filters;
        set
        {
            // Lists are compared by reference, so changing one in place and setting it again has
            // no effect.
            if (ReferenceEquals(_filters, value))
                return;
            _filters = value;
            UpdateFilter();
        }
    }

    /// <summary>
    /// Initializers run before the base constructor, so overrides called from there already find
    /// the element.
    /// </summary>
    protected GUIElement Element { get; } = DevariElement.Create();

    protected override bool NativeVisible { get => Element.Visible; set => Element.Visible = value; }

    public override GPoint LocalToGlobal(GPoint local) => Element.ToGlobal(local);

    public override void Dispose()
    {
        Element.Dispose();
        base.Dispose();
    }

    internal override void DrawAt(double x, double y, double scaleX, double scaleY) => Element.DrawAt(x, y, scaleX, scaleY);

    /// <summary>
    /// Runs whenever Filters gets another list, and also when it is set back to null.
    /// </summary>
    protected virtual void UpdateFilter() => Element.ApplyFilter(Filters);
}
