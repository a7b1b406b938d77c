/*
 * Shows a texture through an FImage part that fills Sprite. Setting Skin picks the part by the
 * texture's type, hands it the texture, takes over the measured size and ends in ResizeTexture,
 * which pushes position, size and rotation. Position, size and colour are kept in the properties,
 * so they may be set before there is a skin.
 */
namespace Ostrel.UI;

/// <summary>The picture of a display list. What fills its container follows the kind of its texture.</summary>
public sealed class FlashImage(UIFramework framework) : FlashUIControl(framework), Image
{
    public static new readonly UIClass Class = new(
        "Image",
        UIControl.Class,
        UIProperty.Of<FlashImage, UITexture>("skin", "UITexture", i => i.Skin, (i, v) => i.Skin = v),
        UIProperty.Of<FlashImage, Position>("cutOut", "Position", i => i.CutOut, (i, v) => i.CutOut = v));

    private const int NoColor = 0xFFFFFF;

    /// <summary>
    /// Null until the first skin comes. Afterwards it stays, even when Skin is set back to null,
    /// and only its texture is emptied.
    /// </summary>
    private FImage? _image;

    public override UIClass UIClass => Class;

    /// <summary>Kept, but without effect.</summary>
    public Position? CutOut { get; set; }

    public UITexture? Skin
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value is not null)
                ChoosePart(value);
            _image?.Texture = value;
            MeasuredWidth = value?.Width ?? 0;
            MeasuredHeight = value?.Height ?? 0;
            ResizeTexture();
        }
    }

    public override double NativeX
    {
        get;
        set
        {
            field = value;
            ResizeTexture();
        }
    }

    public override double NativeY
    {
        get;
        set
        {
            field = value;
            ResizeTexture();
        }
    }

    public override double NativeWidth
    {
        get;
        set
        {
            field = NumberUtils.Round(value);
            ResizeTexture();
        }
    }

    public override double NativeHeight
    {
        get;
        set
        {
            field = NumberUtils.Round(value);
            ResizeTexture();
        }
    }

    public override double NativeAlpha
    {
        get;
        set
        {
            field = value;
            _image?.Alpha = value;
        }
    } = 1;

    public override int NativeColor
    {
        get;
        set
        {
            field = value;
            _image?.Color = value;
        }
    } = NoColor;

    public override double NativeRotation
    {
        get;
        set
        {
            field = value;
            UpdateRotation();
        }
    }

    public Image Clone()
    {
        // The skin is assigned before the sizes, so the sizes of this image are set last on the
        // copy.
        var copy = this.CopyLookTo(Framework.CreateImage());
        (copy.Skin, copy.Width, copy.Height) = (Skin, Width, Height);
        return copy;
    }

    private void ChoosePart(UITexture texture)
    {
        // A part of the right kind is used again. A new one empties Sprite in the FImage
        // constructor, which takes the old picture out.
        _image = texture switch
        {
            FlashScale9Texture => _image as Scale9Image ?? new Scale9Image(Sprite),
            FlashScale3Texture => _image as Scale3Image ?? new Scale3Image(Sprite, Framework.DeviceScale),
            _ => _image as SimpleImage ?? new SimpleImage(Sprite),
        };
        // A new part already starts with NoColor, so only another colour has to be passed on.
        if (NativeColor != NoColor)
            _image.Color = NativeColor;
    }

    private void ResizeTexture()
    {
        if (_image is null)
            return;
        // NaN stands for no position: the sprite then stays where it was on that axis.
        if (!double.IsNaN(NativeX))
            Sprite.X = NativeX;
        if (!double.IsNaN(NativeY))
            Sprite.Y = NativeY;
        (_image.Width, _image.Height) = (NativeWidth, NativeHeight);
        // Zero can be skipped here, because turning back to 0 goes through the NativeRotation
        // setter, which updates the sprite itself.
        if (NativeRotation != 0)
            UpdateRotation();
    }

    private void UpdateRotation()
    {
        // With a SimpleImage the rotation is only kept in the property and the sprite is not
        // turned.
        if (_image is Scale3Image or Scale9Image)
            Sprite.Rotation = NativeRotation;
    }
}
