using Devari2D;

namespace Ostrel.UI;

/// <summary>The back-end that keeps the controls as a display list. The game itself draws with <see cref="DevariFramework"/>.</summary>
public sealed class FlashFramework : UIFramework
{
    public FlashFramework()
    {
        TweenDataEnabled = false;
        SpineAnimationsEnabled = false;
        DescriptorFactory = new FlashDescriptorFactory();
    }

    /// <summary>The fonts that the platform has built in. The back-end itself brings none.</summary>
    public static Dictionary<string, bool> FontNames { get; } = [];

    /// <summary>A tooltip layer that is made later only gets there when this is set again.</summary>
    public DisplayContainer? Root
    {
        get;
        set
        {
            field = value;
            if (value is null)
                return;
            value.MouseEnabled = value.MouseChildren = true;
            if (TooltipLayer is not null)
                value.AddChild((DisplayObject)TooltipLayer.NativePart);
            OnDeviceScaleChanged();
        }
    }

    public static bool IsFontEmbedded(string fontName) => FontNames.GetValueOrDefault(fontName);

    public override UIGroup CreateGroup() => new FlashGroup(this);

    public override Label CreateLabel() => new FlashLabel(this);

    public override Image CreateImage() => new FlashImage(this);

    /// <summary>A display list cannot repeat a picture.</summary>
    public override Image CreateTiledImage() => CreateImage();

    public override TextInput CreateTextInput() => new FlashTextInput(this);

    public override UIHitZone CreateInteraction(UIControl target) => new FlashHitZone(target, this);

    public override UIPackageLoader NewPackageLoader() => new FlashPackageLoader(this);

    /// <summary>Only pictures of an atlas are trimmed, and this back-end reads no atlas.</summary>
    public override Position? FindTrimmedPart(UITexture? texture) => null;

    public override UITexture TextureFrom(object source) =>
        new FlashUITexture(source is GNativeImage image ? new BitmapData(image.Width, image.Height) : (BitmapData)source);

    public override UITexture? QuadFrom(int color, double alpha = 1) => null;

    public override UITexture Scale3From(UITexture texture, double first, double second, bool horizontal) =>
        new FlashScale3Texture(texture, (int)first, (int)second, horizontal);

    public override UITexture Scale9From(UITexture texture, UIRectangle edges) => new FlashScale9Texture(texture, edges);

    public override void AddChildAt(IBaseControl child, int index) => Root!.AddChildAt((DisplayObject)child.NativePart, index);

    public override void RemoveChild(IBaseControl child) => Root!.RemoveChild((DisplayObject)child.NativePart);

    public override bool IsRoot(IBaseControl control) => control.NativePart == Root;

    /// <summary>A group without a skin is only as large as its children.</summary>
    public override bool HitTestScaled(IBaseControl control, double x, double y)
    {
        if (!new GRectangle(control.X, control.Y, control.Width, control.Height).Contains(x, y) || !control.Visible || control.Alpha == 0)
            return false;
        if (control is not ICanHaveChildren group || control is IHaveSkin { Skin: not null })
            return true;
        for (var i = 0; i < group.NumChildren; i++)
        {
            if (HitTestScaled(group.GetChildAt(i)!, x - control.X, y - control.Y))
                return true;
        }
        return false;
    }

    public override void StopInteraction()
    {
        if (Root is { } root)
            root.MouseEnabled = root.MouseChildren = false;
    }

    public override void Dispose()
    {
        TooltipLayer?.Dispose();
        base.Dispose();
    }

    protected override void OnDeviceScaleChanged()
    {
        if (Root is { } root)
            root.ScaleX = root.ScaleY = DeviceScale;
    }
}
