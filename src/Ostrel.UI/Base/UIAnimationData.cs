namespace Ostrel.UI;

/// <summary>
/// What animations put on top of a control's laid-out place, size and look, without touching its bounds. A moved or scaled
/// control is drawn so with all that is in it, and its neighbours do not notice.
/// </summary>
public sealed class UIAnimationData : IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "UIAnimationData",
        null,
        UIProperty.Float<UIAnimationData>("x", a => a.X, (a, v) => a.X = v),
        UIProperty.Float<UIAnimationData>("y", a => a.Y, (a, v) => a.Y = v),
        UIProperty.Float<UIAnimationData>("width", a => a.Width, (a, v) => a.Width = v),
        UIProperty.Float<UIAnimationData>("height", a => a.Height, (a, v) => a.Height = v),
        UIProperty.Float<UIAnimationData>("scaleX", a => a.ScaleX, (a, v) => a.ScaleX = v),
        UIProperty.Float<UIAnimationData>("scaleY", a => a.ScaleY, (a, v) => a.ScaleY = v),
        UIProperty.Float<UIAnimationData>("rotation", a => a.Rotation, (a, v) => a.Rotation = v),
        UIProperty.Float<UIAnimationData>("alpha", a => a.Alpha, (a, v) => a.Alpha = v),
        UIProperty.Int<UIAnimationData>("color", a => a.Color, (a, v) => a.Color = v),
        UIProperty.Of<UIAnimationData, UIControl>("target", "UIControl", a => a.Target, (a, v) => a.Target = v!));

    public UIClass UIClass => Class;

    public required UIControl Target { get; set; }

    public double X
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public double Y
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public double Width
    {
        get;
        set => Target.AnimationTransform.W = field = value;
    }

    public double Height
    {
        get;
        set => Target.AnimationTransform.H = field = value;
    }

    public double ScaleX
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 1;

    public double ScaleY
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 1;

    public double Rotation
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Target.NativeRotation = Target.Rotation + value;
        }
    }

    /// <summary>Fades the control on top of its own alpha.</summary>
    public double Alpha
    {
        get;
        set => Target.AnimationTransform.Alpha = field = value;
    } = 1;

    /// <summary>Tints the control's own colour; -1 is white.</summary>
    public int Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Target.NativeColor = ColorUtils.BlendColors(Target.Color, value);
        }
    } = -1;

    /// <summary>Takes every offset back: the control stands where its layout put it.</summary>
    public void Reset()
    {
        X = Y = Width = Height = Rotation = 0;
        ScaleX = ScaleY = Alpha = 1;
        Color = -1;
    }

    /// <summary>Controls grow and shrink about their centre.</summary>
    internal void Show() => Target.DrawAt(
        X - (Target.Width * (ScaleX - 1) / 2), Y - (Target.Height * (ScaleY - 1) / 2), ScaleX, ScaleY);
}
