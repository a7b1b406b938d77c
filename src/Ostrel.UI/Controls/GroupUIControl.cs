using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// The base of every control that is made of others. All parts live in one inner group, which stands for the control
/// towards the renderer: moving, sizing or fading the control moves, sizes or fades the group.
/// </summary>
public abstract class GroupUIControl : UIControl, IHaveSkin
{
    public static new readonly UIClass Class = new(
        "GroupUIControl",
        UIControl.Class,
        UIProperty.Of<GroupUIControl, IBaseControl>("complexSkin", "IBaseControl", c => c.ComplexSkin, (c, v) => c.ComplexSkin = v),
        UIProperty.Of<GroupUIControl, UITexture>("skin", "UITexture", c => c.Skin, (c, v) => c.Skin = v),
        UIProperty.Of<GroupUIControl, UILayout>("layout", "UILayout", c => c.Layout, (c, v) => c.Layout = v));

    private IBaseControl? _complexSkin;

    protected GroupUIControl(UIFactory factory)
        : base(factory.Framework)
    {
        Factory = factory;
        Container = Framework.CreateGroup();
    }

    public override UIClass UIClass => Class;

    public UIFactory Factory { get; }

    /// <summary>The inner group with every part of the control.</summary>
    public UIGroup Container { get; }

    public override object NativePart => Container.NativePart;

    public override double NativeX { get => Container.X; set => Container.X = value; }

    public override double NativeY { get => Container.Y; set => Container.Y = value; }

    public override double NativeWidth { get => Container.Width; set => Container.Width = value; }

    public override double NativeHeight { get => Container.Height; set => Container.Height = value; }

    public override double NativeRotation { get => Container.Rotation; set => Container.Rotation = value; }

    public override int NativeColor { get => Container.NativeColor; set => Container.NativeColor = value; }

    public override double NativeAlpha { get => Container.Alpha; set => Container.Alpha = value; }

    public override bool Visible
    {
        get => Container.Visible;
        set
        {
            Container.Visible = value;
            NotifyVisibility();
        }
    }

    public override ICanHaveChildren? Parent
    {
        get => base.Parent;
        set => base.Parent = Container.Parent = value;
    }

    public override IReadOnlyList<object>? Filters { get => Container.Filters; set => Container.Filters = value; }

    public override double Alpha { get => Container.Alpha; set => Container.Alpha = value; }

    public override int Color { get => Container.Color; set => Container.Color = value; }

    public override double ScaleX { get => Container.ScaleX; set => Container.ScaleX = value; }

    public override double ScaleY { get => Container.ScaleY; set => Container.ScaleY = value; }

    public override UIFloat UpScaleX { get => Container.UpScaleX; set => Container.UpScaleX = value; }

    public override UIFloat UpScaleY { get => Container.UpScaleY; set => Container.UpScaleY = value; }

    public override bool BatchBreak { get => Container.BatchBreak; set => Container.BatchBreak = value; }

    /// <summary>A plain background.</summary>
    public virtual UITexture? Skin { get => Container.Skin; set => Container.Skin = value; }

    /// <summary>Any control as the background, under all other parts.</summary>
    public virtual IBaseControl? ComplexSkin
    {
        get => _complexSkin;
        set
        {
            if (_complexSkin == value)
                return;
            if (_complexSkin is not null)
                Container.RemoveChild(_complexSkin);
            _complexSkin = value;
            if (value is not null)
                Container.AddChildAt(value, 0);
        }
    }

    public virtual UILayout? Layout { get => Container.Layout; set => Container.Layout = value; }

    internal override void DrawAt(double x, double y, double scaleX, double scaleY) => Container.DrawAt(x, y, scaleX, scaleY);

    /// <summary>Where the control's own parts begin: above a complex skin.</summary>
    protected int ChildrenStartIndex => _complexSkin is null ? 0 : 1;

    protected override bool NativeVisible { get => Container.Visible; set => Container.Visible = value; }

    public override GPoint LocalToGlobal(GPoint local) => Container.LocalToGlobal(local);

    public override void Dispose()
    {
        // The container was never a child of its own: the control is.
        Container.Parent = null;
        Container.Dispose();
        base.Dispose();
    }
}
