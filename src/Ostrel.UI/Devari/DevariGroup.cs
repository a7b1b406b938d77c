/*
 * Implements a UI group on one engine element, which carries position, colour, alpha, mask and
 * children. Skin, ClipContent and Blocking all end in UpdateSkinSize, because each affects how
 * large the element must be. With a texture skin the picture is fitted to the group's size;
 * without one, a clipping or blocking group passes its own size on. Filters are remembered apart
 * from the element, since they are applied to the current skin and must be applied again when it
 * changes.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The container of the engine's back-end.</summary>
public sealed class DevariGroup(UIFramework framework) : UIGroup(framework)
{
    /// <summary>
    /// Starts with the mouse disabled; the Blocking setter can turn it on.
    /// </summary>
    private readonly GUIElement _element = DevariElement.Create();
    private IReadOnlyList<object>? _filters;

    public override object NativePart => _element;

    public override double NativeX { get => _element.AnchorX; set => _element.AnchorX = value; }

    public override double NativeY { get => _element.AnchorY; set => _element.AnchorY = value; }

    /// <summary>Groups are never drawn turned.</summary>
    public override double NativeRotation { get; set; }

    /// <summary>
    /// The initial white only fills the backing field; the element's colour is written on the first
    /// assignment.
    /// </summary>
    public override int NativeColor
    {
        get;
        set
        {
            field = value;
            _element.SetColor(value);
        }
    } = 0xFFFFFF;

    public override double NativeAlpha { get => _element.Alpha; set => _element.Alpha = value; }

    public override IReadOnlyList<object>? Filters
    {
        get => _filters;
        set
        {
            _filters = value;
            _element.ApplyFilter(value);
        }
    }

    public override UITexture? Skin
    {
        get;
        set
        {
            if (field == value)
                return;
            // The field is set first because UpdateSkinSize reads Skin for the texture's size. The
            // filter follows the new skin because ApplyFilter writes to whatever skin the element
            // holds at that moment.
            field = value;
            _element.Skin = (value as DevariUITexture)?.Skin;
            _element.ApplyFilter(_filters);
            UpdateSkinSize();
        }
    }

    public override bool ClipContent
    {
        get => _element.UseMask;
        set
        {
            _element.UseMask = value;
            UpdateSkinSize();
        }
    }

    public override bool Blocking
    {
        get;
        set
        {
            field = value;
            // Turning blocking off must not silence a group that still has an interaction.
            _element.MouseEnabled = value || HasInteraction;
            // Without a skin, the element gets the group's size only while it clips or blocks, so
            // a change of the flag calls for a new pass.
            UpdateSkinSize();
        }
    }

    protected override bool NativeVisible { get => _element.Visible; set => _element.Visible = value; }

    public override GPoint LocalToGlobal(GPoint local) => _element.ToGlobal(local);

    public override void Dispose()
    {
        base.Dispose();
        _element.Dispose();
    }

    internal override void DrawAt(double x, double y, double scaleX, double scaleY) => _element.DrawAt(x, y, scaleX, scaleY);

    protected override void AddChildNative(IBaseControl child, int index) =>
        _element.AddChildAt((GUIElement)child.NativePart, index);

    protected override void RemoveChildNative(IBaseControl child) => _element.RemoveChild((GUIElement)child.NativePart);

    /// <summary>
    /// A texture skin takes precedence, and clipping or blocking then adds nothing to the size.
    /// </summary>
    protected override void UpdateSkinSize()
    {
        if (_element.Skin is GUITextureSkin skin && Skin is { } texture)
        {
            FitWidth(skin, texture.Width);
            FitHeight(skin, texture.Height);
        }
        else if (ClipContent || Blocking)
        {
            _element.PreferredWidth = NativeWidth;
            _element.PreferredHeight = NativeHeight;
        }
    }

    /// <summary>
    /// For an untrimmed texture 100 wide, a group of 200 gives scale 1 and preferred width 200,
    /// while a group of 50 gives scale 0.5 and preferred width 0. A trimmed one at 200 gives scale
    /// 2 and 0. A width of zero or less leaves the former values.
    /// </summary>
    private void FitWidth(GUITextureSkin skin, double textureWidth)
    {
        if (NativeWidth <= 0)
            return;
        (skin.ScaleX, _element.PreferredWidth) = DevariElement.Fit(NativeWidth, textureWidth, skin.UsePivot);
        // The pointer also reaches the margin that was cut off the picture.
        _element.MousePaddingRight = skin.UsePivot ? textureWidth - skin.Texture!.Width : 0;
    }

    private void FitHeight(GUITextureSkin skin, double textureHeight)
    {
        if (NativeHeight <= 0)
            return;
        (skin.ScaleY, _element.PreferredHeight) = DevariElement.Fit(NativeHeight, textureHeight, skin.UsePivot);
        // With a full height of 100 and 80 left after trimming, the padding is 20; an untrimmed
        // picture resets it to 0.
        _element.MousePaddingBottom = skin.UsePivot ? textureHeight - skin.Texture!.Height : 0;
    }
}
