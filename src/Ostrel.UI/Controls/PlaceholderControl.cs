namespace Ostrel.UI;

/// <summary>A red square that marks a place in a layout.</summary>
public sealed class PlaceholderControl : GroupUIControl
{
    private const int Red = 0xAA0000;
    private const int Size = 50;

    public PlaceholderControl(UIFactory factory)
        : base(factory)
    {
        Container.Skin = Framework.QuadFrom(Red, 2 / 3.0);
        MeasuredWidth = Size;
        MeasuredHeight = Size;
    }
}
