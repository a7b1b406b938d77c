/*
 * Shows a texture, or a cut-out part of it, on the element of the control. Setting Skin or CutOut
 * runs UpdateCutOut, which picks the whole texture or makes a sub-texture and then calls
 * UpdateSize; new native sizes go straight to UpdateSize. TextureSkin is the live skin of the
 * element and is null when there is no suitable one, so the update methods return early then. The
 * image owns the sub-texture in _cutOutTexture and disposes it before it makes another and at its
 * own disposal.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The picture of the engine's back-end.</summary>
public sealed class DevariImage(UIFramework framework, bool tiled = false) : DevariUIControl(framework), Image
{
    public static new readonly UIClass Class = new(
        "Image",
        UIControl.Class,
        UIProperty.Of<DevariImage, UITexture>("skin", "UITexture", i => i.Skin, (i, v) => i.Skin = v),
        UIProperty.Of<DevariImage, Position>("cutOut", "Position", i => i.CutOut, (i, v) => i.CutOut = v));

    /// <summary>
    /// Shared by the images, so that two cuts of one texture get different names.
    /// </summary>
    private static int _cutOutCounter;

    private GTexture? _cutOutTexture;

    public override UIClass UIClass => Class;

    public UITexture? Skin
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // A texture of another kind, or null, leaves the element without a skin.
            Element.Skin = (value as DevariUITexture)?.Skin;
            if (value is not null)
            {
                MeasuredWidth = value.Width;
                MeasuredHeight = value.Height;
            }
            // Rotation and tiling belong to the skin object, so a new skin has to be given them
            // again.
            if (TextureSkin is { } skin)
            {
                skin.Rotation = NativeRotation * DevariElement.DegreesToRadians;
                skin.Tiled = tiled;
            }
            UpdateFilter();
            UpdateCutOut();
        }
    }

    public Position? CutOut
    {
        get;
        set
        {
            // There is no test for an equal value: setting the same percentages again cuts anew
            // for the present Width and Height.
            field = value;
            UpdateCutOut();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            UpdateSize();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            UpdateSize();
        }
    }

    public override double NativeRotation
    {
        get => base.NativeRotation;
        set
        {
            base.NativeRotation = value;
            TextureSkin?.Rotation = value * DevariElement.DegreesToRadians;
        }
    }

    private GUITextureSkin? TextureSkin => Element.Skin as GUITextureSkin;

    public Image Clone()
    {
        var copy = this.CopyLookTo(Framework.CreateImage());
        copy.Skin = Skin;
        copy.Width = Width;
        copy.Height = Height;
        return copy;
    }

    public override void Dispose()
    {
        ClearCutOut();
        base.Dispose();
    }

    /// <summary>Fits the picture to the size of the control. Tiles keep their size and ask for none.</summary>
    private void UpdateSize()
    {
        if (TextureSkin is not { } skin || Skin is not { } texture)
            return;
        var region = CutOutRegion();
        var width = region?.Width ?? texture.Width;
        var height = region?.Height ?? texture.Height;
        // A size of zero or less changes nothing. Tiled pictures get scale 0 and the full native
        // size as preferred size; others take both values from Fit.
        if (NativeWidth > 0)
            (skin.ScaleX, Element.PreferredWidth) = tiled ? (0, NativeWidth) : DevariElement.Fit(NativeWidth, width, skin.UsePivot);
        if (NativeHeight > 0)
            (skin.ScaleY, Element.PreferredHeight) = tiled ? (0, NativeHeight) : DevariElement.Fit(NativeHeight, height, skin.UsePivot);
    }

    private void UpdateCutOut()
    {
        ClearCutOut();
        if (TextureSkin is not { } skin || Skin is not DevariUITexture { Texture: var texture })
            return;
        var region = CutOutRegion();
        // The pivot is used only for a whole texture that has a frame; a cut already takes the
        // offset of the frame into its region.
        skin.UsePivot = region is null && texture.GetFrame() is not null;
        // The new cut is kept in the field on the way, so that ClearCutOut can dispose it later.
        skin.Texture = region is { } part ? _cutOutTexture = Cut(texture, part) : texture;
        if (region is { } size)
        {
            MeasuredWidth = size.Width;
            MeasuredHeight = size.Height;
        }
        UpdateSize();
    }

    /// <summary>The part to show, in units of the untrimmed picture. Percentages are of the control.</summary>
    private UIRectangle? CutOutRegion()
    {
        if (CutOut is not { } cut)
            return null;
        // A control 200 wide with X 25 and Width 50 in percent gives a region that starts at 50
        // and is 100 wide. Without PercentX both numbers are used as they are.
        var unitX = cut.PercentX ? Width / 100 : 1;
        var unitY = cut.PercentY ? Height / 100 : 1;
        return new UIRectangle(cut.X * unitX, cut.Y * unitY, cut.Width * unitX, cut.Height * unitY);
    }

    private static GTexture Cut(GTexture texture, UIRectangle part)
    {
        // Parts are given in picture units and divided by the scale factor: with Region.X 100, a
        // part at 10, a frame at -4 and factor 2, the cut starts at 100 + (10 - 4) / 2 = 103.
        var frame = texture.GetFrame();
        var region = new GRectangle(
            texture.Region.X + ((part.X + (frame?.X ?? 0)) / texture.ScaleFactor),
            texture.Region.Y + ((part.Y + (frame?.Y ?? 0)) / texture.ScaleFactor),
            part.Width / texture.ScaleFactor,
            part.Height / texture.ScaleFactor);
        // The intersection keeps a part that is too large from reaching outside the texture's own
        // region.
        return GTextureManager.CreateSubTexture($"cutOut_{texture.Id}_{UIText.Of(_cutOutCounter++)}", texture, region.Intersect(texture.Region));
    }

    private void ClearCutOut()
    {
        _cutOutTexture?.Dispose();
        _cutOutTexture = null;
    }
}
