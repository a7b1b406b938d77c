namespace Ostrel.Game.UI;

/// <summary>One view on the screen, with everything the window manager knows of it.</summary>
public sealed class ShownView(UIView id, View view, UILayer layer)
{
    public UIView Id { get; } = id;

    public View View { get; } = view;

    public UILayer Layer { get; } = layer;

    public BaseViewController? Controller { get; internal set; }

    /// <summary>The thing in the world that the view belongs to.</summary>
    public object? Target { get; internal set; }

    /// <summary>The rectangle at which the view hangs; null is the whole stage.</summary>
    public UIRectangle? Bounds { get; internal set; }

    /// <summary>How far it stands from its place, to be clear of others.</summary>
    public GPoint Shift { get; internal set; }
}
