/*
 * Shows a group as one container whose child list holds the skin picture, the children and the
 * mask. The picture, if any, lies at index 0, so child indices shift by one on their way in.
 * Setting Skin makes or removes the picture and then brings filters and sizes up to date.
 * UpdateSkinSize carries the group's size to both picture and mask.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The container of a display list. Its skin is a picture below its children, its mask lies above them.</summary>
public sealed class FlashGroup(UIFramework framework) : UIGroup(framework)
{
    private readonly DisplayContainer _root = new();
    private Image? _skinImage;

    public override object NativePart => _root;

    public override double NativeX { get => _root.X; set => _root.X = NumberUtils.Round(value); }

    public override double NativeY { get => _root.Y; set => _root.Y = NumberUtils.Round(value); }

    public override double NativeAlpha { get => _root.Alpha; set => _root.Alpha = value; }

    /// <summary>
    /// Only kept; the container is not turned.
    /// </summary>
    public override double NativeRotation { get; set; }

    public override int NativeColor
    {
        get;
        set
        {
            field = value;
            // Without a picture the colour just waits in the property until ShowSkinImage applies
            // it.
            _skinImage?.Color = value;
        }
    } = 0xFFFFFF;

    public override IReadOnlyList<object>? Filters
    {
        get;
        set
        {
            field = value;
            UpdateFilters();
        }
    }

    public override UITexture? Skin
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // A texture without a source, such as a FlashScale3Texture, shows no picture, though
            // Skin still returns it.
            if (value?.Source is null)
                RemoveSkinImage();
            else
                ShowSkinImage(value);
            // Filters move between container and picture, and a new picture has no size from the
            // group yet, so both steps follow each change.
            UpdateFilters();
            UpdateSkinSize();
        }
    }

    public override bool ClipContent
    {
        get => _root.Mask is not null;
        set
        {
            if (ClipContent == value)
                return;
            if (_root.Mask is { } mask)
                _root.RemoveChild(mask);
            _root.Mask = value ? new DisplayObject() : null;
            if (value)
                _root.AddChild(_root.Mask!);
            // A new mask starts at 0 by 0 and needs the group's size at once.
            UpdateMask();
        }
    }

    public override bool Blocking
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // A group with interaction must go on receiving the mouse even when it does not block.
            _root.MouseEnabled = value || HasInteraction;
        }
    }

    protected override bool NativeVisible { get => _root.Visible; set => _root.Visible = value; }

    /// <inheritdoc cref="FlashUIControl.LocalToGlobal"/>
    public override GPoint LocalToGlobal(GPoint local) => default;

    public override void Dispose()
    {
        // The picture belongs to this class and was never added through AddChildNative, so it is
        // disposed here.
        RemoveSkinImage();
        base.Dispose();
    }

    internal override void DrawAt(double x, double y, double scaleX, double scaleY) => _root.Place(x, y, scaleX, scaleY);

    /// <summary>
    /// With a skin, children a and b and a mask, the list is skin, a, b, mask. A third child at
    /// index 2 goes to 3, just below the mask.
    /// </summary>
    protected override void AddChildNative(IBaseControl child, int index) =>
        _root.AddChildAt((DisplayObject)child.NativePart, _skinImage is null ? index : index + 1);

    protected override void RemoveChildNative(IBaseControl child) => _root.RemoveChild((DisplayObject)child.NativePart);

    protected override void UpdateSkinSize()
    {
        _skinImage?.Width = NativeWidth;
        _skinImage?.Height = NativeHeight;
        UpdateMask();
    }

    private void ShowSkinImage(UITexture texture)
    {
        if (_skinImage is null)
        {
            _skinImage = Framework.CreateImage();
            _root.AddChildAt((DisplayObject)_skinImage.NativePart, 0);
        }
        _skinImage.Skin = texture;
        _skinImage.Color = NativeColor;
    }

    private void RemoveSkinImage()
    {
        if (_skinImage is null)
            return;
        // Relies on the picture lying at index 0, which the shift in AddChildNative preserves.
        _root.RemoveChildAt(0);
        _skinImage.Dispose();
        _skinImage = null;
    }

    /// <summary>Where there is a skin, only that is filtered.</summary>
    private void UpdateFilters()
    {
        _skinImage?.Filters = Filters;
        _root.Filters = _skinImage is null ? Filters : null;
    }

    private void UpdateMask()
    {
        // With a side at zero the mask keeps its last size: after 100 by 50, a group of 0 by 50
        // still has a mask of 100 by 50.
        if (_root.Mask is { } mask && NativeWidth > 0 && NativeHeight > 0)
            (mask.Width, mask.Height) = (NativeWidth, NativeHeight);
    }
}
