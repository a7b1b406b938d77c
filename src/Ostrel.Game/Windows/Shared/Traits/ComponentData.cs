namespace Ostrel.Game.Windows;

/// <summary>Place and size of a control at its full scale.</summary>
public sealed class ComponentData
{
    private readonly UILayoutData? _layout;
    private readonly double _x, _y, _width, _height;
    private readonly int _fontSize;

    public ComponentData(IBaseControl control)
    {
        _layout = control.LayoutData?.Clone();
        (_x, _y, _width, _height) = (control.X, control.Y, control.Width, control.Height);
        if (control is Label label)
            _fontSize = label.TextFormat?.Size ?? 0;
    }

    /// <summary>A label shrinks by its letters, and only while it can be seen.</summary>
    public void ApplyTo(IBaseControl control, double factor)
    {
        if (_layout is { } full && control.LayoutData is { } layout)
        {
            // Taken off, so that the control is placed once and not after each number.
            control.LayoutData = null;
            (layout.Left, layout.Right, layout.Horizontal) = (factor * full.Left, factor * full.Right, factor * full.Horizontal);
            (layout.Top, layout.Bottom, layout.Vertical) = (factor * full.Top, factor * full.Bottom, factor * full.Vertical);
            control.LayoutData = layout;
        }
        else
        {
            (control.X, control.Y) = (factor * _x, factor * _y);
        }
        if (control is not Label label)
        {
            (control.Width, control.Height) = (factor * _width, factor * _height);
            return;
        }
        var size = (int)NumberUtils.Round(factor * _fontSize);
        if (!label.Visible || label.TextFormat is not { } format || format.Size == size)
            return;
        // Other labels may share the format.
        format = format.Clone();
        format.Size = size;
        var color = label.TextColor;
        label.TextFormat = format;
        label.TextColor = color;
    }
}
