namespace Ostrel.Game.Windows;

/// <summary>
/// Owns what one or more controls show. The same picture stays in place, so drawing a window again costs nothing; an unknown
/// one empties the controls. Every image has one of its own, which ends with it: <c>imgItem.Picture.ShowMaterial(id)</c>.
/// </summary>
public sealed class Picture(params IHaveSkin?[] targets) : IDisposable
{
    /// <summary>Behind the name of an icon that is packed a second time, for the places that would blur the small one.</summary>
    public const string Large = "_160";

    private const double LargeFrom = 80;

    /// <summary>Null while nothing is shown.</summary>
    public Thumbnail? Thumbnail { get; private set; }

    /// <summary>False: there is no such picture.</summary>
    /// <param name="kind">One of the kinds of <see cref="UI.Thumbnail"/>.</param>
    public bool Show(string kind, string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Clear();
            return false;
        }
        if (kind is Thumbnail.Material or Thumbnail.UIPkg)
            name = IconFor(name);
        if (!ShowAgain(kind, name))
            Show(new Thumbnail(kind, name));
        return true;
    }

    /// <summary>Takes over a thumbnail that somebody else has made.</summary>
    public void Show(Thumbnail thumbnail)
    {
        Thumbnail?.Dispose();
        Thumbnail = thumbnail;
        var shown = false;
        foreach (var target in targets)
        {
            if (target is null or UIControl { IsDisposed: true })
                continue;
            thumbnail.AddToSkinable(target);
            shown = true;
        }
        // A window may close while it draws; nobody would let go of the picture then.
        if (!shown)
            Dispose();
    }

    /// <summary>An icon or skin of the interface's package.</summary>
    public bool ShowIcon(string? name) => Show(Thumbnail.UIPkg, name);

    public bool ShowMaterial(int materialId) => Show(Thumbnail.Material, Material.IconFor(materialId));

    /// <summary>The picture of something that is sold or given; a gem where it has none, or none that can be had.</summary>
    public void ShowProduct(string? name)
    {
        if (Show(Thumbnail.Pack, name) && Thumbnail is { HasFailed: false } shown)
            shown.OnFailed = () => ShowMaterial(Material.Gem);
        else
            ShowMaterial(Material.Gem);
    }

    /// <param name="texture">Of the open chest.</param>
    public bool ShowChest(string? texture, bool isOpen) => Show(Thumbnail.UI, isOpen || string.IsNullOrEmpty(texture) ? texture : texture + "_closed");

    /// <summary>A player's picture from the web. A harbour flag stands for it while it loads, and where there is none to be had.</summary>
    public void ShowAvatar(string? url)
    {
        if (string.IsNullOrEmpty(url))
            ShowIcon(FriendVO.JohnDoeIcon);
        else if (!ShowAgain(Thumbnail.Avatar, url))
            Show(new Thumbnail(Thumbnail.Avatar, url, GameContext.UIFactory.GetTexture(IconFor(FriendVO.JohnDoeIcon))));
    }

    /// <summary>Where a ship is bound: the head of whoever waits for her, or the island.</summary>
    public bool ShowPlace(MapLocationModel? place) => place switch
    {
        ContractorModel contractor => Show(Thumbnail.ContractorHead, contractor.Picture),
        EndlessContractorModel contractor => Show(Thumbnail.ContractorHead, contractor.Picture),
        SocialContractorModel => ShowIcon("hands-icon"),
        OutpostModel => ShowIcon("outpost-icon"),
        _ => Show(Thumbnail.MapLocation, place?.Texture),
    };

    public bool ShowShip(ShipDefinition? ship) => Show(Thumbnail.Ship, ship?.TextureShop);

    /// <summary>A material, sailors or experience. For anything else it is false, and what is shown stays.</summary>
    public bool ShowResource(ObjectType? type, int defId) =>
        (type == ObjectType.Material || type == ObjectType.Sailor || type == ObjectType.Xp) && ShowReward(type, defId);

    public bool ShowReward(IReward reward) => ShowReward(reward.ObjectType, reward.DefId);

    /// <summary>A tooltip of the control gets the name.</summary>
    public bool ShowReward(ObjectType? type, int defId)
    {
        (type, defId) = PendingRewards.PaidIn(type, defId);
        foreach (var target in targets)
        {
            if (target is IBaseControl { Tooltip: IHaveText tip })
                tip.Text = RewardName.Of(type, defId);
        }
        if (type == ObjectType.Material)
            return ShowMaterial(defId);
        if (type == ObjectType.Ship)
            return ShowShip(Find<ShipDefinition>());
        if (type == ObjectType.Captain)
            return Show(Thumbnail.Captain, Find<CaptainDefinition>()?.Texture);
        if (type == ObjectType.CaptainNew)
            return Show(Thumbnail.Captain, Find<CaptainNewDefinition>()?.Texture);
        if (type == ObjectType.Chest)
            return Show(Thumbnail.UI, Find<ChestDefinition>()?.UiTexture);
        return ShowIcon(
            type == ObjectType.Sailor ? "sailor"
            : type == ObjectType.Xp ? "xp"
            : type == ObjectType.PrestigePoint ? "prestige_star"
            : null);

        T? Find<T>()
            where T : Definition => GameContext.Definitions.GetDefinition<T>(type!, defId);
    }

    /// <summary>Empties the controls, also of what the layout gave them.</summary>
    public void Clear()
    {
        Dispose();
        foreach (var target in targets)
            target?.Skin = null;
    }

    public void Dispose()
    {
        Thumbnail?.Dispose();
        Thumbnail = null;
    }

    /// <summary>A state of the view may have given the controls another skin meanwhile.</summary>
    private bool ShowAgain(string kind, string name)
    {
        if (Thumbnail is not { } shown || shown.Type != kind || shown.TextureName != name)
            return false;
        shown.ApplySkin();
        return true;
    }

    private string IconFor(string name) =>
        Array.TrueForAll(targets, Enlarges) && GameContext.UIFactory.GetTexture(name + Large) is not null ? name + Large : name;

    private static bool Enlarges(IHaveSkin? target) =>
        target is Image and UIControl { IsWidthGiven: true, Width: >= LargeFrom } and not BoundsImage { ScaleUp: false };
}

public static class PictureExtensions
{
    extension(IHaveSkin control)
    {
        /// <summary>What the control shows. Nobody has to dispose it.</summary>
        public Picture Picture => (Picture)(((UIControl)control).SkinSource ??= new Picture(control));
    }
}
