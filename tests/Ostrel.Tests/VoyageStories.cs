/*
 * Plays whole voyages through the game: a command sends a ship to the quarry, time passes or the
 * game restarts, and then the screen, the fleet and the saving are checked. Both stories call Play
 * before they touch the fleet or the map, which they reach through the static GameContext. Cargo
 * stays in the fleet until the player unloads it.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>Voyages with the game's own server and what it saves.</summary>
public sealed class VoyageStories : Story
{
    private const int PebbleIsle = 263;

    /// <summary>
    /// Read anew on each use, so after a restart it gives the model that GameContext holds by then.
    /// </summary>
    private static VesselsModel Fleet => GameContext.VesselsModel;

    [Fact]
    public void AComputerThatSleepsOverAVoyageWakesInTheSameWindow()
    {
        const double Night = 9 * 3600 * 1000;
        using var player = Play(City.AtLevel(8));
        var quarry = (UpgradeableModel)GameContext.MapModel.GetLocation(PebbleIsle, ObjectType.Upgradeable)!;
        new UpgradeableSendShipCommand(Fleet.Ships[0], quarry, Fleet.Ships[0].Capacity, quarry.Sailors).Execute();
        player.GoToMap();
        player.Press("btnSettings");

        // The whole night, 32,400,000 ms, passes in a single frame.
        player.Frame(Night);
        player.Wait(seconds: 5);

        Assert.True(player.Sees(UIView.GameSettings) && BaseScreen.CurrentScreen is MapScreen);
        Assert.Single(Fleet.GetShipCargo());
        player.CheckSaving();
    }

    [Fact]
    public void AVoyageGoesOnThroughAKillAndAYearAwayAndPaysOnce()
    {
        // Stone starts at 0, so the final amount equals the load only if it was paid exactly once.
        using var player = Play(City.AtLevel(8).With(Material.Stone, 0));
        var quarry = (UpgradeableModel)GameContext.MapModel.GetLocation(PebbleIsle, ObjectType.Upgradeable)!;
        var ship = Fleet.Ships[0];
        // Kept as plain values, because the ship is looked up again by its id after the restarts.
        var (id, load) = (ship.ObjectId, ship.Capacity);

        new UpgradeableSendShipCommand(ship, quarry, load, quarry.Sailors).Execute();
        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        Assert.Equal(load, Fleet.CountCommoditiesOnTheWay(Material.Stone));
        player.CheckSaving();
        player.QuitAndStartAgain(after: TimeSpan.FromDays(365));

        var cargo = Assert.Single(Fleet.GetShipCargo());
        player.CloseWindows();
        var bubble = player.In(UIView.ShipCargoInfo, cargo);
        Assert.Equal(load, int.Parse(bubble.TextOf("lblMaterialAmount")!));
        bubble.Press("btnUnload");
        Assert.False(bubble.IsOpen);
        player.WaitForServer();
        player.CheckSaving();

        Assert.Equal((load, null), (player.Amount(Material.Stone), Fleet.GetShip(id)!.Cargo));
    }
}
