/*
 * Checks the hunt's scene by what its last frame has drawn and by where taps lead. Enter starts a
 * player in the lagoon; Drawn, Clouds and Chests then turn the quads and models of the frame back
 * into tiles through TileUnder, so that pictures can be compared with the model of the board.
 * Movement is judged by LastShipPosition and FuelAmount. Animations run on the player's clock, so
 * the waits between a tap and a check decide which phase is seen.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>The scene of the hunt. On its first map the ship starts on 10, 10, with an island on 11, 11 and a chest on 12, 10.</summary>
public sealed class LagoonStories : HuntStory
{
    /// <summary>
    /// Drawn for chests of set 4, the treasures on islands.
    /// </summary>
    private const string Mark = "EXP_Icon_Exclamation";

    /// <summary>
    /// Expects the ship next to 9, 10 and no window over the water. It empties the tank first, so
    /// the tap there can bring nothing but the hint.
    /// </summary>
    private static void AssertNoFuel(GamePlayer player, string hint)
    {
        GameContext.MaterialModel.RemoveMaterialPlayer(Oil, Hunt.FuelAmount);
        player.Wait(seconds: 8);
        player.TapOn(player.LagoonTile(9, 10));
        player.Picture("lagoon-no-oil");
        Assert.Equal(hint, player.In(UIView.TextHint).TextOf("lblText"));
    }

    /// <summary>
    /// The order counts: for a ship on 10, 10 these four stand on 9, 10, then 10, 11, then 10, 9,
    /// then 11, 10, and the expected lists follow it.
    /// </summary>
    private static readonly string[] Arrows = ["EXP_Icon_Arrow_L1", "EXP_Icon_Arrow_L2", "EXP_Icon_Arrow_R1", "EXP_Icon_Arrow_R2"];

    [Fact]
    public void AMoveDrawsARowOfCloudsBackAndTheArrowsFollow()
    {
        using var player = Enter();
        player.Picture("lagoon-before");
        IsoPoint[] row = [new(12, 9), new(12, 10), new(12, 11)];
        // Intersect keeps the order of the row, so equality means that all three tiles are under
        // clouds.
        Assert.Equal(row, row.Intersect(Clouds(player).Keys));
        Assert.Equal([new(9, 10), new(10, 11), new(10, 9), new(11, 10)], Arrows.SelectMany(arrow => Drawn(player, arrow).Keys));
        Assert.Empty(Chests(player));

        player.TapOn(player.LagoonTile(11, 10));
        player.Picture("lagoon-sailing");

        // Clouds that are being drawn back are those below full alpha. They come from a
        // dictionary, so they are sorted before the comparison.
        Assert.Equal(row, Clouds(player).Where(cloud => cloud.Value < 255).Select(cloud => cloud.Key).OrderBy(tile => tile.Y));
        // Under sail a single arrow is left, on the goal and at half alpha.
        Assert.Equal([KeyValuePair.Create(new IsoPoint(11, 10), 128)], Arrows.SelectMany(arrow => Drawn(player, arrow)));
        Assert.Empty(Drawn(player, "EXP_1"));

        player.Wait(seconds: 2);
        player.Picture("lagoon-after");

        Assert.Empty(Clouds(player).Keys.Intersect(row));
        // Of the four neighbours of 11, 10 the island on 11, 11 and the chest on 12, 10 cannot be
        // sailed to, which leaves two arrows.
        Assert.Equal([new(10, 10), new(11, 9)], Arrows.SelectMany(arrow => Drawn(player, arrow).Keys));
        Assert.Equal(2, Drawn(player, "EXP_1").Count);
        Assert.Equal([new(12, 10)], Chests(player).Select(chest => chest.Tile));

        // The one mark belongs to the island. Opening both chests must remove the mark as well as
        // the model.
        Assert.Single(Drawn(player, Mark));
        Open(player, new IsoPoint(11, 11));
        Open(player, new IsoPoint(12, 10));
        player.Wait(seconds: 1);

        Assert.Equal((0, 0), (Drawn(player, Mark).Count, Chests(player).Count));
    }

    /// <summary>
    /// Runs with the wheel untouched and turned by five notches, because the way from screen to
    /// tile has to hold at another zoom too.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void ATapInAnyCornerOfATileIsATapOnThatTile(int notches)
    {
        using var player = Enter();
        player.Wheel(player.LagoonTile(10, 10), notches);
        player.Wait(seconds: 2);

        // Takes the right, lower, left and upper corner in turn. The tiles are chosen so that each
        // is a neighbour of the one before: 10, 9, then 10, 10, then 9, 10, then 10, 10. Every tap
        // is thus one step.
        foreach (var (tile, right, down) in (ReadOnlySpan<(IsoPoint, int, int)>)[(new(10, 9), 94, 0), (new(10, 10), 0, 46), (new(9, 10), -94, 0), (new(10, 10), 0, -46)])
        {
            var (x, y) = TileMapUtils.IsoToScreenVirtual(tile.X, tile.Y, player.Lagoon.ConfigData);
            player.TapOn(player.InScene("a corner", x + right, y + down));
            player.Wait(seconds: 3);
            Assert.Equal(tile, Hunt.LastShipPosition);
        }
    }

    /// <summary>Palms, dynamite, masts and marks stand up over the tiles behind them, to which the ship could sail.</summary>
    [Fact]
    public void WhatStandsUpTakesTheClickAndAllOfAnIslandStandsForItsTreasure()
    {
        using var player = Enter();
        // Without fog, chests far from the ship can be tapped at once.
        foreach (var tile in Board)
            TileAt(tile).HasFog = false;
        // The point lies above the island's own tile, over water the ship could reach; the window
        // must open and the ship stay.
        Tap(new IsoPoint(11, 11), up: 41, right: 53);
        Assert.Equal((true, new IsoPoint(10, 10)), (player.Sees(UIView.TreasureHuntChestMessage), Hunt.LastShipPosition));
        player.Escape();
        player.SailTo(11, 4);
        Tap(new IsoPoint(12, 4), up: 55);
        Assert.True(player.Sees(UIView.TreasureHuntChestMessage));
        player.Escape();
        // Here the ship's own mast is hit, which must not send it to the tile behind.
        Tap(new IsoPoint(11, 4), up: 58, right: -8);
        Assert.Equal(new IsoPoint(11, 4), Hunt.LastShipPosition);

        // The shore tile belongs to the same island as the treasure. A tap on it opens the
        // treasure, and once that is taken the same tap brings a hint.
        var (treasure, shore) = (new IsoPoint(8, 8), new IsoPoint(7, 7));
        player.SailBeside(treasure.X, treasure.Y);
        player.TapTile(shore.X, shore.Y);
        player.In(UIView.TreasureHuntChestMessage).Press("btnOpen");
        Collect(player);
        player.TapTile(shore.X, shore.Y);
        Assert.Equal(player.Says("HUNT_TAKEN"), player.In(UIView.TextHint).TextOf("lblText"));

        void Tap(IsoPoint tile, double up, double right = 0)
        {
            // The point on the screen is right only while the view stands still, so a running move
            // or tween has to end first.
            player.WaitFor(() => player.Lagoon.IsAtRest && !player.Lagoon.IsTweening());
            player.Wait(seconds: 1);
            var (x, y) = TileMapUtils.IsoToScreenVirtual(tile.X, tile.Y, player.Lagoon.ConfigData);
            player.TapOn(player.InScene("what stands up there", x + right, y - up));
            player.Wait(seconds: 1);
        }
    }

    [Fact]
    public void TheViewFollowsTheShipAndAButtonBringsItBackFromElsewhere()
    {
        const string button = "btnCenterTreasureHunt";
        using var player = Enter(FogDay.OnScreen(1024, 768));
        // A fixed place on the screen, not a tile. Tapping it twice leads from 10, 10 over 10, 9
        // to 10, 8, which works only if the view has followed the ship by one tile in between.
        var arrow = player.LagoonTile(10, 9).Place;
        for (var step = 1; step <= 2; step++)
        {
            player.TapOn(player.At(arrow.X, arrow.Y));
            player.Wait(seconds: 3);
            player.Picture($"lagoon-followed-{step}");
        }
        Assert.Equal((new IsoPoint(10, 8), false), (Hunt.LastShipPosition, player.Sees(button)));

        player.TapOn(player.LagoonTile(10, 9));
        // Dragged while the ship is under way: the view must stay where the player has pulled it,
        // and the button to come back appears.
        player.Drag(player.At(200, 300), right: 700, down: 0);
        player.Wait(seconds: 3);
        player.Picture("lagoon-arrows-lost");
        player.Press(button);
        player.Wait(seconds: 2);

        Assert.False(player.Sees(button));
    }

    [Fact]
    public void ADoubleClickIsOneMoveATapUnderSailTheNextAndWithoutFuelThereIsNone()
    {
        using var player = Enter();
        // Leaves 2 units. The double click costs one, the move back the other, and the third tap
        // finds the tank empty.
        GameContext.MaterialModel.RemoveMaterialPlayer(Oil, Hunt.FuelAmount - 2);

        player.TapOn(player.LagoonTile(10, 9), times: 2);
        Assert.Equal((new IsoPoint(10, 9), 1), (Hunt.LastShipPosition, Hunt.FuelAmount));

        // Tapped while the ship is still sailing to 10, 9; the model already counts it as arrived,
        // so 10, 10 is a neighbour.
        player.TapOn(player.LagoonTile(10, 10));
        player.Wait(seconds: 2);
        player.TapOn(player.LagoonTile(9, 10));
        player.Picture("lagoon-no-fuel");
        Assert.Equal((new IsoPoint(10, 10), 0, player.Says("SPXP002")), (Hunt.LastShipPosition, Hunt.FuelAmount, player.In(UIView.TextHint).TextOf("lblText")));

        // The hint sends nobody to a shop that has none, either.
        Slot(player, 1).Press("btnFree");
        // With both oil slots used the hint has to name the time until the next oil: 4 hours less
        // the seconds since, shown as 3h 59m.
        Slot(player, 2).Press("btnBuy");
        player.WaitForServer();
        player.Escape();
        AssertNoFuel(player, player.Says("HUNT_OIL_LATER", "3h 59m"));
        // Without items in the shop there is no time to name, so another text is expected.
        GameContext.TreasureHuntShop.ClearItems();
        AssertNoFuel(player, player.Says("HUNT_NO_OIL"));
    }

    [Fact]
    public void ADoubleClickOnADialogDoesNotReachTheWaterUnderIt()
    {
        using var player = Enter();
        player.TapTile(11, 11);
        var close = player.In(UIView.TreasureHuntChestMessage).Control("btnClose");
        var (water, under) = (TileMapUtils.IsoToScreenVirtual(10, 9, player.Lagoon.ConfigData), player.Lagoon.GetIsoPosition(close.Place.X, close.Place.Y));
        // Moves the camera by the distance between tile 10, 9 and the scene point under the close
        // button, so that reachable water lies exactly beneath it. The button's place on the
        // screen stays the same.
        player.Lagoon.SetCameraToPosition(player.Lagoon.CameraX + water.X - under.X, player.Lagoon.CameraY + water.Y - under.Y, 0);
        var (fuel, place) = (Hunt.FuelAmount, player.At(close.Place.X, close.Place.Y));

        // The first tap closes the window and the second falls on the bare water, where it must
        // not cost fuel.
        player.TapOn(place, times: 2);
        Assert.Equal((false, fuel), (player.Sees(UIView.TreasureHuntChestMessage), Hunt.FuelAmount));

        player.Wait(seconds: 1);
        // The counter-check: a later tap on the same place does sail, so the water really was
        // there.
        player.TapOn(place);
        Assert.Equal(new IsoPoint(10, 9), Hunt.LastShipPosition);
    }

    [Fact]
    public void TheCloudsCloseOverOneMapAndOpenOverTheNext()
    {
        using var player = Enter();
        var fuel = Hunt.FuelAmount;

        // Changes the map directly, without the quests and their window.
        new TreasureHuntLoadNextStage(GameContext.TreasureHuntStages.Current!).Execute();
        player.TapOn(player.LagoonTile(11, 10));
        player.Picture("lagoon-closing");
        Assert.Equal(fuel, Hunt.FuelAmount);
        // Half closed: the ship's tile, free of clouds while playing, has one of middling alpha
        // again. The tap during this time has cost nothing.
        Assert.InRange(Clouds(player)[Hunt.LastShipPosition], 50, 150);

        // Both conditions are needed, because the new map must also have reached Playing before
        // the opening of the clouds can be timed.
        player.WaitFor(() => Hunt.CurrentMapDefId == 2 && player.Lagoon.State == TreasureHuntState.Playing);
        player.Wait(seconds: 0.3);
        player.Picture("lagoon-opening");
        Assert.InRange(Clouds(player)[Hunt.LastShipPosition], 100, 220);

        player.Wait(seconds: 1);
        player.Picture("lagoon-second");
        Assert.DoesNotContain(Hunt.LastShipPosition, Clouds(player).Keys);
    }

    [Fact]
    public void AMapThatCannotBeLoadedStaysUnderCloudsUntilThePlayerComesAgain()
    {
        const string atlas = "atlas/treasure_hunt_2.xml";
        using var player = Enter();
        player.Tolerate("treasure_hunt_2");
        player.Tolerate("00000000");
        // Kept so that the entry can be put back below.
        var (hash, crc) = (GameContext.Filelist.GetHash(atlas), GameContext.Filelist.GetCRC32(atlas));
        // Spoils the entry of the second map's atlas, so that loading it ends in Failed.
        GameContext.Filelist.Replace(atlas, new string('0', 32) + ".xml", 0);

        new TreasureHuntLoadNextStage(GameContext.TreasureHuntStages.Current!).Execute();
        player.WaitFor(() => player.Lagoon.State == TreasureHuntState.Failed, seconds: 600);
        var (fuel, (x, y)) = (Hunt.FuelAmount, Hunt.LastShipPosition);
        player.TapOn(player.LagoonTile(x + 1, y));

        Assert.Equal(fuel, Hunt.FuelAmount);
        // The second map's pictures are missing, so the clouds still drawn come from the atlas of
        // map 1 and have to be asked for by that number.
        Assert.Equal(255, Clouds(player, map: 1)[new IsoPoint(10, 10)]);

        GameContext.Filelist.Replace(atlas, hash, crc);
        // The repaired entry is tried when the player leaves and comes again; sailing one tile
        // proves that the map is then playable.
        player.Press("btnHomeTreasureHunt");
        player.Wait(minutes: 3);
        player.EnterLagoon();
        player.SailTo(x + 1, y);
    }

    [Fact]
    public void AFirstMapThatCannotBeLoadedTakesNoOilAndLetsThePlayerComeAgain()
    {
        const string atlas = "atlas/treasure_hunt_1.xml";
        using var player = Play(City.AtLevel(12).OnDay(18, hour: 23.9).Tolerating("treasure_hunt_1").Tolerating("00000000"));
        var (hash, crc) = (GameContext.Filelist.GetHash(atlas), GameContext.Filelist.GetCRC32(atlas));
        // Spoiled at 23:54, before the hunt opens, so that the atlas has not been loaded yet.
        // After 6.2 hours it is 6:06 and the hunt is open.
        GameContext.Filelist.Replace(atlas, new string('0', 32) + ".xml", 0);
        player.Wait(hours: 6.2);
        var (fuel, (x, y)) = (Hunt.FuelAmount, Hunt.LastShipPosition);

        player.Press("btnTreasureHunt");
        player.WaitFor(() => player.Lagoon.State == TreasureHuntState.Failed, seconds: 600);
        player.TapOn(player.LagoonTile(x - 1, y));
        player.Picture("lagoon-not-loaded");
        // The tap on the neighbouring tile must cost nothing as long as the map is not there.
        Assert.Equal(fuel, Hunt.FuelAmount);

        GameContext.Filelist.Replace(atlas, hash, crc);
        player.Press("btnHomeTreasureHunt");
        player.Wait(minutes: 3);
        player.EnterLagoon();
        player.SailTo(x - 1, y);
    }

    [Fact]
    public void EveryIslandAndEveryKindOfChestHasItsOwnLook()
    {
        using var player = Enter(FogDay.OnScreen(1920, 1080));
        foreach (var map in (int[])[1, 2])
        {
            // Set again for each map. Fog would hide chests, and tiles outside the view would not
            // be drawn, so the counts below need both this and the camera's place on the large
            // screen.
            player.Lagoon.ConfigData.FogEnabled = false;
            player.Lagoon.SetCameraToPosition(1050, 550, 1);
            player.Wait(seconds: 2);
            player.Picture($"lagoon-map-{map}");
            var tiles = Board.Select(TileAt).ToList();

            // The texture name stands on both sides so that a failure tells which island is meant.
            foreach (var islands in tiles.Where(tile => tile.IsObstacle).GroupBy(tile => tile.LandProps!.Texture!))
                Assert.Equal((islands.Key, islands.Count()), (islands.Key, Drawn(player, islands.Key).Count));
            var kinds = tiles.Select(tile => tile.ChestsetProps?.ChestsetDefId).ToList();
            // Chests are grouped by mesh. If two kinds shared one, there would be fewer than three
            // groups and the comparison would fail.
            var models = Chests(player).GroupBy(chest => chest.Mesh).Select(same => (TileAt(same.First().Tile).ChestsetProps!.ChestsetDefId, same.Count()));
            Assert.Equal(Enumerable.Range(1, 3).Select(kind => (kind, kinds.Count(other => other == kind))), models.Order());
            // Kinds 4 to 6 are told by flat pictures instead of models; kind 5 has two, and each
            // must appear once per chest.
            foreach (var (kind, picture) in (ReadOnlySpan<(int, string)>)[(4, Mark), (5, "hunt_rocks"), (5, "EXP_Icon_Dynamite"), (6, "hunt_raft")])
                Assert.Equal((picture, kinds.Count(other => other == kind)), (picture, Drawn(player, picture).Count));

            new TreasureHuntLoadNextStage(GameContext.TreasureHuntStages.Current!).Execute();
            player.Wait(seconds: 4);
        }
    }

    /// <summary>
    /// The caller owns the player and has to dispose it.
    /// </summary>
    private static GamePlayer Enter(City? city = null)
    {
        var player = Play(city ?? FogDay);
        player.EnterLagoon();
        return player;
    }

    /// <summary>
    /// Joins the three looks of clouds. A tile with two clouds would be a duplicate key and throw,
    /// so this also checks that there is one at most.
    /// </summary>
    private static Dictionary<IsoPoint, int> Clouds(GamePlayer player, int map = 0) =>
        Enumerable.Range(1, 3).SelectMany(look => Drawn(player, $"EXP_Cloud_{look}", map)).ToDictionary();

    /// <summary>The tiles on which the last frame has drawn that picture, with its alpha from 0 to 255.</summary>
    private static Dictionary<IsoPoint, int> Drawn(GamePlayer player, string picture, int map = 0)
    {
        // Map 0 stands for the current map; another number is needed when the frame still shows
        // the pictures of a different one.
        var texture = GTextureManager.GetTexture(TreasureHuntLayers.AtlasName(map == 0 ? Hunt.CurrentMapDefId : map, picture))!;
        // The mean of the corners is the middle of the quad, which tells its tile. Two quads of
        // one picture on the same tile make ToDictionary throw.
        return player.Drawn(texture).ToDictionary(
            quad => TileUnder(player, player.Lagoon.GetIsoPosition(quad.Average(corner => corner.X), quad.Average(corner => corner.Y))),
            quad => (int)(quad[0].Rgba >> 24));
    }

    /// <summary>The models of the last frame, but for the ship.</summary>
    private static List<(IsoPoint Tile, IMesh Mesh)> Chests(GamePlayer player)
    {
        // Models have their height pointing up and the scene down, hence the minus sign and the
        // factor. Other passes are left out so that a chest counts once, and the model on the
        // ship's tile is taken for the ship.
        var frame = player.Graphics.Frame;
        return
        [
            .. from command in frame.Commands.ToArray()
               where command.Kind == DrawKind.Model
               let model = frame.ModelOf(command)
               let tile = TileUnder(player, new GPoint(model.State.World.M41, -model.State.World.M42 * CityScreen.CompensationFactor))
               where model.State.Pass == ModelPass.Normal && tile != Hunt.LastShipPosition
               select (tile, model.Mesh),
        ];
    }

    private static IsoPoint TileUnder(GamePlayer player, GPoint point)
    {
        // Twenty tiles further down none has a number below 0, which would be cut the wrong way.
        var (x, y) = TileMapUtils.ScreenToIsoVirtual(point.X - 100, point.Y + 2000, player.Lagoon.ConfigData);
        // Takes the twenty tiles off again. A point at -0.4 becomes 19.6, is cut to 19 and gives
        // -1; cut directly it would have become 0, a tile on the board.
        return new IsoPoint(x - 20, y - 20);
    }
}
