/*
 * Checks that a city survives being saved and loaded, whatever the player did and whatever the
 * save contains. The constructor prepares a city with a sawmill, a bakery and a museum; tests then
 * damage the login data, play commands or let a day pass. PlayAtRandom produces varied but
 * repeatable states, and AssertSameAfterRestart compares the save before and after a restart. A
 * further test holds writing and dragging to zero allocations.
 */
using System.Buffers;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

public sealed class CitySavingTests : PortTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so this setup runs anew before every one
    /// and each must call Start itself once its own edits are done.
    /// </summary>
    public CitySavingTests()
    {
        Login["last_barrel_amount"] = 4242;
        Have(Sawmill);
        Have(Bakery);
        Have(Museum);
        Login["museum"] = JsonNode.Parse(Rows("""{"inst_id":1,"def_id":2,"source_type":"shop","capacity_level":1,"sailors_level":1}"""));
        // The ai number is the next id to hand out: ship 1 exists, so it is 2.
        Login["slot"] = JsonNode.Parse(Rows($$"""{"type":"museum_ship","ai":2,"last_used":{{Now}}}"""));
    }

    /// <summary>
    /// The rows fail in different ways: unknown definitions, wrong JSON types, a missing level, a
    /// negative count, an id already in use, or a queue for a building that has none.
    /// </summary>
    [Theory]
    [InlineData("building", """{"inst_id":500,"def_id":999,"level":1}""")]
    [InlineData("building", """{"inst_id":500,"def_id":9,"level":{"a":1}}""")]
    [InlineData("building", """{"inst_id":500,"def_id":9,"level":1,"prod_start":"noon"}""")]
    [InlineData("building", """{"inst_id":103,"def_id":9,"level":1}""")]
    [InlineData("building", "17")]
    [InlineData("production_queue", """{"id":1,"building_inst_id":103,"material_id":45}""")]
    [InlineData("production_queue", """{"id":1,"building_inst_id":116,"material_id":9999}""")]
    [InlineData("production_recipe_upgrade", """{"recipe_def_id":77,"level":2}""")]
    [InlineData("production_recipe_upgrade", """{"recipe_def_id":1}""")]
    [InlineData("building_position", """{"def_id":999,"x":1,"y":1}""")]
    [InlineData("decoration_slot", """{"def_id":999,"renovated":1,"owned_skins_def_ids":[]}""")]
    [InlineData("decoration_slot", """{"def_id":1,"renovated":1,"owned_skins_def_ids":"13"}""")]
    [InlineData("museum", """{"inst_id":9,"def_id":999}""")]
    [InlineData("lost_treasure", """{"def_id":999}""")]
    [InlineData("lost_treasure", """{"def_id":1,"claimed_chests":-1}""")]
    [InlineData("videoreward_barrels", """{"def_id":[1]}""")]
    [InlineData("notification", """{"notif_type":"shout","object_type":"ship","object_id":2}""")]
    public void ARowThatCannotBeReadCostsNothingElseAndIsWrittenBack(string key, string row)
    {
        // Some keys are missing from the login data and need an empty list to append to.
        Login[key] ??= JsonNode.Parse(Rows());
        Start();
        // Expects what the healthy city saves plus the bad row at the end, since unreadable rows
        // are written after the readable ones.
        var expected = JsonNode.Parse(Save())!;
        expected[key]!["item"]!.AsArray().Add(JsonNode.Parse(row));
        // Even an unreadable building keeps its id reserved: with 500 in the save, the next id
        // must be 501, or a new building could take the same one.
        if (row.Contains("\"inst_id\":500"))
            expected["ai_building"] = 501;
        GameContext.Dispose();
        // Parsed a second time because a JsonNode can have just one parent, and the first copy
        // already sits in expected.
        Login[key]!["item"]!.AsArray().Add(JsonNode.Parse(row));

        Start();

        // Both sides pass through the same serializer, so spacing and escaping cannot differ; the
        // order of keys and rows still counts.
        Assert.Equal(expected.ToJsonString(), JsonNode.Parse(Save())!.ToJsonString());
        Assert.Contains(Warnings, warning => warning.Contains($"\"{key}\""));
    }

    [Theory]
    [InlineData("ai_building")]
    [InlineData("building")]
    [InlineData("buildarea")]
    [InlineData("slot")]
    [InlineData("last_barrel_amount")]
    public void TheCityLivesWithoutAnyOneKey(string key)
    {
        Login.Remove(key);
        Start();

        PlayAtRandom(seed: 1, commands: 100);

        // Buildings not yet placed are left out, as they carry the shared NewBuildingId instead of
        // an id of their own.
        var ids = City.Buildings.Where(building => !building.IsNew).Select(building => building.ObjectId).ToList();
        // Distinct keeps first occurrences in order, so the lists match only if no id occurs
        // twice. This matters most without ai_building, when the counter has to be found some
        // other way.
        Assert.Equal(ids.Distinct(), ids);
        AssertSameAfterRestart();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhatIsSavedReadsBackTheSameAfter500RandomCommands(int seed)
    {
        // Little enough to run out of.
        Start();
        // The balance starts at Plenty, so adding 60,000 minus Plenty leaves exactly 60,000.
        Give(Material.Coin, 60_000 - Plenty);
        Give(Material.Gem, 300 - Plenty);
        var done = new HashSet<string>();

        for (var round = 0; round < 5; round++)
        {
            // Gives every round its own seed: seed 2 plays 20 to 24, which no other case repeats.
            PlayAtRandom(seed * 10 + round, commands: 100);
            done.UnionWith(Actions);
            Assert.All(GameContext.MaterialModel.GetPlayerMaterials(), material => Assert.True(material.Amount >= 0));
            AssertSameAfterRestart();
        }

        // Guards the test itself: if nearly everything were refused, the save would match without
        // proving much. The message lists the actions that were seen.
        Assert.True(done.Count >= 15, string.Join(' ', done));
    }

    [Fact]
    public void ADayGoesByAndEverythingWaitsForThePlayer()
    {
        Start();
        Produce(Building(Sawmill)).Execute();
        Bake().Execute();
        Bake().Execute();
        Upgrade(Building(TownHall)).Execute();
        Upgrade(Building(Quarry)).Execute();
        // Recording begins after the commands, so the changes they cause themselves are not
        // counted.
        var states = Record(City, BuildablesModelEvent.BuildingsStateChanged);
        var barrels = Record(GameContext.Barrels, BarrelsModelEvent.BarrelsSpawned);

        Wait(SynchronizedTime.OneDayInSeconds);

        // Ordered by definition id, as several changes may fall in any order during the day. A
        // finished upgrade is reported but not completed; that takes a command from the player.
        Assert.Equal([TownHall, Sawmill, Quarry, Museum, Museum], states.Select(change => change.Buildings[0].DefId).Order());
        Assert.All(new[] { TownHall, Quarry }, defId => Assert.Equal(BuildingModel.UpgradeFinished, Building(defId).State));
        Assert.Equal((BuildingModel.ProductionFinished, 0), (Building(Sawmill).State, BakeryQueue.GetItemsWaitingCount()));
        Assert.Equal((true, GameContext.MuseumModel.MaxProductAmount), (GameContext.MuseumModel.IsFinished, GameContext.MuseumModel.ProductionAmount));
        // One barrel comes every 60 to 240 seconds, which makes 360 to 1440 in a day, yet no more
        // than two lie waiting at the end.
        Assert.InRange(barrels.Count, 86400 / 240, 86400 / 60);
        Assert.InRange(GameContext.Barrels.GetBarrels().Count, 0, 2);
    }

    [Fact]
    public void SavingAndDraggingAllocateNothing()
    {
        Start();
        PlayAtRandom(seed: 4, commands: 200);
        ISavedModel[] models = [City, GameContext.Barrels, GameContext.Decorations, GameContext.MuseumModel, GameContext.LostTreasures, GameContext.NotificationModel];
        // A megabyte is reserved up front, so that growth of the buffer does not count as an
        // allocation of the models.
        using var json = new Utf8JsonWriter(new ArrayBufferWriter<byte>(1 << 20));
        var sawmill = Building(Sawmill);
        // The writer accepts property names only inside an object.
        json.WriteStartObject();
        long allocated = 0;

        // The first run warms up compilation and caches; its figure is overwritten, so the second
        // run alone is judged.
        for (var run = 0; run < 2; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var model in models)
                model.Write(json);
            // The row changes from 32 to 33 between the runs, so the measured drag really moves
            // the sawmill.
            City.SetPosition(sawmill, 34, 32 + run, updateCollision: true);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.Equal(0, allocated);
    }

    private void AssertSameAfterRestart()
    {
        // The start works the badges out anew, as any command might have.
        GameContext.NotificationModel.Recalculate();
        var saved = JsonNode.Parse(Save())!.AsObject();
        Restart();
        var again = JsonNode.Parse(Save())!;
        // A key that vanished reads as null and so fails against its saved value.
        Assert.All(saved, key => Assert.Equal(key.Value?.ToJsonString(), again[key.Key]?.ToJsonString()));
    }

    /// <summary>
    /// Plays the given number of commands, chosen by a seeded generator. Every choice must draw
    /// from this one generator, in the same order, or a failing seed could not be replayed.
    /// </summary>
    private void PlayAtRandom(int seed, int commands)
    {
        var random = new Random(seed);
        // Yields null for an empty list of objects, which lets a move report that it has no
        // target.
        T? Any<T>(IEnumerable<T> items) => items.ToList() is { Count: > 0 } list ? list[random.Next(list.Count)] : default;
        BuildingModel? In(string state) => Any(City.Buildings.Where(building => building.State == state));
        string Slot() => GameContext.Decorations.SlotsKeys[random.Next(3)];
        BuildingModel Drag(BuildingModel building)
        {
            // Columns 32 to 44 and rows 30 to 50 include taken and unbought ground, so refused
            // placements are tried as well.
            City.SetPosition(building, random.Next(32, 45), random.Next(30, 51), updateCollision: true);
            return building;
        }

        BuildingModel? Take(int defId)
        {
            var take = new TakeNewBuildingCommand(Rules.GetDefinition<BuildingDefinition>(ObjectType.Building, defId)!);
            if (take.IsAllowed)
                take.Execute();
            return take.Building;
        }

        // A move returns null when nothing in the city suits it. Recipes exist only along with a
        // bakery, which is why the move that queues one may count on finding a queue.
        Func<BaseCommand?>[] moves =
        [
            () => Any(City.Buildings) is { } building ? Upgrade(building, forGems: random.Next(4) == 0) : null,
            () => In(BuildingModel.UpgradeFinished) is { } building ? new BuildingUpgradeCommand(building) : null,
            () => In(BuildingModel.Upgrading) is { } building ? new BuildingUpgradeSpeedUpCommand(building, 2) : null,
            () => Any(City.Buildings.Where(building => building.ProductionTime > 0)) is { } factory ? Produce(factory, Any(factory.LevelDefinition!.Production)!.Id) : null,
            () => In(BuildingModel.ProductionFinished) is { } building ? new FinishBuildingProductionCommand(building) : null,
            () => In(BuildingModel.Producing) is { } building ? new BuildingProductionSpeedUpCommand(building, 2) : null,
            () => City.GetRecipe(random.Next(1, 4)) is { } recipe ? new AddProductionToQueueCommand(Any(City.GetProductionQueues())!.BuildingInstId, recipe) : null,
            () => City.GetRecipe(random.Next(1, 4)) is { } recipe ? new UpgradeProductionRecipeCommand(recipe) : null,
            () => Any(City.GetProductionQueues()) is { } queue && Any(queue.Items) is { } item ? new CollectProductionFromQueueCommand(queue.BuildingInstId, item) : null,
            () => Any(City.GetProductionQueues()) is { } queue && Any(queue.Items) is { } item ? new SpeedupProductionQueueCommand(queue.BuildingInstId, item, 2) : null,
            () => Any(City.Buildings.Where(building => building.DefId == Bakery)) is { } bakery ? new BuyProductionQueueSlotCommand(bakery.ObjectId, Any(bakery.QueueSlots)!) : null,
            () => Any(City.Buildings.Where(building => building.IsOnGrid)) is { } building ? new MoveBuildingPlacementCommand(Drag(building)) : null,
            () => Take(random.Next(2) == 0 ? House : Bakery) is { } building ? new NewBuildingPlacementCommand(Drag(building)) : null,
            () => Any(DTOUtil.GetBuildAreaDTO()) is { } area ? new BuyBuildareaCommand(area, random.Next(2) == 0) : null,
            () => new DecorationRenovateCommand(Slot()),
            () => new DecorationConfirmRenovationCommand(Slot()),
            () => Slot() is var key ? new DecorationBuyCommand(key, Any(GameContext.Decorations.GetSlotData(key)!.Definition.Skins)!.DefId) : null,
            () => Any(GameContext.Barrels.GetBarrels()) is { } barrel ? new ClickBarrelCommand(barrel) : null,
            () => new ClaimMuseumProductionCommand(startNextCycle: true),
        ];
        // The counter rises only after a command was run, so moves without a target cost neither a
        // turn nor time. The decoration and museum moves need no target, which keeps the loop from
        // stalling.
        for (var played = 0; played < commands;)
        {
            if (Any(moves)!() is not { } command)
                continue;
            // Runs without asking IsAllowed, so refused commands count as played and must leave
            // the city intact too.
            command.Execute();
            PassSeconds(random.Next(1, 120));
            played++;
        }
    }
}
