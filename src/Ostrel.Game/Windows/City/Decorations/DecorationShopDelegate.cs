namespace Ostrel.Game.Windows;

/// <summary>The rules that the list of skins and the panel beside the slot share. Each of the two has one of its own.</summary>
public sealed class DecorationShopDelegate(DecorationViewData slot)
{
    private readonly HashSet<int> _skinsMarkedAsSeen = [];

    /// <summary>Another skin is tried on.</summary>
    public UISignal0 Selected { get; } = new();

    public DecorationViewData Slot { get; } = slot;

    /// <summary>The skin that is tried on.</summary>
    public int LastSelectedId { get; private set; } = slot.Data.SelectedSkinId;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public bool IsSelected(int defId) => defId == LastSelectedId;

    public List<DecorationSkinData> GetAvailableSkins() =>
        DecorationCommandUtils.FilterAvailableSkins(Slot.Data, GameContext.EventsModel, GameContext.NotificationModel, Now);

    public void MarkNotificationSeen(int defId) => _skinsMarkedAsSeen.Add(defId);

    public void ReportSeenSkins() => new DecorationsMarkAsSeenCommand(Slot.Key, _skinsMarkedAsSeen).Execute();

    public bool IsGemCostPurchase(int defId) => GemsOf(defId) > 0;

    /// <summary>The pilot shows the first of these.</summary>
    public static bool IsForGood(DecorationSkinData skin) => skin is { IsOwned: false, IsTimeLimited: false };

    /// <summary>The pilot pays for the look that he shows, as long as the player has none of his own.</summary>
    public bool IsTreat(int defId) => !DecorationLesson.HasDressedCorner && GetAvailableSkins().Find(IsForGood)?.DefId == defId;

    /// <summary>It is still on offer and can be paid, whether or not the player has it already.</summary>
    public bool PurchaseEnabled(int defId) =>
        IsTreat(defId) || (Slot.Data.GetSkinByDefId(defId) is { } skin && IsOnOffer(skin) && DecorationCommandUtils.IsMaterialOk(GameContext.MaterialModel, skin.Cost));

    /// <summary>A skin that the player has is only put on.</summary>
    public void Purchase(int defId)
    {
        if (IsTreat(defId))
            new TreatCommand(DecorationCommandUtils.PriceOf(Slot.Data.GetSkinByDefId(defId)!.Cost), whole: true).Execute();
        var purchase = new DecorationBuyCommand(Slot.Key, defId);
        if (Slot.Data.IsOwnedSkinId(defId) || !IsGemCostPurchase(defId))
            purchase.Execute();
        else
            GemPurchase.Ask(Slot.Data.GetSkinByDefId(defId)!.NameLoc.Localized(), "decorationShop", Price, _ => purchase.Execute());

        int Price() => !Slot.Data.IsOwnedSkinId(defId) && IsOnOffer(Slot.Data.GetSkinByDefId(defId)!) ? GemsOf(defId) : 0;
    }

    public void Select(int defId)
    {
        new DecorationChangePreviewCommand(Slot.Key, defId).Execute();
        LastSelectedId = defId;
        Selected.Dispatch();
    }

    public static bool IsOnOffer(DecorationSkinDefinition skin) =>
        !skin.IsTimeLimited || DecorationCommandUtils.CalculateSkinEndTime(skin, GameContext.EventsModel) >= Now;

    private int GemsOf(int defId) => Slot.Data.GetSkinByDefId(defId)?.Cost.Sum(static cost => cost.DefId == Material.Gem ? cost.Amount : 0) ?? 0;
}
