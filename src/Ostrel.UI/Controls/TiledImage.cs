/*
 * Wraps the framework's tiled image in a control, keeping the size both in the base and in the
 * inner image, while skin, cut-out, filters, colour and rotation are stored in the inner image
 * alone.
 */
namespace Ostrel.UI;

/// <summary>Repeats its texture over its bounds.</summary>
public sealed class TiledImage : GroupUIControl, Image
{
    public static new readonly UIClass Class = new(
        "TiledImage",
        GroupUIControl.Class,
        UIProperty.Of<TiledImage, Position>("cutOut", "Position", i => i.CutOut, (i, v) => i.CutOut = v));

    private readonly Image _image;

    public TiledImage(UIFactory factory)
        : base(factory)
    {
        _image = Framework.CreateTiledImage();
        Container.AddChild(_image);
    }

    public override UIClass UIClass => Class;

    public override UITexture? Skin
    {
        get => _image.Skin;
        set
        {
            _image.Skin = value;
            if (value is null)
                return;
            // One tile gives the measured size; a null skin returns before this and keeps the size
            // of the last texture.
            MeasuredWidth = value.Width;
            MeasuredHeight = value.Height;
        }
    }

    public Position? CutOut { get => _image.CutOut; set => _image.CutOut = value; }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        // Both must be told: the base keeps the control's size, and the inner image fills that
        // size with tiles.
        set => _image.Width = base.NativeWidth = value;
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set => _image.Height = base.NativeHeight = value;
    }

    public override IReadOnlyList<object>? Filters { get => _image.Filters; set => _image.Filters = value; }

    public override int NativeColor { get => _image.Color; set => _image.Color = value; }

    public override double NativeRotation { get => _image.Rotation; set => _image.Rotation = value; }

    /// <summary>A fitted picture, not a repeated one.</summary>
    public Image Clone() => this.CopyLookTo(new BoundsImage(Factory) { Skin = Skin });
}
