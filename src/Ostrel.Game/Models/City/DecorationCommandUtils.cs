namespace Ostrel.Game.Models;

/// <summary>Which skins are on offer, in which order and until when; shop, badges and commands all ask here.</summary>
public static class DecorationCommandUtils
{
    /// <summary>The skin of an event that does not run is over: it ends at 0.</summary>
    public static int CalculateSkinEndTime(DecorationSkinDefinition skinDef, EventsModel events)
    {
        if (skinDef.EventId < 1)
            return skinDef.EndTime;
        if (events.GetEvent(skinDef.EventId) is not { IsActive: true } running)
            return 0;
        return skinDef.EndTime > 0 ? skinDef.EndTime : running.EndTime;
    }

    public static bool IsMaterialOk(MaterialModel materials, IEnumerable<DecorationCost> costs) => materials.CanAfford(PriceOf(costs));

    public static void RemoveMaterialCost(MaterialModel materials, IEnumerable<DecorationCost> costs) => materials.SubstractMaterials(PriceOf(costs));

    /// <summary>The list of the shop.</summary>
    public static List<DecorationSkinData> FilterAvailableSkins(
        DecorationSlotData slotData, EventsModel events, NotificationModel notifications, int now)
    {
        var skins = FilterAvailableSkinsDef(slotData, events, now).ConvertAll(skin =>
        {
            var owned = slotData.IsOwnedSkinId(skin.DefId);
            var isNew = notifications.HasNotification(skin.GeneralNotification) || notifications.HasNotification(skin.TimelimitedNotification);
            return new DecorationSkinData(skin, isNew) { IsOwned = owned, CalculatedEndTime = owned ? 0 : CalculateSkinEndTime(skin, events) };
        });
        skins.Sort(SortTimeLimitedFirstThenDefId);
        return skins;
    }

    public static List<DecorationSkinDefinition> FilterAvailableSkinsDef(DecorationSlotData slotData, EventsModel events, int now) =>
        [.. slotData.Definition.Skins.Where(skin =>
            slotData.IsOwnedSkinId(skin.DefId) || !skin.IsTimeLimited || now < CalculateSkinEndTime(skin, events))];

    /// <summary>What is still to be had comes first, and of that what ends soonest.</summary>
    public static int SortTimeLimitedFirstThenDefId(DecorationSkinData item1, DecorationSkinData item2)
    {
        return Math.Sign(Rank(item1).CompareTo(Rank(item2)));

        static (bool, bool, int, int) Rank(DecorationSkinData skin) => (skin.IsOwned, !skin.IsTimeLimited, skin.CalculatedEndTime, skin.DefId);
    }

    /// <summary>The look of the city, which chooses among the pictures of a skin. An event without one leaves it as it is.</summary>
    public static string? GetCurrentCitySuffix() =>
        GameContext.EventsModel.GetActiveEvents() is [{ City: { Length: > 0 } city }, ..] ? city : GameContext.DefaultCitySuffix;

    public static IEnumerable<PriceData> PriceOf(IEnumerable<DecorationCost> costs) =>
        costs.Select(static cost => new PriceData(cost.DefId, cost.Amount));
}
