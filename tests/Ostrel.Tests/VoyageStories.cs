using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Tests;

/// <summary>Voyages with the game's own server and what it saves.</summary>
public sealed class VoyageStories : Story
{
    private const int PebbleIsle = 263;

    private static VesselsModel Fleet => GameContext.VesselsModel;

    [Fact]
    public void AVoyageGoesOnThroughAKillAndAYearAwayAndPaysOnce()
    {
        using var player = Play(City.AtLevel(8).With(Material.Stone, 0));
        var quarry = (UpgradeableModel)GameContext.MapModel.GetLocation(PebbleIsle, ObjectType.Upgradeable)!;
        var ship = Fleet.Ships[0];
        var (id, load) = (ship.ObjectId, ship.Capacity);

        new UpgradeableSendShipCommand(ship, quarry, load, quarry.Sailors).Execute();
        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        Assert.Equal(load, Fleet.CountCommoditiesOnTheWay(Material.Stone));
        player.CheckSaving();
        player.QuitAndStartAgain(after: TimeSpan.FromDays(365));

        var cargo = Assert.Single(Fleet.GetShipCargo());
        new ClaimShipCargoCommand(cargo).Execute();
        new CollectResourcesAndXpCommand(cargo.ToChangeData()).Execute();
        player.WaitForServer();
        player.CheckSaving();

        Assert.Equal((load, null), (player.Amount(Material.Stone), Fleet.GetShip(id)!.Cargo));
    }
}
