/*
 * Events by which an AssetHandle tells AssetStorage that its asset has loaded or that nobody
 * observes it any longer.
 */
namespace Ostrel.Game.Services;

public sealed class AssetHandleEvent(EventType<AssetHandleEvent> type) : ContextEvent(type.Name)
{
    /// <summary>
    /// Comes at most once for each handle, which stops listening to its loader first.
    /// </summary>
    public static readonly EventType<AssetHandleEvent> LoaderSuccess = new("AssetHandleEvent.LOADER_SUCCESS");

    /// <summary>The last observer has left.</summary>
    public static readonly EventType<AssetHandleEvent> ZeroObservers = new("AssetHandleEvent.ZERO_OBSERVERS");
}
