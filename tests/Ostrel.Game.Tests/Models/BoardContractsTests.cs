/*
 * Plays the board of contracts and its cycles of chests against a server whose answers may be
 * late, repeated or incomplete. Most tests log in with StartWithBoard, push rows as the server
 * would, run the commands of the player and then look at the actions sent and the goods left. The
 * cycle and chest rules are also tried directly on objects built from small rows, without a login.
 * Contracts and Cycles read the models of the current game.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

public sealed class BoardContractsTests : WorldTest
{
    private const int Tickets = 49, Day = SynchronizedTime.OneDayInSeconds;

    /// <summary>
    /// The amount of 12.9 is a fraction on purpose of the delivery test, which expects a whole
    /// number of wood to be left.
    /// </summary>
    private const string Order = """
        {"board_contract":{"item":[{"slot_id":1,"type":"standard","requirements":[{"material_id":4,"amount":12.9}],
          "rewards":[{"type":"xp","amount":1},{"type":"material","material_id":1,"amount":50}]}]}}
        """;

    private const string FullChest = """{"board_contract_cycle":{"cycle_id":1,"prestige_points":250,"rewards":[{"type":"material","id":1,"amount":70}]}}""";

    private static BoardContractsModel Contracts => GameContext.BoardContracts;

    private static BoardContractsCycleModel Cycles => GameContext.BoardContractsCycle;

    /// <summary>
    /// A timed cycle is ready at once with the 500 of its highest chest, but with the 100 of a
    /// lower one only from its end at 2000. Below 100 it yields nothing even then. A timed chest
    /// that was collected is not ready again. A prestige cycle comes back after its cooldown:
    /// collected at 1100, it is ready at 1100 + 300 = 1400, not at 1399, and only with 500 points.
    /// </summary>
    [Theory]
    [InlineData("time", 99, 0, 1999, false, true)]
    [InlineData("time", 99, 0, 2000, false, false)]
    [InlineData("time", 100, 0, 1999, false, true)]
    [InlineData("time", 100, 0, 2000, true, false)]
    [InlineData("time", 500, 0, 1000, true, false)]
    [InlineData("time", 0, 0, 999, false, false)]
    [InlineData("time", 500, 1100, 1900, false, false)]
    [InlineData("prestige", 500, 1100, 1399, false, true)]
    [InlineData("prestige", 500, 1100, 1400, true, false)]
    [InlineData("prestige", 499, 1100, 1400, false, true)]
    public void ACycleIsReadyAtItsTopOrAtItsEnd(string type, int points, int collectedAt, int now, bool isReady, bool counts)
    {
        // The chests are listed from high to low, so the top must be found by its points and not
        // by its place in the row.
        Define(ObjectType.BoardContractCycle, $$$"""
            {"def_id":9,"type":"{{{type}}}","start_time":1000,"end_time":2000,"cooldown":300,"chests":{"chest":[{"prestige_points":500},{"prestige_points":100}]}}
            """);
        // Any collection time above zero becomes confirmed_chest 1, and zero means that nothing
        // was collected yet.
        var row = JsonView.Parse($$"""{"cycle_id":9,"prestige_points":{{points}},"confirmed_chest":{{Math.Sign(collectedAt)}},"confirmed_time":{{collectedAt}}}""");

        var cycle = BoardContractCycleFactory.CreateCycle(row!.Value, Rules)!;

        Assert.Equal((isReady, counts), (cycle.IsReadyForCollect(now), cycle.IsReadyForCurrent(now)));
    }

    [Fact]
    public void WhatTheServerSaidBeforeItHeardOfADeliveryOrAChestDoesNotBringThemBack()
    {
        StartWithBoard();
        Push(Order);
        Push(FullChest);

        // Each round ends with the same old rows, which still show the order open and the chest
        // full. The second round therefore tries to deliver and collect once more, and must
        // achieve nothing.
        for (var round = 0; round < 2; round++)
        {
            new BoardContractSendCommand(Contracts.GetContract(1)).Execute();
            new BoardContractCycleCollectCommand(Cycles.CurrentCycle).Execute();
            Push(Order);
            Push(FullChest);
        }

        // Only the actions of the board are compared, one for each command, although each command
        // ran twice. The coins agree: 50 for the order and 70 from the chest, each paid once.
        Assert.Equal(["finish_board_contract", "confirm_board_contract_chest"], Actions.Where(static action => action.Contains("board", StringComparison.Ordinal)));
        Assert.Equal((18, 120, 50), (Amount(Material.Wood), Amount(Material.Coin), Cycles.CurrentCycle!.PrestigePoints));
    }

    [Fact]
    public void AContractThatWasOnlySentAgainCanStillBeHandedIn()
    {
        StartWithBoard();
        Push(Order);
        // The contract is taken before the second push, as an open window would hold it. Handing
        // in this earlier object must still claim the contract that the model now has in the slot.
        var shown = Contracts.GetContract(1);
        Push(Order);

        new BoardContractSendCommand(shown).Execute();

        Assert.True(Contracts.GetContract(1)!.IsClaimed);
    }

    /// <summary>
    /// The contract asks for 50 tickets: with 49 the client asks the server for an update, with 50
    /// it keeps the contract. The 999 wood are asked for in both cases, so the tickets alone make
    /// the difference.
    /// </summary>
    [Theory]
    [InlineData(49, true)]
    [InlineData(50, false)]
    public void AContractThatHasLostItsEventIsGivenUpUnlessItsGoodsAreThere(int tickets, bool asks)
    {
        StartWithBoard();
        Give(Tickets, tickets);

        Push("""{"board_contract":{"item":[{"slot_id":1,"type":"standard","requirements":[{"material_id":49,"amount":50},{"material_id":4,"amount":999}]}]}}""");
        Give(Material.Wood, 1);
        Wait(61);

        Assert.Equal(asks ? 1 : 0, Actions.Count(static action => action == "board_contracts_update"));
    }

    [Fact]
    public void TheLastCycleOfTheCalendarIsActivatedOnce()
    {
        StartWithBoard();

        PassSeconds(5 * Day + 60);
        Wait(2);
        // Neither a row for the next cycle nor a late one for the cycle before may cause a second
        // activation, so the single action is counted only after both.
        Push("""{"board_contract_cycle":{"cycle_id":2}}""");
        Push("""{"board_contract_cycle":{"cycle_id":1,"prestige_points":5}}""");

        Assert.Single(Actions, "activate_board_contract_cycle");
    }

    [Fact]
    public void TheLookIntoAChestShowsWhatCanBeInItTheRarestFirst()
    {
        StartWithBoard();
        // The rows cover the borders of the two lists: a chance of 100 is guaranteed, 99 and 5 are
        // random, and the row for material 5 has no chance and appears in neither. Xp and material
        // 4 come twice, once for each list.
        var chest = new BoardContractCycleChestDefinition(JsonView.Parse("""
            {"rewards":{"reward":[
              {"object_type":"xp","chance":100,"min_xp_pct":25},{"object_type":"xp","chance":5,"min_xp_pct":1},
              {"object_type":"material","object_def_id":4,"amount":2.5,"amount_fid":11,"chance":100},{"object_type":"material","object_def_id":4,"amount":9,"chance":99},
              {"object_type":"material","object_def_id":5,"amount":1},{"object_type":"captain","object_def_id":99999,"amount":1,"chance":100},
              {"object_type":"material","object_def_id":2,"amount":3,"chance":100}]}}
            """)!.Value);
        IBoardContractCycleChestContent timed = new BoardContractDefaultCycleChestContent(chest), prestige = new BoardContractPrestigeCycleChestContent(chest);

        timed.Initialize(12345);
        prestige.Initialize(0);

        // The xp follows from the 12345 given to Initialize: 12345 × 25 / 1000 = 308.6, rounded up
        // to 309, and 12345 × 1 / 1000 = 12.3, rounded up to 13 below. The cast cuts the 2.5 of
        // material 4 to 2 for the comparison.
        Assert.Equal([(2, 3), (99999, 1), (4, 2), (0, 309)], timed.Guaranteed.Select(static reward => (reward.DefId, (int)reward.Amount)));
        Assert.Equal([(4, 9), (0, 13)], timed.Random!.Select(static reward => (reward.DefId, (int)reward.Amount)));
        // The prestige chest leaves out the captain that the timed chest shows, and keeps the
        // order of the rest.
        Assert.Equal([2, 4, 0], prestige.Guaranteed.Select(static reward => reward.DefId));
    }

    /// <summary>
    /// The supplier 9003 lies behind 9001, which lies behind 9002. If 9002 lies behind place 1, the
    /// search stops at 9002. If it lies behind 9001, the two wait for each other, and the search
    /// has to end with null instead of going round forever.
    /// </summary>
    [Theory]
    [InlineData(1, 9002)]
    [InlineData(9001, null)]
    public void TheWayToASourceThatIsNotOnTheMapBeginsAtAPlaceThatIs(int behind, int? found)
    {
        Define(ObjectType.Outpost, $"{Place(9001, behind: 9002)},{Place(9002, behind)}");
        Define(ObjectType.Supplier, Place(9003, behind: 9001));
        Define(ObjectType.MaterialLocation, """{"def_id":900,"material_def_id":49,"object_type":"supplier","location_def_id":9003}""");
        StartWithBoard();

        Assert.Empty(BoardContractsLocationsUtil.GetLocationsByOutputMaterial(Tickets));
        Assert.Equal(found, BoardContractsLocationsUtil.GetRequiredLocationToUnlockLocationByOutputMaterial(Tickets)?.DefId);

        static string Place(int id, int behind) => $$$"""{"def_id":{{{id}}},"required_locations":{"location":[{"type":"outpost","ids":"{{{behind}}}"}]}}""";
    }

    private void StartWithBoard() => Start("""{"features":{"board_contracts":1}}""");
}
