namespace Ostrel.Game.UI;

/// <summary>What answers keys for a view, once it has told the window manager.</summary>
public interface IKeyTarget
{
    UIView Id { get; }

    bool Takes(int keyCode);

    /// <summary>A release comes only where the press has been. Of Escape there is only the release.</summary>
    void OnKey(int keyCode, bool down);
}
