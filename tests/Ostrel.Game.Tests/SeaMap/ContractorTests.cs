/*
 * Follows plain, global and endless contractors from the size of their goal to the payment of
 * their rewards. A test first writes definitions and saved records, then calls Start, since goals
 * depend on the player's level and on what was saved. It brings in progress directly, by a server
 * push or by sailing a ship, and executes a confirm command. Restart is put between the steps to
 * show that goals, draws and progress survive a reload. The checks then read the models, the stock
 * and the queued tasks.
 */
namespace Ostrel.Game.Tests;

public sealed class ContractorTests : SeaTest
{
    /// <summary>
    /// This and the two properties below look the contractor up on each use, so that a check after
    /// Restart reads the model as it is then and not one kept from before.
    /// </summary>
    private static ContractorModel Contractor => Contractors.GetContractor(900)!;

    private static GlobalContractorModel Global => GameContext.GlobalContractorsModel.GetContractor(12)!;

    private static EndlessContractorModel Endless => (EndlessContractorModel)Find("endless_contractor", 900)!;

    /// <summary>
    /// The sailor row counts crews and not tons: 30 % of a median crew of 13 are 4, times 4 is 16,
    /// up to the next 25. A fixed amount takes the place of the share and is still rounded, 510 to
    /// 525. A static contract without an amount stays at 0, and for level 77 the goal becomes
    /// int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData("static", "material", 0, 10, 0)]
    [InlineData("generated", "material", 0, 10, 100)] // 30 % of 65 tons are 20, times 4, up to the next 25
    [InlineData("generated", "sailor", 0, 10, 25)]
    [InlineData("generated", "material", 510, 10, 525)]
    [InlineData("generated", "material", 0, 77, int.MaxValue)]
    public void AContractIsSizedForTheLevelAtWhichItBegan(string type, string objective, int amount, int level, int goal)
    {
        Define(ObjectType.Contractor, $$$"""
            {"def_id":900,"type":"{{{type}}}","quest_count":1,"quests":{"quest":[{"objective_type_id":"{{{objective}}}","amount":{{{amount}}},"difficulty":30,"bonus":4,"round":25}]}}
            """);
        Have("contractor", $$"""{"def_id":900,"quest_id":1,"player_level":{{level}}}""");
        // The player is at level 30 by now, but the level stored with the contract is the one that
        // counts.
        Start("""{"level":30}""");

        Assert.Equal(goal, Contractor.GoalProgress);
    }

    [Fact]
    public void AChainPaysEachContractThenItsEndAndKeepsItsChestUntilItIsOpened()
    {
        const string Contract = """
            {"objective_type_id":"material","objective_def_id":4,"difficulty":30,"bonus":1,"rewards":{"reward":[
              {"type":"material","id":1,"bonus":7,"round":25},{"type":"xp","xp_pct":150},{"type":"material","id":2,"amount":3}]}}
            """;
        // The last final reward ends at level 9 and the player is at 10, so its 50 gems must not
        // show up in the sums below. A max_level of -1 sets no limit.
        Define(ObjectType.Contractor, $$$"""
            {"def_id":900,"type":"generated","quest_count":2,"quests":{"quest":[{{{Contract}}},{{{Contract}}}]},
             "unlocked_locations":{"location":[{"type":"dealer","ids":"900"}]},"final_rewards":{"final_reward":[
               {"type":"chest","id":21,"max_level":-1},{"type":"ship","id":2,"amount":3,"max_level":-1},{"type":"material","id":2,"amount":50,"max_level":9}]}}
            """);
        DefinePlace("dealer", 900, """ "contractor_id":900 """);
        Start();
        // What the chest holds comes from the server; the definition names just the chest.
        Push("""{"contractor":{"item":[{"def_id":900,"final_reward":[{"type":"material","id":5,"amount":70}]}]}}""");
        // The goal is 30 % of 65 tons, which is 20, times a bonus of 1. The same 20 sets the
        // coins: times 7 is 140, up to the next 25 is 150.
        Contractors.UpdateContract(900, 20);
        Restart();
        Assert.True(Contractor.GetConfirmationPending(Now));

        new ConfirmContractCommand(Contractor).Execute();
        Assert.Equal([new("material", 1, 150), new("xp", 0, 258), new("material", 2, 3)], Queued<ConfirmContractTask>().Rewards);
        Assert.Equal((2, 0, false, null), (Contractor.ContractId, Contractor.Progress, Contractor.IsChestReward, Find("dealer", 900)));

        // The second contract has no progress yet, so this confirmation must pay nothing, leave
        // the contract number at 2 and give a warning.
        new ConfirmContractCommand(Contractor).Execute();
        Assert.Equal((2, 150, "There is nothing to claim at contractor 900."), (Contractor.ContractId, Amount(Material.Coin), Warnings[^1]));
        Contractors.UpdateContract(900, Contractor.GoalProgress);
        new ConfirmContractCommand(Contractor).Execute();
        // Both contracts have paid now: 2 times 150 coins, 2 times 258 xp, and 3 gems each on top
        // of the 20 at the start. The contract number stays at 2 after the end of the chain, so
        // IsChestReward is what tells the end apart.
        Assert.Equal((2, true, 300, 26, 516), (Contractor.ContractId, Contractor.IsChestReward, Amount(Material.Coin), Amount(Material.Gem), GameContext.PlayerModel.Xp));
        // The ship reward has an amount of 3 but adds one ship of definition 2 to the ship the
        // player had.
        Assert.Equal([1, 2], GameContext.VesselsModel.GetShips().Select(ship => ship.DefId).Order());
        Assert.NotNull(Find("dealer", 900));
        var chest = Contractor.ChestRewardProvider;
        // The stone is still 0 here: ending the chain only offers the chest, and the command below
        // pays it out.
        Assert.Equal(("chest_2", "material 5: 70", 0), (chest.UiTexture, Text(chest.Rewards!), Amount(Material.Stone)));
        new CollectChestRewardCommand(chest.Rewards!).Execute();
        Assert.Equal(70, Amount(Material.Stone));
    }

    [Fact]
    public void AContractorWhoIsOutOfReachIsNotSizedForGood()
    {
        const string Quests = """ "type":"generated","quest_count":1,"quests":{"quest":[{"objective_type_id":"material","difficulty":100,"bonus":1}]} """;
        Define(ObjectType.Contractor, $$"""{"def_id":900,"req_level":12,{{Quests}}},{"def_id":901,{{Quests}}}""");
        Start();

        RiseTo(11);
        Restart();

        // With a difficulty of 100 and a bonus of 1 the goal equals the median load: 65 at level
        // 10, 70 at 11 and 80 at 12. Contractor 901 was open from the start and keeps its 65.
        // Contractor 900 needs level 12, so its goal goes on rising until then.
        Assert.Equal((70, 65), (Contractor.GoalProgress, Contractors.GetContractor(901)!.GoalProgress));
        RiseTo(12);
        Assert.Equal((80, 65), (Contractor.GoalProgress, Contractors.GetContractor(901)!.GoalProgress));
    }

    [Fact]
    public void AGlobalContractorDrawsTheSameObjectivesWhateverLiesBetween()
    {
        DefineGlobal();
        Start();
        var drawn = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            // The coins follow the figure before offset and rounding. 406 / 3 is 135.3, times the
            // offset 2 is 270.7, up to the next 10 is 280. For the other objective 933 / 3 is 311,
            // times 1.5 is 466.5, up to 467.
            drawn.Add($"{Global.ObjectiveGoalProgress} of {Global.ObjectiveDefId} for {Text(Global.Rewards)}");
            // Upsets the shared generator on purpose: a draw that depended on its state would
            // differ after the reload.
            PseudoRandom.NextInt();
            Restart();
            Global.UpdateProgress(Global.ObjectiveGoalProgress);
            new ConfirmGlobalContractorObjectiveCommand(Global).Execute();
        }

        // The fourth draw hits wood again, and gives way to its neighbour.
        Assert.Equal(
            [
                "280 of 4 for material 1: 406, xp 0: 258", "467 of 5 for material 1: 933, xp 0: 200",
                "270 of 4 for material 1: 392, xp 0: 302", "319 of 5 for material 1: 637, xp 0: 281",
            ],
            drawn);
        Assert.Equal(["confirm_global_contractor_quest", "update_global_contractor_level"], Actions.Where(action => action.Contains("global")));
        Assert.Equal(("1359445097", 4), (Queued<ConfirmGlobalContractorObjectiveTask>().Seed, Queued<ConfirmGlobalContractorObjectiveTask>().ObjectiveId));
        // Four confirmed objectives with a progress_koef of 3 make a milestone progress of 12,
        // still short of the first milestone at 20.
        Assert.Equal((406 + 933 + 392 + 637, 12, 4), (Amount(Material.Coin), Global.MilestoneProgress, GameContext.GlobalContractorsModel.GetObjectivesCount()));
    }

    [Fact]
    public void TheLastMilestonePaysAGemForEachObjectiveAndEndsTheContractor()
    {
        DefineGlobal();
        DefinePlace("dealer", 900, """ "global_contractor_id":12 """);
        Start();
        Global.UpdateProgress(Global.ObjectiveGoalProgress);
        new ConfirmGlobalContractorObjectiveCommand(Global).Execute();
        Assert.False(Global.MilestoneConfirmationPending);
        // The second item has a lower progress for the same contractor. It must not take back the
        // 50, which is needed to reach both milestones, at 20 and at 50.
        Push("""{"global_contracts":{"item":[{"def_id":12,"progress":50},{"def_id":12,"progress":4}]}}""");

        foreach (var expected in new[] { "material 1: 180", "material 2: 1, material 1: 406" })
        {
            Restart();
            Assert.True(Global.GetConfirmationPending(Now));
            // Untaken is read before the rewards are generated. The two must agree, so looking at
            // what is left must not use up or change the draw.
            var leftovers = Text(Global.Untaken);
            var rewards = Global.GenerateMilestoneRewards($"{Pid}", 10, 1720);
            Assert.Equal(expected, leftovers);
            new ConfirmGlobalContractorMilestoneCommand(Global, 10, rewards).Execute();
            Assert.Equal(expected, Text(rewards));
        }

        // One objective was confirmed, so the last milestone adds one gem to the 20 at the start.
        // The dealer exists from here on because the contractor is done.
        Assert.Equal((21, 2, false), (Amount(Material.Gem), Queued<ConfirmGlobalContractorMilestoneTask>().MilestoneDefId, Find("dealer", 900) is null));
        Restart();
        Assert.Equal((true, true, 2), (Global.Done, Global.IsHidden, Global.TotalObjectives));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(300)]
    public void AnEndlessContractorGoesOnWhenAllSlotsAreFull(int rest)
    {
        const string Objective = """
            {"endless_contractor":{"item":[{"def_id":900,"current_objective_id":1,"objectives":[{"inst_id":1,"requirements":{"requirement":[
              {"slot_id":1,"requirement_amount":20,"requirement_object_def_id":4,"requirement_type":"material","sailors":4},
              {"slot_id":2,"requirement_amount":3,"requirement_type":"sailor","sailors":2}]},
              "rewards":{"reward":[{"type":"ship","def_id":2,"amount":2},{"type":"material","def_id":1,"amount":90}]}}]}]}}
            """;
        DefinePlace("endless_contractor", 900, $$""" "travel_time":40,"refresh_time":{{rest}} """);
        Start();
        // Before the server has sent an objective, the crew is a stand-by figure of 100.
        Assert.Equal((false, 100), (Endless.ContractDataReady, Endless.Sailors));
        Push(Objective);
        // Slot 2 asks for the smaller crew, 2 against 4, and the contractor shows the crew and
        // type of that slot.
        Assert.Equal((2, ObjectType.Sailor), (Endless.Sailors, Endless.ObjectiveType));

        Sail(ship => new EndlessContractorSendShipCommand(ship, Endless, Endless.GetRequirement(1, 1)!, 20, 4));
        Restart();
        Assert.Equal([2, 1], Endless.GetCurrentObjective()!.GetRequirements().Select(slot => slot.SlotId));
        Assert.False(Endless.GetConfirmationPending(Now));
        Sail(ship => new EndlessContractorSendShipCommand(ship, Endless, Endless.GetRequirement(1, 2)!, 20, 3));
        Assert.Equal((true, 10), (Endless.GetConfirmationPending(Now), Amount(Material.Wood)));

        new ConfirmEndlessContractCommand(Endless, 1).Execute();
        Restart();
        // Here the ship reward's amount is a count: 2 new ships and the first one make 3. With a
        // refresh_time of 0 there is no rest at all.
        Assert.Equal((rest > 0, 90, 3), (Endless.IsRefreshing, Amount(Material.Coin), GameContext.VesselsModel.GetShips().Count));
        Wait(rest);
        // The next objective has a number but no data yet, and the contractor is not done: it
        // waits for the server again.
        Assert.Equal((2, false, false), (Endless.CurrentObjectiveId, Endless.ContractDataReady, Endless.Done));
    }

    private void DefineGlobal()
    {
        // A chance of 1000 against 50 for the others makes coins all but certain to be among the
        // two rewards of an objective.
        const string Coins = """{"object_type":"material","object_def_id":1,"chance":1000,"bonus":3}""";
        const string Milestone = $$$""" "koef_min":1,"koef_max":2,"rewards_count":1,"progress_koef":3,"rewards":{"reward":[{{{Coins}}}]} """;
        Define(ObjectType.GlobalContractor, $$$"""
            {"def_id":12,"objective_reward_count":2,"unlocked_locations":{"location":[{"type":"dealer","ids":"900"}]},"objectives":{"objective":[
              {"id":1,"object_type":"material","object_def_id":4,"koef_min":1,"koef_max":2,"material_offset":2,"round":10},
              {"id":2,"object_type":"material","object_def_id":5,"koef_min":1,"koef_max":3,"material_offset":1.5}]},
             "rewards":{"reward":[{{{Coins}}},{"object_type":"xp","chance":50,"min_xp_pct":100,"max_xp_pct":200},{"object_type":"material","object_def_id":4,"chance":50,"bonus":1}]},
             "milestones":{"milestone":[{"id":1,"amount":20,{{{Milestone}}}},{"id":2,"amount":50,{{{Milestone}}}}]}}
            """);
    }
}
