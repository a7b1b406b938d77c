namespace Ostrel.Game.Commands;

/// <content>What may be done with a ship in port: the depot, its upgrades, the museum.</content>
public static partial class ShipActions
{
    /// <summary>The museum takes ships only from a fleet that has outgrown its berths.</summary>
    public static bool FleetIsTooLarge => GameContext.VesselsModel.GetSlotUsage(onlyActive: false) > GameContext.GameValue.ShipSlots;

    public static int FreeBerths => GameContext.GameValue.ShipSlots - GameContext.VesselsModel.GetSlotUsage();

    public static bool CanGoToDepot(ShipModel ship) =>
        ship is { IsActive: true, Cargo: null, IsSubscription: false } && GameContext.GameValue.ShowDepotButton();

    /// <summary>A lent ship needs no berth of the player's.</summary>
    public static bool HasRoomFor(ShipModel ship) => ship.IsSubscription || HasRoomFor(ship.Definition);

    public static bool HasRoomFor(ShipDefinition kind) => kind.SlotUsage <= FreeBerths;

    /// <summary>It lies in the depot, and the fleet has room for it.</summary>
    public static bool CanActivate(ShipModel ship) => ship.State == ShipState.Idle && IsOwned(ship) && HasRoomFor(ship);

    /// <summary>All berths are taken, and the depot holds a ship of its size that carries more than this one, the weakest.</summary>
    public static bool ShouldMakeRoom(ShipModel ship)
    {
        var vessels = GameContext.VesselsModel;
        return vessels.GetSlotUsage() == GameContext.GameValue.ShipSlots
            && vessels.GetWeakestActiveShip(ship.SlotUsage) == ship
            && ship.Capacity < vessels.GetStrongestInactiveShip(ship.SlotUsage)?.Capacity;
    }

    /// <summary>Whatever the next level costs.</summary>
    public static bool CanUpgrade(ShipModel ship) => ship.LevelsLeft > 0;

    /// <summary>The one that is paid for next.</summary>
    /// <param name="kind">One of the kinds of <see cref="ShipLevelDefinition"/>.</param>
    public static int NextLevel(ShipModel ship, string? kind) =>
        (kind == ShipLevelDefinition.CapacityKind ? ship.CapacityUpgradeLevel : ship.SailorsUpgradeLevel) + 1;

    public static UIView UpgradeView(ShipModel ship) =>
        ship.Definition.TokenUpgrade ? UIView.ShipTokenUpgradeMenu : ShipShopID.ShipUpgradeMenu;

    public static BaseViewController? OpenUpgrade(ShipModel ship, UILayerType layer) => GameContext.UI.Show(UpgradeView(ship), layer, ship);

    /// <summary>What the next level costs; null when there is none to be had.</summary>
    /// <param name="kind">One of the kinds of <see cref="ShipLevelDefinition"/>.</param>
    public static PriceDefinition? UpgradePrice(ShipModel ship, string kind = ShipLevelDefinition.Both) =>
        CanUpgrade(ship) && IsOwned(ship) ? ship.GetPrice(NextLevel(ship, kind), kind) : null;

    /// <summary>The next level has a price in materials, and the player has them.</summary>
    public static bool CanPayUpgrade(ShipModel ship, string kind = ShipLevelDefinition.Both) =>
        UpgradePrice(ship, kind) is { MaterialPrice: { Count: > 0 } materials } && !DTOUtil.MissingMaterials(materials);

    /// <summary>Both tracks of a ship that rises by tokens give the experience that the data names for its hold.</summary>
    public static int UpgradeXp(ShipModel ship) => (ship.Definition.TokenUpgrade
        ? ship.GetPrice(ship.UpgradeLevel + 1, ShipLevelDefinition.CapacityKind)
        : UpgradePrice(ship))?.Xp ?? 0;

    /// <summary>False: it cannot be paid, and nothing has happened.</summary>
    public static bool UpgradeForMaterials(ShipModel ship, string kind = ShipLevelDefinition.Both)
    {
        if (!CanPayUpgrade(ship, kind))
            return false;
        new UpgradeShipCommand(ship.ObjectId, NextLevel(ship, kind), UpgradeXp(ship), UpgradePrice(ship, kind)!.MaterialPrice, 0, kind).Execute();
        return true;
    }

    /// <summary>Buys the level that is the next one now, or nothing.</summary>
    public static GemAnswer AskUpgradeForGems(ShipModel ship, string origin, Action upgraded)
    {
        var level = ship.UpgradeLevel + 1;
        return GemPurchase.Ask(GemPurchase.NextLevel(ship.NameLoc, level), origin, Price, gems =>
        {
            new UpgradeShipCommand(ship.ObjectId, level, UpgradeXp(ship), null, gems, ShipLevelDefinition.Both).Execute();
            upgraded();
        }, terms: GemPurchase.InPlaceOfGoods, sound: FxKey.BoatUpgrade);

        int Price() => ship.UpgradeLevel + 1 == level ? UpgradePrice(ship)?.GemPrice ?? 0 : 0;
    }

    /// <summary>A ship that rises by tokens stays with the fleet until its event is over.</summary>
    public static bool SuitsMuseum(ShipModel ship) =>
        ship is { State: ShipState.Idle, IsSubscription: false, Definition: var kind }
        && (!kind.TokenUpgrade || (kind.EventId != 0 && !GameContext.EventsModel.IsActive(kind.EventId)));

    public static bool CanGoToMuseum(ShipModel ship) =>
        FleetIsTooLarge && SuitsMuseum(ship) && IsOwned(ship) && GameContext.MuseumModel.ItemsCount < GameContext.MuseumModel.Capacity;

    /// <summary>Those that the museum would take now, in the order of the shop.</summary>
    public static IEnumerable<ShipModel> GetMuseumCandidates() =>
        GameContext.VesselsModel.Ships.Where(static ship => FleetIsTooLarge && SuitsMuseum(ship)).OrderBy(static ship => ship.Definition.ShopOrderId);

    private static bool IsOwned(ShipModel ship) => GameContext.VesselsModel.Ships.Contains(ship);
}
