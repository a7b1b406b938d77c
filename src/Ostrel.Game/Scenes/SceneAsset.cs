namespace Ostrel.Game.Scenes;

/// <summary>The atlas or the model that one view shows, kept in memory until it shows another.</summary>
public sealed class SceneAsset
{
    private AssetHandle? _handle;

    public bool IsHeld => _handle is not null;

    /// <param name="onLoaded">Called at once when the asset is in memory.</param>
    /// <param name="onMissing">It cannot be had for now; the log has been told.</param>
    public void Hold(AssetHandle handle, Action onLoaded, Action? onMissing = null)
    {
        var old = _handle;
        _handle = handle;
        handle.AddObserver(this, onLoaded, () =>
        {
            handle.ReportMissing();
            onMissing?.Invoke();
        });
        if (old != handle)
            old?.RemoveObserver(this);
    }

    public void Release()
    {
        _handle?.RemoveObserver(this);
        _handle = null;
    }
}
