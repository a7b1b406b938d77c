/*
 * Checks the cities that other stories start from. One test builds a city for each level and holds
 * it against the rules of the game, then lets it run and saves it; another asks for many special
 * wishes at once and finds each in the models or the saved state. The last one shows that hovering
 * over a thing brings the camera to it.
 */
namespace Ostrel.Tests;

public sealed class CityBuilderTests : Story
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, 41)];

    /// <summary>Each level has another day, so that every day of the season is met too.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void ACityOfEveryLevelIsOneThatAPlayerCouldHaveAndIsTheSameAfterSaving(int level)
    {
        // Level 27 gets day 28, level 28 gets day 1 and level 41 gets day 14, so the 41 levels
        // cover all 28 days.
        using var player = Play(City.AtLevel(level).OnDay(1 + level % 28));

        var (town, fleet, sailors) = (GameContext.BuildablesModel, OwnShips, GameContext.SailorsModel);
        // Asks for each building whether it could be placed where it already stands, which finds
        // overlaps and forbidden ground.
        Assert.All(
            town.Buildings.Where(static building => building is { IsOnGrid: true, IsRuin: false }),
            building => Assert.True(town.CanStandAt(building, building.TileX, building.TileY), building.Definition.Name));
        // One berth stays free for a story to use, but there is at least one ship even where only
        // one berth exists.
        Assert.Equal(Math.Max(1, GameContext.GameValue.ShipSlots - 1), GameContext.VesselsModel.GetSlotUsage());
        Assert.Equal(fleet.Count, fleet.Count(static ship => ship.State == ShipState.AtDocks));
        Assert.Equal(sailors.SailorsCapacity, sailors.SailorsCount);
        Assert.Equal(0.5, GameContext.MaterialModel.GetPlayerCommoditiesTotal() / GameContext.GameValue.StorageCapacity, tolerance: 0.02);
        // Somewhere there must be an open place that a ship of this fleet can man, or the player
        // would be stuck from the start.
        Assert.Contains(
            GameContext.ContractorsModel.GetContractors().Concat<MapLocationModel>(GameContext.OutpostsModel.GetOutposts()),
            place => place is { Done: false, IsHidden: false, IsLocked: false } && fleet.Any(ship => ship.Sailors >= place.Sailors));

        player.Wait(minutes: 20);
        player.CheckSaving();
        Assert.Equal(level, player.Level);
    }

    [Fact]
    public void AStoryGetsWhatItAsksFor()
    {
        const int Sawmill = 3, Quarry = 5, GlassBay = 664;
        using var player = Play(City.AtLevel(18).AsTester().WithFeature("new_ship_shop", false).OnDay(16)
            .WithBuilding(Sawmill, 2).WithoutBuilding(Quarry).WithEveryBerthTaken().WithShip(2, level: 2)
            .WithOpen(ObjectType.Contractor, GlassBay, contract: 4).WithSailors(3).WithXp(7));

        var (town, fleet) = (GameContext.BuildablesModel, OwnShips);
        Assert.Equal(2, town.GetBuildingDefIdMaxLevel(Sawmill));
        Assert.True(town.Buildings.Single(static building => building.DefId == Quarry).IsRuin);
        Assert.Equal(GameContext.GameValue.ShipSlots, GameContext.VesselsModel.GetSlotUsage());
        // The ship with the highest ObjectId is taken as the one that WithShip added.
        var last = fleet.MaxBy(static ship => ship.ObjectId)!;
        Assert.Equal((2, 2, ShipState.Idle), (last.DefId, last.Level, last.State));
        Assert.Equal(4, (int)player.Saved.Rows("contractor").Single(static row => (int)row!["def_id"]! == GlassBay)!["quest_id"]!);
        Assert.Equal((3, 7), ((int)GameContext.SailorsModel.SailorsCount, player.Xp));
        Assert.Equal("Harvest", GameContext.EventsModel.GetActiveEvents()[0].City);
        Assert.True(GameContext.SessionData.IsTester);
        Assert.False(GameContext.Features.IsEnabled(Feature.NewShipShop));
    }

    [Fact]
    public void TheCameraGoesToAThingThatLiesOutsideTheWindow()
    {
        using var player = Play(City.AtLevel(12));
        var lighthouse = player.Building("lighthouse");
        // Moves the camera far away first; the obstacle proves that the lighthouse really is out
        // of sight before the hover.
        Game.Scenes.BaseScreen.CurrentScreen!.SetCameraToPosition(3500, 300, 0);
        Assert.Equal("it lies outside the window", lighthouse.Obstacle);

        player.Hover(lighthouse);

        Assert.Equal(640, lighthouse.Place.X, tolerance: 1);
    }
}
