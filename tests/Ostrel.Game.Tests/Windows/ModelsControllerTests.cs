/*
 * Runs whole game sessions against a test server and checks what the models do when buildings,
 * levels and logins change. A test shapes the rules and the Login data first, then calls Start,
 * which builds the world from them. Restart begins a new session, so values read after it show
 * what was kept and not what the old models remember. Requests sent to the server are read from
 * Actions.
 */
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Ostrel.Game.App;

namespace Ostrel.Game.Tests;

public sealed class ModelsControllerTests : WorldTest
{
    /// <summary>
    /// Read anew on each use, because Restart replaces the models.
    /// </summary>
    private static BuildablesModel City => GameContext.BuildablesModel;

    /// <summary>
    /// Raising a ruin from level 0 to 1 opens it and must send the request once. For the tavern the
    /// new_captains feature decides which request that is.
    /// </summary>
    [Theory]
    [InlineData(BuildingType.Lighthouse, "regenerate_social_contracts", 1)]
    [InlineData(BuildingType.Tavern, "save_captain_rotation", 0)]
    [InlineData(BuildingType.Tavern, "generate_captains_gacha", 1)]
    public void ABuildingAsksTheServerForItsFeatureWhenItOpensAndNotWhenItGrows(string type, string action, int newCaptains)
    {
        var building = StartWithRuin(type, $$$"""{"level":10,"features":{"new_captains":{{{newCaptains}}}}}""");

        Raise(building);
        Wait(2);
        Assert.Single(Actions, action);

        // Rules without a second level leave nothing to raise, and the check below then just
        // repeats.
        if (building.Definition.GetLevelDefinition(Now, 2) is not null)
            Raise(building);
        Assert.Single(Actions, action);
    }

    [Fact]
    public void APierBringsABoatWithAFullCatchOnceAndItsNextLevelMakesTheBoatBetter()
    {
        var pier = StartWithRuin(BuildingType.SmallWorkshop);

        Raise(pier);
        Restart();
        var boat = Assert.Single(GameContext.VesselsModel.GetBoats());
        Assert.Equal(boat.TurnsCount, Assert.Single(GameContext.VesselsModel.GetBoatCargo()).Turns);

        // The pier is fetched again because the variable still holds the model of the session
        // before the restart.
        Raise(City.GetBuildingByType(BuildingType.SmallWorkshop)!);
        Assert.Equal((2, 2), (GameContext.GameValue.BoatLevel, boat.Level));
    }

    /// <summary>
    /// If level 1 gave 100 and level 2 gave 150, the total must grow by 150 and not by 250.
    /// </summary>
    [Fact]
    public void AStoreAddsOnlyTheRoomThatItsNewLevelHasOverTheOld()
    {
        var store = StartWithRuin(BuildingType.Storage);
        var before = GameContext.GameValue.StorageCapacity;

        Raise(store);
        Raise(store);
        Restart();

        Assert.True(store.StorageCapacity > 0);
        Assert.Equal(before + store.StorageCapacity, GameContext.GameValue.StorageCapacity);
    }

    [Fact]
    public void ALevelBringsTheBarrelsAndWrecksThatWaitedForIt()
    {
        Define(ObjectType.Barrel, """{"def_id":1,"player_level":2,"bounds_max":"1,1,1","positions":"1,1;","materials":{"material":[]}}""");
        // The level is taken from the rules, as the lowest one at which an enabled wreck may
        // appear. The test stops one below it to see that nothing is requested early.
        var wreckLevel = Rules.GetAll<ShipwreckDefinition>(ObjectType.Shipwreck).Where(wreck => wreck.Enabled).Min(wreck => wreck.PlayerLevel);
        Start();
        Assert.False(GameContext.Barrels.IsBarrelActive);

        RiseTo(wreckLevel - 1);
        Assert.DoesNotContain("generate_wreck", Actions);
        RiseTo(wreckLevel);

        Assert.Contains("generate_wreck", Actions);
        Assert.True(GameContext.Barrels.IsBarrelActive);
    }

    /// <summary>
    /// Of 250 points the first level takes 100 and the second 120, which leaves 30, one short of
    /// the 31 for the next. The rewards still to come are counted in, so there is more wood than
    /// the 30 in stock.
    /// </summary>
    [Fact]
    public void TheSnapshotCountsTheLevelsThatTheServerIsAboutToGive()
    {
        Define(
            ObjectType.LevelUp,
            """{"def_id":1,"xp":100,"rewards":{"reward":[{"type":"material","id":4,"amount":7}]}},{"def_id":2,"xp":120},{"def_id":3,"xp":31}""");
        Start("""{"xp":250,"material":{"item":[{"def_id":4,"amount":30}]}}""");

        var snapshot = GameStateSnapshot.Take();

        Assert.Equal((3, 30, 44), (snapshot.Level, snapshot.Xp, snapshot.GetMaterialAmount(Material.Wood)));
    }

    [Fact]
    public void ALoginWithoutAnyKeyStillMakesAWorld()
    {
        Login.Clear();

        Start();
        // The wait lets timed work run on the empty data as well, not just the start.
        Wait(20);

        Assert.Null(GameContext.PersonalGuideModelNew);
        Assert.Equal(0, GameContext.PlayerModel.Level);
    }

    [Fact]
    public void NothingOfASessionOutlivesItsEnd()
    {
        Start("""{"level":12,"personal_guide":{"is_active":1,"guide_id":2,"tasks":"1"},"subscription":{},"features":{"subscription":1}}""");
        Wait(20);
        var models = WatchModels();

        Restart();
        Wait(1);
        // A collected model has a null target, so whatever still has a type name is being held by
        // something. The assertion lists those names.
        GC.Collect();

        Assert.Empty(models.Select(model => model.Target?.GetType().Name).OfType<string>());
    }

    /// <summary>
    /// Must not be inlined: references to the models could otherwise stay alive in the test's own
    /// frame and keep them from being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> WatchModels() =>
        [.. GameContext.SavedModels.Select(model => new WeakReference(model)), new(GameContext.ModelsController), new(GameContext.Quests)];

    /// <summary>
    /// Begins and completes the upgrade in one go, without waiting for the building time and
    /// without gems.
    /// </summary>
    private static void Raise(BuildingModel building)
    {
        City.StartBuildingUpgrade(building, GameContext.SynchronizedTime.Timestamp, forGems: false);
        City.UpgradeBuilding(building);
    }

    /// <summary>
    /// The ruin has to be in the login data before Start reads it. It is added under the instance
    /// id 50, by which the model is then found.
    /// </summary>
    private BuildingModel StartWithRuin(string type, string changes = "{}")
    {
        var defId = Rules.GetAll<BuildingDefinition>(ObjectType.Building).First(building => building.Type == type).DefId;
        Login["building"]!["item"]!.AsArray().Add(JsonNode.Parse($$"""{"inst_id":50,"def_id":{{defId}},"level":0,"grid_x":30,"grid_y":30}"""));
        Start(changes);
        return City.GetBuilding(50)!;
    }
}
