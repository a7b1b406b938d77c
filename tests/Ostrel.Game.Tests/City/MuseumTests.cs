/*
 * Checks what the museum earns and how it is paid out by claims and upgrades, and how ships are
 * stored in it. StartWithTwoShips sets the age of the running cycle through the slot's last_used
 * time, from which the finished turns are worked out.
 */
namespace Ostrel.Game.Tests;

public sealed class MuseumTests : PortTest
{
    private const int Turn = 3600;

    private static MuseumModel Collection => GameContext.MuseumModel;

    /// <summary>What the two ships earn in a turn.</summary>
    private static double Takings => 2 * Collection.GetLevelDefinition()!.OutputAmount;

    /// <summary>
    /// Earnings stop at four turns. After 2 turns and 20 seconds the 20 seconds carry over, leaving
    /// 14,380 of 14,400; after 9 turns the museum was full, so a new cycle starts from zero.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2 * Turn + 20, 2, 20)]
    [InlineData(9 * Turn + 20, 4, 0)]
    public void AClaimPaysThePassedTurnsAndKeepsTheBegunOne(int age, int turns, int kept)
    {
        // No tick has counted the turns yet.
        StartWithTwoShips(age);

        new ClaimMuseumProductionCommand(startNextCycle: true).Execute();
        Assert.Equal(turns, Queued<ConfirmMuseumTask>().Cycles);
        Restart();
        // The second claim finds no finished turn and must neither pay nor reset the begun one.
        new ClaimMuseumProductionCommand(startNextCycle: true).Execute();

        Assert.Equal((turns * Takings, 4 * Turn - kept), (Gained(Material.Coin), Collection.RemainingSeconds));
    }

    [Fact]
    public void TheBuildingShowsWhenCoinsWaitAndAnUpgradePaysThemAsTheyWereEarned()
    {
        StartWithTwoShips(age: Turn - 1);
        // Takings is read now because the property follows the museum level and would give another
        // amount after the upgrade.
        var (museum, takings) = (Building(Museum), Takings);
        Wait(2);
        Assert.Equal((BuildingModel.ProductionFinished, 0), (museum.State, City.CommoditesCountInProduction()));
        AssertRefused(new FinishBuildingProductionCommand(museum));

        // The empty price keeps the balance down to the museum's coins. Starting the upgrade pays
        // the first turn; finishing it pays the second, still at the old level's rate.
        new BuildingUpgradeStartCommand(museum, new UpgradeBuildingDTO { MaterialPrice = [] }, forGems: false).Execute();
        AssertDeed(Queued<ConfirmMuseumTask>(), 0, new Goods(Material.Coin, takings));
        Wait(Turn);
        new BuildingUpgradeCommand(museum).Execute();
        Wait(2);

        Assert.Equal((2, 6, 0, BuildingModel.Idle), (Collection.MuseumLevel, Collection.Capacity, Collection.ProductionAmount, museum.State));
        Assert.Equal(2 * takings, Gained(Material.Coin));
    }

    [Fact]
    public void AStoredShipTakesTheNextIdAndKeepsItsLevels()
    {
        StartWithTwoShips(age: 0);

        Collection.AddShip(new ShipModel(Rules.GetDefinition<ShipDefinition>(ObjectType.Ship, 2)!, 55, 3, 3, SourceType.Shop));
        Restart();

        // The id comes from the slot's ai number, 7, not from the 55 passed in nor from the
        // highest stored id, 2.
        Assert.Equal((7, 3, Now), (Collection.Items[2].InstId, Collection.Items[2].Level, Collection.Items[2].StoredTimestamp));
        // Three ships of this kind are stored, but the one from a reward does not count as bought.
        Assert.Equal((3, 2), (Collection.GetShipDefIdCount(2), DTOUtil.GetBoughtShipCount(2)));
        Assert.Equal("""{"item":[{"type":"museum_ship","ai":8,"last_used":%},{"type":"other"}]}""".Replace("%", $"{Now}"), Saved("slot")!.ToJsonString());
    }

    private void StartWithTwoShips(int age)
    {
        Have(Museum);
        var ships = Rows("""{"inst_id":1,"def_id":2,"source_type":"shop"}""", """{"inst_id":2,"def_id":2,"source_type":"reward"}""");
        Start($$"""{"museum":{{ships}},"slot":{{Rows("""{"type":"other"}""", $$"""{"type":"museum_ship","ai":7,"last_used":{{Now - age}}}""")}}}""");
    }
}
