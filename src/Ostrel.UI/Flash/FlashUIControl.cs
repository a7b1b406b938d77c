/*
 * Maps a control's position, size, alpha, visibility and filters straight onto one
 * DisplayContainer, so the sprite itself holds these values and no second copy can drift from it.
 * DrawAt hands position and scale to the same sprite in one call.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>The base of the controls that are one object of a display list.</summary>
public abstract class FlashUIControl(UIFramework framework) : UIControl(framework)
{
    public override object NativePart => Sprite;

    public override double NativeX { get => Sprite.X; set => Sprite.X = value; }

    public override double NativeY { get => Sprite.Y; set => Sprite.Y = value; }

    public override double NativeWidth { get => Sprite.Width; set => Sprite.Width = value; }

    public override double NativeHeight { get => Sprite.Height; set => Sprite.Height = value; }

    public override double NativeAlpha { get => Sprite.Alpha; set => Sprite.Alpha = value; }

    /// <summary>
    /// Kept in the property only, so setting it changes nothing on the sprite here.
    /// </summary>
    public override int NativeColor { get; set; } = 0xFFFFFF;

    public override double NativeRotation { get; set; }

    public override IReadOnlyList<object>? Filters { get => Sprite.Filters; set => Sprite.Filters = value; }

    /// <summary>
    /// Created once for each control, so NativePart returns the same object throughout.
    /// </summary>
    protected DisplayContainer Sprite { get; } = new();

    protected override bool NativeVisible { get => Sprite.Visible; set => Sprite.Visible = value; }

    /// <summary>This back-end converts no places.</summary>
    public override GPoint LocalToGlobal(GPoint local) => default;

    internal override void DrawAt(double x, double y, double scaleX, double scaleY) => Sprite.Place(x, y, scaleX, scaleY);
}
