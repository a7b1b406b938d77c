using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>
/// Fetches a treasure, saws, trades, builds and buys in the real program until he can pay for nothing more. He does one thing at a
/// time and chooses it by what he owns alone, so every run takes the same way unless something was doubled or lost. He hurries
/// all things with gems, of which he spends fewer when a kill has done the waiting for him.
/// </summary>
internal static class Harbourmaster
{
    private const int Level = 20, Sawmill = 3, Treasure = 3, SaltPans = 2, MostShips = 11, Hurry = 1;

    private static ShipModel Ship => GameContext.VesselsModel.GetShip(1)!;

    public static City FullOfWork()
    {
        object[] chest = [new { type = "material", id = Material.Coin, amount = 777 }, new { type = "material", id = Material.Wood, amount = 55 }];
        return City.AtLevel(Level).WithXp(0).WithBuilding(Sawmill, 2).WithSailors(10_000).With(Material.Gem, 1000)
            .With(Material.Fish, 250).With(Material.Wood, 4500)
            .WithRow("treasure", new { def_id = Treasure, sailors = 1, rewards = chest });
    }

    public static void Play(GamePlayer player)
    {
        Ledger.PressPlayAndKeep(player);
        while (Finish() || Begin(player))
        {
            Ledger.Write();
            player.Rest();
            player.CloseWindows();
        }
        // What the server thinks it owes him would come now.
        player.WaitForServer();
        player.CloseWindows();
        player.Rest();
    }

    private static bool Finish()
    {
        if (ShipActions.CanUnload(Ship))
        {
            ShipUiUtil.HandleShipCargo(Ship.Cargo!);
            return true;
        }
        if (Ship.Cargo is not null)
            return ShipActions.SpeedupPrice(Ship) == 0 || new SpeedupShipCommand(Ship, Hurry).Do();
        return GameContext.BuildablesModel.GetBuildings().Any(static building =>
            new BuildingUpgradeCommand(building).TryExecute() || new BuildingUpgradeSpeedUpCommand(building, Hurry).TryExecute()
            || new FinishBuildingProductionCommand(building).TryExecute() || new BuildingProductionSpeedUpCommand(building, Hurry).TryExecute());
    }

    private static bool Begin(GamePlayer player)
    {
        if (GameContext.OutpostsModel.GetShiptreasure(Treasure) is { Done: false } treasure)
            return new SalvageErrand(treasure, olderFlow: false).For(Ship).Send();
        var sawmill = player.BuildingModel("sawmill");
        var dealer = GameContext.MapModel.GetLocation(SaltPans, ObjectType.Dealer)!;
        Func<bool>[] jobs =
        [
            () => Way.In(sawmill).First().Take(),
            () => Way.To(dealer, Ship).First() is var trade && trade.Inputs.All(good => player.Amount(good.DefId) >= good.Amount) && trade.Take(),
            () => DTOUtil.GetUpgradeBuildingDTO(sawmill) is { } offer && new BuildingUpgradeStartCommand(sawmill, offer, forGems: false).TryExecute(),
            () => ShipActions.UpgradeForMaterials(Ship),
            () => GameContext.VesselsModel.TotalShips < MostShips && DTOUtil.GetShipDTO().Any(ShipOfferRules.BuyForMaterials),
        ];
        var first = new Random((int)(player.Xp + player.Amount(Material.Fish) + player.Amount(Material.Wood))).Next(jobs.Length);
        return jobs.Skip(first).Concat(jobs.Take(first)).Any(static job => job());
    }
}
