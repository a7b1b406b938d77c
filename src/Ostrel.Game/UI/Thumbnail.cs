namespace Ostrel.Game.UI;

/// <summary>
/// Finds or loads one picture and gives it to any number of controls. One that cannot be had leaves them empty, or with its stand-in.
/// </summary>
public sealed class Thumbnail : IDisposable
{
    public const string Ship = "Thumbnail.SHIP";
    public const string Boat = "Thumbnail.BOAT";
    public const string MapLocation = "Thumbnail.MAP_LOCATION";
    public const string Contractor = "Thumbnail.CONTRACTOR";
    public const string ContractorHead = "Thumbnail.CONTRACTOR_HEAD";
    public const string Captain = "Thumbnail.CAPTAIN";
    public const string Avatar = "Thumbnail.AVATAR";
    public const string Insignia = "Thumbnail.INSIGNIA";
    public const string UI = "Thumbnail.UI";
    public const string Pack = "Thumbnail.PACK";
    public const string BoardContractor = "Thumbnail.BOARD_CONTRACTOR";
    public const string UIPkg = "Thumbnail.UI_PKG";
    public const string Texture = "Thumbnail.TEXTURE";
    public const string Decoration = "Thumbnail.DECORATION";
    public const string Material = "Thumbnail.MATERIAL";
    public const string Quests = "Thumbnail.QUESTS";
    public const string Barrel = "Thumbnail.BARREL";
    public const string Building = "Thumbnail.BUILDING";

    private static readonly Logger Log = Logger.Of<Thumbnail>();

    private readonly List<IHaveSkin> _toSkin = [];
    private readonly UITexture? _standIn;
    private AssetHandle? _assetHandle;
    private UITexture? _skin;
    private UISignal1<IReadOnlyList<IHaveSkin>>? _onSkinReady;

    /// <param name="type">One of the kinds above.</param>
    /// <param name="standIn">What the controls show until the picture is there, and when it cannot be had.</param>
    public Thumbnail(string type, string? textureName, UITexture? standIn = null)
    {
        (Type, TextureName, _standIn) = (type, textureName, standIn);
        if (string.IsNullOrEmpty(textureName))
            return;
        if (type is UIPkg or Material or ContractorHead)
            _skin = GameContext.UIFactory.GetTexture(textureName);
        if (_skin is not null)
            return;
        if (type == UIPkg)
            Log.Warn("Texture missing: " + textureName);
        _assetHandle = Request(GameContext.AssetStorage, type, textureName);
        _assetHandle?.AddObserver(this, CreateSkin, Fail);
    }

    public string Type { get; }

    public string? TextureName { get; }

    /// <summary>A loaded picture has arrived in these controls. Never for one that was there at once.</summary>
    public UISignal1<IReadOnlyList<IHaveSkin>> OnSkinReady => _onSkinReady ??= new UISignal1<IReadOnlyList<IHaveSkin>>();

    public bool HasFailed { get; private set; }

    private UITexture? Shown => _skin ?? _standIn;

    /// <summary>Told when a picture that was on its way cannot be had.</summary>
    public Action? OnFailed { get; set; }

    public void AddToSkinable(IHaveSkin control)
    {
        control.Skin = Shown;
        _toSkin.Add(control);
    }

    public void ApplySkin()
    {
        foreach (var control in _toSkin)
            control.Skin = Shown;
    }

    public void Dispose()
    {
        foreach (var control in _toSkin)
        {
            if (control.Skin == Shown)
                control.Skin = null;
        }
        _toSkin.Clear();
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
        _onSkinReady?.RemoveAll();
        _onSkinReady = null;
    }

    /// <summary>The main picture of a loaded atlas, without the pivot by which it stands on the ground.</summary>
    internal static UITexture? SkinFromAtlas(string textureName)
    {
        var id = textureName + "_main";
        if (GTextureManager.GetTexture(id) is not { } entry)
        {
            Log.Warn("Texture missing: " + id);
            return null;
        }
        return SkinOf(entry);
    }

    /// <summary>A picture of a scene, without the pivot by which it stands there.</summary>
    internal static UITexture? SkinOf(GTexture entry)
    {
        var id = entry.Id + "buildingThumb";
        return GameContext.UIFactory.Framework.TextureFrom(
            GTextureManager.GetTexture(id) ?? GTextureManager.CreateSubTexture(id, entry, entry.Region));
    }

    /// <summary>An island as the sea map shows it in a season that has changed it.</summary>
    private static GTexture? InSeason(string place) => GTextureManager.GetTexture($"{GameContext.DressedIslands}_{place}");

    private static AssetHandle? Request(AssetStorage assets, string type, string name) => type switch
    {
        Ship => assets.GetShipTexture(name),
        Boat => assets.GetBoatTexture(name),
        MapLocation when InSeason(name) is not null => assets.GetAtlas(GameContext.DressedIslands!),
        MapLocation => assets.GetMapLocation(name),
        Contractor => assets.GetContractorTexture(name),
        ContractorHead => assets.GetContractorHeadTexture(name),
        Captain => assets.GetCaptainTexture(name),
        Avatar => assets.GetAvatar(name),
        Insignia => assets.GetInsignia(name),
        UI => assets.GetUITexture(name),
        Pack => assets.GetProductTexture(name),
        BoardContractor => assets.GetBoardContractorTexture(name),
        Texture => assets.GetTexture(name),
        Decoration => assets.GetDecorationTexture(name),
        Material => assets.GetMaterial(name),
        Quests => assets.GetQuestsTexture(name),
        Barrel => assets.GetBarrelTexture(name),
        Building => assets.GetBuildingAtlas(name),
        _ => null,
    };

    private void Fail()
    {
        HasFailed = true;
        OnFailed?.Invoke();
    }

    private void CreateSkin()
    {
        _skin ??= _assetHandle!.Type == LoaderType.Atlas
            ? Type == MapLocation && InSeason(TextureName!) is { } island ? SkinOf(island) : SkinFromAtlas(TextureName!)
            : GameContext.UIFactory.Framework.TextureFrom(_assetHandle.Asset!);
        ApplySkin();
        _onSkinReady?.Dispatch(_toSkin);
    }
}
