/*
 * Checks how outposts lift fog, set their crew goal and open a treasure, by playing them through
 * the real game model. A test first defines its places and saved rows, then calls Start, and reads
 * the result through Outpost, Treasure and Cleared, which look the models up anew at each use and
 * so stay valid after a Restart. DefineTreasureIsland supplies the pair most tests share: outpost
 * 900, which clears two squares and opens treasure 900.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

public sealed class OutpostTests : SeaTest
{
    private static OutpostModel Outpost => Outposts.GetOutpost(900)!;

    private static ShiptreasureModel? Treasure => Outposts.GetShiptreasure(900);

    /// <summary>
    /// Sorted, so that tests can compare it with a fixed list; squares whose key does not end in
    /// "_0" are left out even when they are unlocked.
    /// </summary>
    private static IEnumerable<string> Cleared => Outposts.GetFog().Where(square => square.IsUnlocked && square.Key.EndsWith("_0")).Select(square => square.Key).Order();

    /// <summary>
    /// With a key read as column_row, x is 256 * column - 128 and y is 256 * row - 256, plus 128 in
    /// odd columns. So "1_3" gives 256 - 128 = 128 and 768 - 256 + 128 = 640.
    /// </summary>
    [Theory]
    [InlineData("-4_-1", -1152, -512, 0)]
    [InlineData("-3_-1", -896, -384, 19)]
    [InlineData("1_3", 128, 640, 175)]
    [InlineData("14_12", 3456, 2816, 512)]
    public void TheFogIsAStaggeredGrid(string key, int x, int y, int order)
    {
        Start();

        var square = Outposts.GetFog().Single(square => square.Key == key);
        Assert.Equal((x, y, order, 270), (square.IsoX, square.IsoY, square.OrderId, Outposts.GetFog().Count));
    }

    /// <summary>
    /// A saved required_crew of 40 wins over the computed 20, but a static outpost keeps its
    /// defined crew of 7 whatever was saved.
    /// </summary>
    [Theory]
    [InlineData("generated", 0, 20)] // 150 % of 12 sailors, up to the next 5
    [InlineData("generated", 40, 40)]
    [InlineData("static", 40, 7)]
    public void GoalAndExperienceAreThoseOfTheLevelOfTheFirstShip(string type, int saved, int goal)
    {
        Define(ObjectType.Outpost, $$"""{"def_id":900,"type":"{{type}}","crew":7,"difficulty":150,"round":5,"xp_pct":100}""");
        Have("outpost", $$"""{"def_id":900,"crew":1,"required_crew":{{saved}},"player_level":10}""");
        // The player is now at level 30 while the saved row says 10. The crew median of 12 belongs
        // to level 10, so a goal of 20 shows that the saved level counts.
        Start("""{"level":30}""");
        Restart();

        Assert.Equal((goal, 180), (Outpost.GoalProgress, Outpost.GetXp()));
    }

    [Fact]
    public void AMannedOutpostLiftsItsFogAndShowsItsTreasureUntilItsTimeIsOver()
    {
        var end = Now + 600;
        DefineTreasureIsland($$""" ,"end_time":{{end}} """);
        Start();
        // The fraction of 5.7 sailors is dropped, and the 5 that arrive just meet the crew of 5
        // that DefinePlace sets. The treasure still stays null until the outpost is confirmed.
        Sail(ship => new OutpostSendShipCommand(ship, Outpost, 5.7));
        Assert.Equal((5, true, null), (Outpost.Progress, Outpost.GetConfirmationPending(Now), Treasure));

        new OutpostConfirmCommand(Outpost).Execute();
        Assert.Equal((45, 5, null), (GameContext.PlayerModel.Xp, Treasure!.Sailors, Treasure.ChestRewardProvider.Rewards));
        // The rewards come from the server, so they are still null after a restart; once pushed,
        // they must survive the next one.
        Restart();
        Assert.Null(Treasure.ChestRewardProvider.Rewards);
        Push("""{"treasure":{"item":[{"def_id":900,"rewards":[{"type":"material","id":5,"amount":70}]}]}}""");
        Restart();
        Assert.Equal(["2_0", "3_0"], Cleared);
        Assert.Equal(("material 5: 70", "4_REWARDS"), (Text(Treasure.ChestRewardProvider.Rewards!), Treasure.ChestRewardProvider.SpineUIState));

        // Listening begins after the last restart before the wait, on the model that will hide the
        // outpost. One event must carry both squares.
        var hidden = Record(Outposts, OutpostsModelEvent.HiddedOutposts);
        Wait(end - Now);
        Assert.Equal(2, Assert.Single(hidden).Fog.Count);
        Assert.Equal((true, true, true), (Outpost.IsHidden, Treasure.IsHidden, Treasure.Done));
        // The outpost is still done in the save, yet loading it after its end must not lift the
        // fog again.
        Restart();
        Assert.Empty(Cleared);
    }

    [Fact]
    public void ACloudThatTwoOutpostsHaveLiftedStaysAwayWhenOneOfThemLeaves()
    {
        var end = Now + 600;
        DefineTreasureIsland($$""" ,"end_time":{{end}} """);
        // Outpost 901 shares square 3_0 with outpost 900 but has no end time, so after the wait it
        // alone holds that square open.
        DefinePlace("outpost", 901, """ "unlocked_fog":"3_0" """);
        Have("outpost", """{"def_id":900,"done":1},{"def_id":901,"done":1}""");
        Start();
        Assert.Equal(["2_0", "3_0"], Cleared);

        Wait(end - Now);

        Assert.Equal(["3_0"], Cleared);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTreasureOfAnOutpostThatBeginsAnewStaysOnlyForAShipThatWentForIt(bool sailed)
    {
        DefineTreasureIsland();
        Have("outpost", """{"def_id":900,"done":1}""");
        Have("treasure", """{"def_id":900,"rewards":[{"type":"material","id":5,"amount":70}]}""");
        Start();
        if (sailed)
            new SendShiptreasureCommand(GameContext.VesselsModel.GetShip(1)!, Treasure!, 0).Execute();
        var saved = JsonNode.Parse(Save())!;
        // Sets the outpost back to not done in the save while the treasure row and the ship's
        // voyage stay, then loads that state into a fresh game.
        saved["outpost"]!["item"]![0]!["done"] = 0;
        GameContext.Dispose();

        Start(saved.ToJsonString());

        // With a ship under way the treasure is kept but hidden, so the ship still has a location;
        // without one it is gone, and both sides of the next comparison are null.
        Assert.Equal(sailed ? true : null, Treasure?.IsHidden);
        Assert.Equal(Treasure, GameContext.VesselsModel.GetShip(1)!.MapLocation);
    }

    /// <summary>
    /// The text is put straight behind the last key, so a caller's addition must begin with a
    /// comma.
    /// </summary>
    private void DefineTreasureIsland(string more = "")
    {
        DefinePlace("outpost", 900, $$""" "xp":40,"travel_time":40,"unlocked_fog":"2_0,3_0","unlocked_locations":{"location":[{"type":"treasure","ids":"900"}]}{{more}} """);
        DefinePlace("treasure", 900, """ "outpost_id":900,"travel_time":40,"ui_chest_def_id":4 """);
    }
}
