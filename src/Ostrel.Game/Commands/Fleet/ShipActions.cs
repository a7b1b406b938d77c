namespace Ostrel.Game.Commands;

/// <summary>What the player may do with a ship, and at what price: the same in every list and menu. Here with one that has been sent.</summary>
public static partial class ShipActions
{
    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>It is leaving the harbour or out at sea.</summary>
    public static bool IsUnderWay(ShipModel ship) => ship.State is ShipState.FromDocks or ShipState.AtSea;

    /// <summary>It is back, and its cargo waits.</summary>
    public static bool CanUnload(ShipModel ship) =>
        ship is { Cargo: not null, State: ShipState.Pending or ShipState.ToDocks or ShipState.AtDocks };

    /// <summary>It can be unloaded together with others. Wrecks and treasures have windows of their own.</summary>
    public static bool IsCollectable(ShipModel ship) => CanUnload(ship) && ship.Cargo!.MapLocation is not SalvageModel;

    /// <summary>Those of the whole fleet.</summary>
    public static List<ShipModel> Collectable => [.. GameContext.VesselsModel.Ships.Where(IsCollectable)];

    /// <summary>0 when it is too late. A short voyage is halfway before the time for second thoughts is over.</summary>
    public static int RecallSecondsLeft(ShipModel ship)
    {
        // When her island goes, what she brings there has been paid or given back; and nobody could send her there again.
        if (!IsUnderWay(ship) || ship.HalfwayPassed || ship.MapLocation is { IsHidden: true })
            return 0;
        var seconds = SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions)?.ShipCancelTime ?? 0;
        return Math.Max(0, Math.Min(seconds, (ship.TravelTime + 1) / 2) + ship.SentTimestamp - Now);
    }

    public static void Recall(ShipModel ship)
    {
        if (RecallSecondsLeft(ship) > 0)
            new CancelShipCommand(ship).Execute();
    }

    /// <summary>In gems; 0 when there is nothing left to speed up.</summary>
    public static int SpeedupPrice(ShipModel ship) =>
        IsUnderWay(ship) && ship.MapLocation is { Speedupable: true } && ship.GetTimeRemaining(Now) is > 0 and var left
            ? BussinessEquation.GetShipSpeedupCost(left)
            : 0;

    /// <param name="origin">Where the purchase began, for the statistics.</param>
    public static GemAnswer AskSpeedup(ShipModel ship, string origin, Action? arrived = null) =>
        GemPurchase.Ask(GemPurchase.NoMoreWaiting(ship.NameLoc), origin, () => SpeedupPrice(ship), gems =>
        {
            new SpeedupShipCommand(ship, gems).Execute();
            arrived?.Invoke();
        }, sound: FxKey.SpeedUp);

    /// <summary>Unloads those of the ships that are collectable, and tells what they brought.</summary>
    public static Haul CollectAll(IEnumerable<ShipModel> ships)
    {
        List<ShipCargoModel> cargoes = [.. ships.Where(IsCollectable).Select(static ship => ship.Cargo!)];
        var haul = Haul.Of(cargoes);
        new ClaimAllCollectableShipCargoCommand(cargoes).Execute();
        return haul;
    }
}

/// <summary>The sums of several cargoes.</summary>
/// <param name="Xp">At the last level the coins.</param>
/// <param name="Materials">Amounts by ascending id.</param>
public sealed record Haul(double Xp, double Sailors, IReadOnlyDictionary<int, double> Materials)
{
    public static Haul Of(IEnumerable<ShipCargoModel> cargoes)
    {
        double xp = 0, sailors = 0;
        SortedDictionary<int, double> materials = [];
        foreach (var (type, defId, amount) in cargoes.SelectMany(static cargo => cargo.Gains))
        {
            if (type == ObjectType.Material)
                materials[defId] = materials.GetValueOrDefault(defId) + amount;
            else if (type == ObjectType.Sailor)
                sailors += amount;
            else if (type == ObjectType.Xp)
                xp += amount;
        }
        if (GameContext.PlayerModel.IsAtLastLevel && materials.Remove(Material.Coin, out var coins))
            xp = coins;
        return new Haul(xp, sailors, materials);
    }
}
