/*
 * Draws one texture picked by index from a list, or an explicit texture that goes before the list.
 * Setting the list, the index or the skin leads to UpdateTexture, which hands the texture to the
 * inner image and then refreshes measured size and position. ScaleUp chooses between two layouts:
 * stretched, where the image follows the control's size and the texture gives the measured size,
 * or shrunk and centred, where UpdateImagePosition works out size and place.
 */
namespace Ostrel.UI;

/// <summary>Shows one of several textures, such as a full and an empty star.</summary>
public sealed class MultiTextureImage : GroupUIControl, Image
{
    public static new readonly UIClass Class = new(
        "MultiTextureImage",
        GroupUIControl.Class,
        UIProperty.Int<MultiTextureImage>("textureIndex", i => i.TextureIndex, (i, v) => i.TextureIndex = v),
        UIProperty.Bool<MultiTextureImage>("scaleUp", i => i.ScaleUp, (i, v) => i.ScaleUp = v),
        UIProperty.Of<MultiTextureImage, Position>("cutOut", "Position", i => i.CutOut, (i, v) => i.CutOut = v),
        UIProperty.Of<MultiTextureImage, IReadOnlyList<object>>(
            "textures",
            "Array<Dynamic>",
            i => i.Textures,
            (i, v) => i.Textures = v is null ? null : [.. v.Cast<UITexture>()]));

    private readonly Image _image;
    private UITexture? _explicitTexture;

    public MultiTextureImage(UIFactory factory)
        : base(factory)
    {
        _image = Framework.CreateImage();
        Container.AddChild(_image);
    }

    public override UIClass UIClass => Class;

    public IReadOnlyList<UITexture>? Textures
    {
        get;
        set
        {
            field = value;
            UpdateTexture();
        }
    }

    public int TextureIndex
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Has to go before the update, or the explicit texture would still hide the new index.
            // Setting the same index again returns above and keeps it.
            _explicitTexture = null;
            UpdateTexture();
        }
    }

    /// <summary>A texture shown instead of the list, until the index changes.</summary>
    public override UITexture? Skin
    {
        get => _explicitTexture ?? Textures?.ElementAtOrDefault(TextureIndex);
        set
        {
            if (_explicitTexture == value)
                return;
            // Null brings back the list's texture at the current index.
            _explicitTexture = value;
            UpdateTexture();
        }
    }

    /// <summary>True stretches the texture over the bounds, false only shrinks it to fit and centres it.</summary>
    public bool ScaleUp
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // The shrunk layout may have moved and resized the image, so it goes back to the
            // corner at full size. The other way needs no such step, as UpdateImagePosition sets
            // both.
            if (value)
                Stretch();
            // One of these two calls returns at once, because they test ScaleUp in opposite ways.
            UpdateMeasuredSize();
            UpdateImagePosition();
        }
    } = true;

    public Position? CutOut { get => _image.CutOut; set => _image.CutOut = value; }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            if (ScaleUp)
                _image.Width = value;
            else
                UpdateImagePosition();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            if (ScaleUp)
                _image.Height = value;
            else
                UpdateImagePosition();
        }
    }

    /// <summary>
    /// Colour and rotation go to the inner image, where the base class would hand them to the
    /// container.
    /// </summary>
    public override int NativeColor { get => _image.Color; set => _image.Color = value; }

    public override double NativeRotation { get => _image.Rotation; set => _image.Rotation = value; }

    /// <summary>
    /// Skin must be set after TextureIndex, whose setter clears the explicit texture. It takes the
    /// field and not the property, so a copy without an explicit texture goes on following its
    /// list.
    /// </summary>
    public Image Clone() => this.CopyLookTo(new MultiTextureImage(Factory)
    {
        ScaleUp = ScaleUp,
        Textures = Textures,
        TextureIndex = TextureIndex,
        Skin = _explicitTexture,
    });

    private void Stretch()
    {
        (_image.X, _image.Y) = (0, 0);
        (_image.Width, _image.Height) = (Width, Height);
    }

    private void UpdateTexture()
    {
        if (_explicitTexture is null && (Textures is null || TextureIndex < 0))
        {
            _image.Skin = null;
            MeasuredWidth = 0;
            MeasuredHeight = 0;
            return;
        }
        // An index past the end of the list finds no texture, and the image keeps what it showed.
        // A missing list or a negative index clears it above.
        if (Skin is not { } texture)
            return;
        _image.Skin = texture;
        UpdateMeasuredSize();
        UpdateImagePosition();
    }

    private void UpdateMeasuredSize()
    {
        if (!ScaleUp || _image.Skin is not { } texture)
            return;
        MeasuredWidth = texture.Width;
        MeasuredHeight = texture.Height;
    }

    private void UpdateImagePosition()
    {
        if (ScaleUp || _image.Skin is not { } texture)
            return;
        // While a side is zero the image keeps its size and is just placed.
        if (Width != 0 && Height != 0)
        {
            // The cap of 1 prevents enlarging. A texture of 200 x 100 in a control of 100 x 100
            // gets the scale 0.5, so the image is 100 x 50 and stands at 0, 25.
            var scale = Math.Min(1, Math.Min(Width / texture.Width, Height / texture.Height));
            _image.Width = Math.Floor(scale * texture.Width);
            _image.Height = Math.Floor(scale * texture.Height);
        }
        _image.X = NumberUtils.Round((Width - _image.Width) * 0.5);
        _image.Y = NumberUtils.Round((Height - _image.Height) * 0.5);
    }
}
