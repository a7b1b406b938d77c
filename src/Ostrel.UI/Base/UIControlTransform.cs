/*
 * Links nodes so that values are pulled from above and changes are pushed down. A setter stores
 * the node's own share, then Update sends a flag through Child until it reaches
 * UIControlFinalRect, which reads the combined values back through Parent. Pause holds the flags
 * at one node, and Resume sends them on as a single update.
 */
namespace Ostrel.UI;

/// <summary>
/// A node of the chain from a control's layout to what is drawn. Reading a value combines it with the node above:
/// positions, sizes and rotations add up, scales, alphas and colours multiply.
/// </summary>
public class UIControlTransform
{
    private double _x;
    private double _y;
    private double _w;
    private double _h;
    private double _sx = 1;
    private double _sy = 1;
    private int _color = 0xFFFFFF;
    private double _rotation;
    private double _alpha = 1;
    private bool _paused;
    private UITransform _collected;

    public double X
    {
        get => Parent is null ? _x : _x + Parent.X;
        set => Set(ref _x, value, UITransform.Horizontal);
    }

    public double Y
    {
        get => Parent is null ? _y : _y + Parent.Y;
        set => Set(ref _y, value, UITransform.Vertical);
    }

    public double W
    {
        // Reads the sum but writes only this node's share: 100 above and 20 here read as 120, and
        // setting 30 gives 130.
        get => Parent is null ? _w : _w + Parent.W;
        set => Set(ref _w, value, UITransform.Horizontal);
    }

    public double H
    {
        get => Parent is null ? _h : _h + Parent.H;
        set => Set(ref _h, value, UITransform.Vertical);
    }

    public double Sx
    {
        get => Parent is null ? _sx : _sx * Parent.Sx;
        set => Set(ref _sx, value, UITransform.Horizontal);
    }

    public double Sy
    {
        get => Parent is null ? _sy : _sy * Parent.Sy;
        set => Set(ref _sy, value, UITransform.Vertical);
    }

    public int Color
    {
        get => Parent is null ? _color : ColorUtils.BlendColors(_color, Parent.Color);
        set
        {
            if (_color == value)
                return;
            _color = value;
            Update(UITransform.Color);
        }
    }

    public double Rotation
    {
        get => Parent is null ? _rotation : _rotation + Parent.Rotation;
        set => Set(ref _rotation, value, UITransform.Rotation);
    }

    public double Alpha
    {
        get => Parent is null ? _alpha : _alpha * Parent.Alpha;
        set => Set(ref _alpha, value, UITransform.Alpha);
    }

    protected UIControlTransform? Parent { get; private set; }

    protected UIControlTransform? Child { get; private set; }

    public void SetChild(UIControlTransform node)
    {
        // The former child keeps its Parent link, and no update is sent. Inserting a node between
        // two therefore takes two calls, first on the upper node and then on the new one.
        node.Parent = this;
        Child = node;
    }

    /// <summary>Collects changes until <see cref="Resume"/>, which passes them on at once.</summary>
    public void Pause() => _paused = true;

    public void Resume()
    {
        // Cleared first, or Update would only collect the flags again.
        _paused = false;
        var collected = _collected;
        _collected = UITransform.None;
        if (collected != UITransform.None)
            Update(collected);
    }

    public virtual void Update(UITransform parts)
    {
        // Flags merge: X and W set during a pause leave one Horizontal, so the axis is computed
        // once.
        if (_paused)
            _collected |= parts;
        else
            Child?.Update(parts);
    }

    private void Set(ref double field, double value, UITransform part)
    {
        if (field == value)
            return;
        // Stored before Update, because the end of the chain reads the value back during that
        // call.
        field = value;
        Update(part);
    }
}
