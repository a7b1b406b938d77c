/*
 * Checks ship records: levels and prices, figures reckoned from a shared record, and the one-line
 * texts that describe moving parts. A ship has its figures in one list of levels, in two separate
 * tracks for capacity and sailors, or in a ship_stats_calculation record that it names by id. The
 * last way needs a database, since that record leads on to formulas and to costs of events. The
 * kind passed to GetPrice has to suit the way the ship is built, or there is no price.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class ShipDefinitionTests
{
    [Fact]
    public void ShipsHaveEitherPlainLevelsOrTwoTracks()
    {
        var plain = Records.Read<ShipDefinition>("""{"bounds_max": "1,2,3", "texture": "sloop", "texture_mini": "", "levels": {"level": [{"id": 1, "capacity": 20, "sailors": 5}, {"id": 2, "capacity": 24, "gem_price": 7}]}}""");
        // An empty texture_mini counts as missing, and the name is made from texture with an
        // ending. The second ship below has no texture either, so its ModelNameMap is null.
        Assert.Equal((2, false, "sloop_MINI", "sloop_SHOP"), (plain.TotalLevels, plain.TokenUpgrade, plain.ModelNameMap, plain.TextureShop));
        Assert.Equal((24, 7), (plain.GetCapacity(2, 1, new Player()), plain.GetPrice(2, ShipLevelDefinition.Both, 1, new Player())!.GemPrice));
        // A ship with plain levels is upgraded as a whole, so asking for one track finds nothing.
        Assert.Null(plain.GetPrice(2, ShipLevelDefinition.CapacityKind, 1, new Player()));

        var tracks = Records.Read<ShipDefinition>("""
            {"bounds_max": "1,2,3", "capacity_levels": {"level": [{"id": 1, "capacity": 20}, {"id": 2, "capacity": 30}, {"id": 3, "capacity": 40, "gem_price": 9}]}, "sailors_levels": {"level": [{"id": 1, "sailors": 5}, {"id": 2, "sailors": 6}]}}
            """);
        Assert.Equal((3, true, null), (tracks.TotalLevels, tracks.TokenUpgrade, tracks.ModelNameMap));
        // The longer track sets the total of 3 levels. The sailors track ends at 2, so its level 3
        // answers 0 sailors and, below, no price.
        Assert.Equal((40, 0, 9), (tracks.GetCapacity(3, 1, new Player()), tracks.GetSailors(3, 1, new Player()), tracks.GetPrice(3, ShipLevelDefinition.CapacityKind, 1, new Player())!.GemPrice));
        Assert.Null(tracks.GetPrice(3, ShipLevelDefinition.SailorsKind, 1, new Player()));
    }

    [Fact]
    public void FiguresOfManyShipsFollowOneRecord()
    {
        var database = Records.Database(
            ("equation", """
                {"def_id": 1, "type": "linear", "variables": {"variable": [{"name": "a", "value": 1}, {"name": "y_offset", "value": 0.4}]}},
                {"def_id": 2, "type": "linear", "variables": {"variable": [{"name": "y_offset", "value": 12.2}]}}
                """),
            ("event", """{"def_id": 4, "contractors": "", "upgradeables": "", "dealers": "", "outposts": "", "treasures": "", "global_contractors": "", "crossroads": "", "suppliers": "", "endless_contractors": "", "ship_costs": {"cost": [{"from_level": 1, "to_level": -1, "material_id": 49, "material_amount_fid": 2, "material_amount_coef": 10, "round": 5}]}}"""),
            ("ship_stats_calculation", """
                {"def_id": 1, "min_level": 10, "max_level": 50, "levels": {"level": [{"id": 1, "capacity_fid": 1, "capacity_round": 5, "sailors_fid": 2, "sailors_round": 5, "sailors_offset": 1, "xp_coef": 3,
                 "costs": {"cost": [{"calculation_type": "as_defined_here", "material_id": 1, "amount": 250}, {"calculation_type": "event_ship_cost"}, {"calculation_type": "later"}]}}]}}
                """),
            ("ship", """{"def_id": 1, "bounds_max": "1,1,1", "stats_calculation_id": 1, "slot_usage": 1}, {"def_id": 2, "bounds_max": "1,1,1", "stats_calculation_id": 1, "slot_usage": 2}"""));
        var (small, large) = (database.GetDefinition<ShipDefinition>(ObjectType.Ship, 1)!, database.GetDefinition<ShipDefinition>(ObjectType.Ship, 2)!);
        var player = new Player();

        // The player's level is first held between 10 and 50, then goes through x + 0.4, and is
        // rounded up to a multiple of 5. Level 5 counts as 10: 10.4 becomes 15. Level 80 counts as
        // 50: 50.4 becomes 55.
        Assert.Equal([15, 35, 55], new[] { 5, 30, 80 }.Select(level => small.GetCapacity(1, level, player)));
        // The slots multiply before the rounding: 20.8 becomes 25, where doubling the rounded 15
        // would give 30. Both ships share one record, so a result kept from the small ship would
        // show up here.
        Assert.Equal(25, large.GetCapacity(1, 5, player)); // twice 10.4, although the small one was asked first
        // The offset is added after the rounding: 12.2 becomes 15, then 16. Added before, it would
        // give 15.
        Assert.Equal(16, small.GetSailors(1, 30, player));
        var price = small.GetPrice(1, ShipLevelDefinition.Both, 30, player)!;
        // An xp_coef of 3 by itself brings no experience.
        Assert.Equal(0, price.Xp);
        // A cost that cannot be settled, be it for want of a running event or for an unknown
        // calculation type, stays in the list as an empty price, so the others keep their index.
        Assert.Equal([new PriceData(1, 250), new PriceData(0, 0), new PriceData(0, 0)], price.MaterialPrice);
        // Once event 4 runs, its cost fills the second place: 12.2 * 10 = 122, rounded up to 125
        // of material 49.
        Assert.Equal(new PriceData(49, 125), small.GetPrice(1, ShipLevelDefinition.Both, 30, player with { ActiveEvents = [4] })!.MaterialPrice[1]);
    }

    [Fact]
    public void MovingPartsAreWrittenInOneLine()
    {
        // The parts go by position: kind, model, three offsets, axis, speed. The axis may be left
        // out, as in the next text, and is then x.
        var wheel = Assert.IsType<WheelAnimationDefition>(ModelAnimationDefinition.Parse("wheel,m,1,2,3,y,45"));
        Assert.Equal(("y", 45, new GVector3D(1, 2, 3)), (wheel.AxisOfRotation, wheel.RotationSpeed, wheel.Offsets[0]));
        var plain = (WheelAnimationDefition)ModelAnimationDefinition.Parse("wheel,m,1,2,3,45")!;
        Assert.Equal(("x", 45), (plain.AxisOfRotation, plain.RotationSpeed));
        Assert.Equal(["a", "b", "c"], ((PaddleNewAnimationDefinition)ModelAnimationDefinition.Parse("paddle_new,a,b,c")!).Models);
        var rocket = (RocketAnimationDefinition)ModelAnimationDefinition.Parse("rocket,m,y,0.5,2,1,2,30,1,0,1")!;
        // The last three parts are flags, written as 1 or 0, in the order descent, loop, by
        // sailing.
        Assert.Equal((30, true, false, true), (rocket.MaxAltitude, rocket.Descent, rocket.Loop, rocket.BySailing));
        Assert.Equal([new GVector3D(1, 2, 3), new GVector3D(4, 5, 6)], ((PaddleAnimationDefition)ModelAnimationDefinition.Parse("paddle,10,20,l,1,2,3,r,4,5,6")!).Offsets);
        Assert.Null(ModelAnimationDefinition.Parse("none"));
        // An unknown kind answers null, just like "none", and does not throw.
        Assert.Null(ModelAnimationDefinition.Parse("wisp"));
    }
}
