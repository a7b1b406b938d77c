/*
 * Hands out shared asset handles and decides when they leave memory. The Get methods only choose a
 * loader type, a folder and options; all of them end in GetAsset, which returns the known handle
 * or makes one and gives its loader to LoadersManager. Two events from the handle lead back here:
 * a finished load adds to the total of its type and may push out unused handles, and the loss of
 * the last observer releases types that are not kept unused. Callers have to observe a handle for
 * as long as they need its asset.
 */
namespace Ostrel.Game.Services;

/// <summary>
/// Every picture, model, sound and document of the game comes from here, each through one handle that all its users share.
/// What nobody uses any more stays in memory as long as there is room.
/// </summary>
public sealed class AssetStorage(SessionData sessionData, Filelist filelist) : IDisposable
{
    internal const string CityShipFolder = "model/cityShip/";
    internal const string DecorationFolder = "atlas/decoration/";

    /// <summary>
    /// Get passes this one instance with each request that brings no data, so it must stay
    /// unchanged.
    /// </summary>
    private static readonly LoaderData NoData = new();

    private readonly ContentSource _source = new(sessionData, filelist);
    private readonly LoadersManager _loadersManager = new(sessionData);
    private readonly Dictionary<string, AssetHandle> _handles = [];
    /// <summary>
    /// The summed size of loaded assets by type, to be held against the type's Budget.
    /// OnAssetLoaderSuccess adds to it and Release subtracts.
    /// </summary>
    private readonly Dictionary<LoaderType, long> _memoryStats = [];

    /// <summary>Something is on its way. What has failed and is tried again later does not count.</summary>
    public bool IsLoading => _loadersManager.IsBusy;

    /// <summary>
    /// Set it before ship textures are asked for: a handle that exists already keeps the scale it
    /// was requested with.
    /// </summary>
    public AssetQuality Quality { get; set; } = new();

    public double GetAssetQualityScale(string name) => Quality.GetScale(name);

    public AssetHandle GetTexture(string key, LoaderData? data = null) => Get(LoaderType.Texture, "texture/", key, data);

    public AssetHandle GetMaterial(string key, LoaderData? data = null) => Get(LoaderType.Texture, "texture/material/", key, data);

    public AssetHandle GetUITexture(string key) => Get(LoaderType.Texture, "texture/ui/mobile/", key);

    public AssetHandle GetInsignia(string key) => Get(LoaderType.Texture, "texture/insignia/", key);

    public AssetHandle GetMapLocation(string key) => Get(LoaderType.Texture, "texture/mapLocation/mobile/", key);

    public AssetHandle GetShipTexture(string key) =>
        Get(LoaderType.Texture, "texture/ship/", key, new TextureLoaderData { ScaleFactor = GetAssetQualityScale(AssetQuality.Ship) });

    public AssetHandle GetBoatTexture(string key) => Get(LoaderType.Texture, "texture/boat/", key);

    public AssetHandle GetContractorTexture(string key) => Get(LoaderType.Texture, "texture/contractor/", key);

    /// <summary>Has the name of the whole picture, so its texture gets an id of its own.</summary>
    public AssetHandle GetContractorHeadTexture(string key) =>
        Get(LoaderType.Texture, "texture/contractor/head/mobile/", key, new TextureLoaderData { GTextureManagerKeySuffix = "h" });

    /// <inheritdoc cref="GetContractorHeadTexture"/>
    public AssetHandle GetBoardContractorTexture(string key) =>
        Get(LoaderType.Texture, "texture/board_contractor/mobile/", key, new TextureLoaderData { GTextureManagerKeySuffix = "b" });

    /// <summary>
    /// While Features is null the comparison is false and the captain folder is used. The folder is
    /// part of the handle's key, so the two folders never share a handle.
    /// </summary>
    public AssetHandle GetCaptainTexture(string key) => Get(
        LoaderType.Texture,
        GameContext.Features?.IsEnabled(Feature.NewCaptains) == true ? "texture/admiral/mobile/" : "texture/captain/mobile/",
        key);

    public AssetHandle GetQuestsTexture(string key) => Get(LoaderType.Texture, "texture/quests/mobile/", key);

    public AssetHandle GetBarrelTexture(string key) => Get(LoaderType.Texture, "texture/barrel/mobile/", key);

    public AssetHandle GetProductTexture(string key) => Get(LoaderType.Texture, "texture/product/", key);

    /// <summary>The key is the address of a player's picture.</summary>
    public AssetHandle GetAvatar(string key) => Get(LoaderType.Avatar, "", key);

    public AssetHandle GetAtlas(string key, LoaderData? data = null) => Get(LoaderType.Atlas, "atlas/", key, data);

    public AssetHandle GetBuildingAtlas(string key) => Get(LoaderType.Atlas, "atlas/building/", key);

    public AssetHandle GetBuildingSiteAtlas(string key) => Get(LoaderType.Atlas, "atlas/construction_sites/", key);

    public AssetHandle GetDecorationAtlas(string key) => Get(LoaderType.Atlas, DecorationFolder, key);

    /// <summary>The same larger, for windows.</summary>
    public AssetHandle GetDecorationTexture(string key) => Get(LoaderType.Texture, "texture/decoration/", key + "_close");

    public AssetHandle GetSpineAnim(string key) => Get(LoaderType.Spine, "spine/", key);

    public AssetHandle GetG3dScene(string key, LoaderData? data = null) => Get(LoaderType.G3dScene, "model/", key, data);

    public AssetHandle GetBoatG3dScene(string key) => Get(LoaderType.G3dScene, "model/boat/", key);

    public AssetHandle GetCityShipG3dScene(string key) => Get(LoaderType.G3dScene, CityShipFolder, key);

    public AssetHandle GetMapShipG3dScene(string key) => Get(LoaderType.G3dScene, "model/mapShip/", key);

    public AssetHandle GetJSON(string key, LoaderData? data = null) => Get(LoaderType.Json, "json/", key, data);

    public AssetHandle GetXML(string key, LoaderData? data = null) => Get(LoaderType.Xml, "xml/", key, data);

    /// <summary>
    /// With the empty subfolder, the key has to hold the whole path.
    /// </summary>
    public AssetHandle GetBinary(string key, string subfolder = "", LoaderData? data = null) =>
        Get(LoaderType.Binary, subfolder, key, data);

    public AssetHandle GetZipArchive(string key, string subfolder = "", LoaderData? data = null) =>
        Get(LoaderType.Zip, subfolder, key, data);

    /// <summary>
    /// A null subfolder adds nothing, which leaves the type's own folder.
    /// </summary>
    public AssetHandle GetLibrary(string key, string? subfolder = null) => Get(LoaderType.Library, LoaderType.Library.Folder + subfolder, key, null);

    /// <summary>A sound that plays as long as its theme does.</summary>
    public AssetHandle GetPersistentAmbient(string key) => Get(LoaderType.Sound, "sound/ambient/", key);

    public AssetHandle GetMusicSound(string key) => Get(LoaderType.Sound, "sound/music/", key);

    public AssetHandle GetFxSound(string key) => Get(LoaderType.Sound, "sound/fx/", key);

    /// <summary>
    /// The key is made of type, folder and name, not of the loader data: whoever asks first decides
    /// the data, and later callers get that handle whatever they pass. So GetG3dScene("boat/x") and
    /// GetBoatG3dScene("x") share one handle.
    /// </summary>
    public AssetHandle GetAsset(AssetRequest request)
    {
        if (_handles.TryGetValue(request.HandleKey, out var handle))
            return handle;
        var loader = request.Type.Create(request, _source);
        handle = new AssetHandle(loader);
        // Listeners and the entry in _handles come before AddRequest, so that a load is counted
        // however soon it ends.
        handle.AddEventListener(AssetHandleEvent.LoaderSuccess, OnAssetLoaderSuccess);
        // Types that are kept unused get no such listener; their handles stay until the budget of
        // the type is exceeded.
        if (!request.Type.KeptUnused)
            handle.AddEventListener(AssetHandleEvent.ZeroObservers, OnAssetZeroObservers);
        _handles.Add(request.HandleKey, handle);
        _loadersManager.AddRequest(loader);
        return handle;
    }

    public void PrintLoadersStats() => _loadersManager.PrintLoadersStats();

    public void Dispose()
    {
        _loadersManager.Dispose();
        // The copy lets _handles be emptied first, so that nothing finds a handle here while it is
        // being disposed.
        var handles = _handles.Values.ToArray();
        _handles.Clear();
        _memoryStats.Clear();
        foreach (var handle in handles)
            handle.Dispose();
    }

    private AssetHandle Get(LoaderType type, string subfolder, string key, LoaderData? data = null) =>
        GetAsset(new AssetRequest(type, subfolder, key, data ?? NoData));

    /// <summary>
    /// Counts the new asset and, if its type is now over budget, releases unused handles of that
    /// type. When those run out, the total stays above the budget, since assets in use are not
    /// touched.
    /// </summary>
    private void OnAssetLoaderSuccess(AssetHandleEvent success)
    {
        var handle = (AssetHandle)success.Target!;
        var type = handle.Type;
        var total = _memoryStats.GetValueOrDefault(type) + handle.Size;
        _memoryStats[type] = total;
        if (total <= type.Budget)
            return;
        // The new handle is spared although it may have no observer yet, and so are those still
        // loading. The ones with the fewest observers over their lifetime go first.
        var unused = _handles.Values
            .Where(other => other.Type == type && other != handle && other.TotalObservers == 0 && !other.IsRunning)
            .OrderBy(static other => other.Hits);
        // ToArray settles the choice before Release takes entries out of _handles, which the query
        // reads.
        foreach (var other in unused.ToArray())
        {
            Release(other);
            // Stops only below the budget, not at it. With a budget of 100 and a total of 110,
            // releasing a size of 10 leaves 100 and the loop goes on; a further 15 leaves 85 and
            // ends it.
            if (_memoryStats[type] < type.Budget)
                return;
        }
    }

    private void OnAssetZeroObservers(AssetHandleEvent unused) => Release((AssetHandle)unused.Target!);

    /// <summary>
    /// Disposing a handle does not send ZeroObservers, so this does not call itself again. A later
    /// request for the same key makes a new handle and loads anew.
    /// </summary>
    private void Release(AssetHandle handle)
    {
        // Size is read from the loader, so it is subtracted before Dispose ends that loader.
        _memoryStats[handle.Type] = _memoryStats.GetValueOrDefault(handle.Type) - handle.Size;
        _handles.Remove(handle.HandleKey);
        handle.Dispose();
    }
}
