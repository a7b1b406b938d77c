using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>What the stories of both ship flows do alike.</summary>
public abstract class SendingStory : Story
{
    private const int SlowWaltz = 17, NearestIsle = 261;

    protected static double Sailors => GameContext.SailorsModel.SailorsCount;

    protected static ShipModel FreeShip => ShipsInService.Where(static ship => ship.Cargo is null).MaxBy(static ship => ship.Capacity)!;

    /// <summary>Neighbours and envoys ask for larger crews than the newest ships have before their first upgrade.</summary>
    protected static City WithLargeShips(City city) =>
        Enumerable.Repeat(SlowWaltz, 4).Aggregate(city.WithoutShips(), static (fleet, ship) => fleet.WithShip(ship));

    protected static City InFlow(City city, bool older) => city.WithFeature("new_shipflow", !older);

    protected static ScreenPart RowOf(ScreenPart window, ShipModel ship) => window.Row<ShipModel>("lstShips", other => other == ship);

    /// <summary>In the newer flow, from the list of the open window.</summary>
    protected static ShipModel SendFromList(ScreenPart window)
    {
        var ship = FreeShip;
        SendFromList(window, ship);
        return ship;
    }

    /// <summary>After another has left she may be chosen already.</summary>
    protected static void SendFromList(ScreenPart window, ShipModel ship)
    {
        if (RowOf(window, ship).Sees("btnSelect"))
            RowOf(window, ship).Press("btnSelect");
        RowOf(window, ship).Press("btnAction");
    }

    /// <summary>Until the ships that are out have reached their places, however the clock is cut.</summary>
    protected static void WaitForDeliveries(GamePlayer player)
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        player.Wait(seconds: GameContext.VesselsModel.Ships.Max(ship => ship.GetTimeRemaining(now)) + 20);
    }

    protected static void SetStock(int material, double amount) =>
        GameContext.MaterialModel.AddMaterialPlayer(material, amount - GameContext.MaterialModel.GetAmount(material));

    /// <summary>At its first level the nearest isle has no more than two loads.</summary>
    protected static void RaiseNearestIsle() => GameContext.MapModel.ConfirmLocation(NearestIsle, ObjectType.Upgradeable);

    protected static void SetSailors(int count) => GameContext.SailorsModel.AddSailors(count - Sailors);

    /// <summary>A level-up may come between any two presses.</summary>
    protected static void PassLevelUps(GamePlayer player)
    {
        player.Wait(seconds: 1);
        while (player.Sees(UIView.LevelUp))
        {
            player.Escape();
            player.Wait(seconds: 1);
        }
    }
}
