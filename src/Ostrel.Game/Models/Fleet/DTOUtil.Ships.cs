namespace Ostrel.Game.Models;

/// <content>Which ships the shop offers.</content>
public static partial class DTOUtil
{
    private static readonly string[] BoughtSources = [SourceType.Unknown, SourceType.Shop];

    /// <summary>
    /// In fleet and museum; ships that came as rewards do not count. Nor do exhibits that rise by tokens: for his next ones the player
    /// needs another such ship.
    /// </summary>
    public static int GetBoughtShipCount(int defId) => GameContext.VesselsModel.GetShipDefIdCount(defId, BoughtSources)
        + (FindShip(defId)?.TokenUpgrade == true ? 0 : GameContext.MuseumModel.GetShipDefIdCount(defId, BoughtSources));

    /// <param name="eventId">Only the ships of that event; 0 for the whole shop.</param>
    public static List<ShipDTO> GetShipDTO(int eventId = 0, string usage = ShipBracketFactory.Shop) =>
        GameContext.EventsModel.ExistBracket() ? GetBracketShipDTO(eventId, usage) : GetNonBracketShipDTO(eventId);

    /// <summary>The ships of the content version that is new right now.</summary>
    public static List<ShipDTO> GetNewShipDTO()
    {
        var version = GameContext.ContentSettings.NewContentVersion;
        var items = InShopOrder(SellableShips().Where(ship => ship.EventId == 0 && ship.ContentVersionId != 0 && ship.ContentVersionId == version));
        if (GetSubscriptionShip() is { } subscriptionShip)
            items.Insert(0, subscriptionShip);
        return items;
    }

    /// <summary>Shown as long as the subscription is offered and not taken.</summary>
    public static ShipDTO? GetSubscriptionShip()
    {
        var subscription = GameContext.Subscription;
        return subscription.IsAvailable()
            && !subscription.IsActive(GameContext.SynchronizedTime.Timestamp)
            && subscription.Avail?.GetShip(GameContext.PlayerModel.Level) is { } entry
            && FindShip(entry.ShipDefId) is { } ship
            ? new ShipDTO(ship, isSubscription: true)
            : null;
    }

    private static List<ShipDTO> GetNonBracketShipDTO(int eventId) => InShopOrder(SellableShips()
        .Where(ship => (eventId == 0 || ship.EventId == eventId) && (ship.EventId == 0 || GameContext.EventsModel.IsActive(ship.EventId))));

    private static List<ShipDTO> GetBracketShipDTO(int eventId, string usage)
    {
        var level = GameContext.PlayerModel.Level;
        var ofBracket = (ShipBracketFactory.GetShipsIds(level, usage) ?? []).Select(FindShip).OfType<ShipDefinition>();
        if (eventId != 0)
            return InShopOrder(ofBracket);
        var items = InShopOrder(ofBracket.Union(SellableShips().Where(static ship => ship.EventId <= 0)));
        if (GetSubscriptionShip() is { } subscriptionShip)
            items.Insert(items.TakeWhile(item => item.PlayerLevel <= level).Count(), subscriptionShip);
        return items;
    }

    private static ShipDefinition? FindShip(int defId) => GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, defId);

    private static IEnumerable<ShipDefinition> SellableShips() => GameContext.Definitions.GetAll<ShipDefinition>(ObjectType.Ship)
        .Where(static ship => ship is { Hide: false, StatsCalculationId: <= 0 }
            && (ship.ContentVersionId <= 0 || GameContext.ContentSettings.GetStartTime(ship.ContentVersionId) <= GameContext.SynchronizedTime.Timestamp));

    private static List<ShipDTO> InShopOrder(IEnumerable<ShipDefinition> ships) =>
        [.. ships.OrderBy(static ship => ship.ShopOrderId).Select(static ship => new ShipDTO(ship))];
}
