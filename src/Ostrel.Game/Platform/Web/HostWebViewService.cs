namespace Ostrel.Game.Platform;

/// <summary>Makes views of web pages inside the game.</summary>
/// <param name="createNative">Null on a platform that has no such views; then every load fails, and the page is for the browser.</param>
public sealed class HostWebViewService(Func<NativeWebView>? createNative = null)
{
    public bool IsSupported => createNative is not null;

    public HostWebView Create(GRectangle viewport) => new(viewport, createNative);
}
