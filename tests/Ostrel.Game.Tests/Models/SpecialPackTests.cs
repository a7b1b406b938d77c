/*
 * Checks which special pack a player is offered and when. The newer packs are defined in pairs
 * through DefinePacks, the world is started with a player record, and Offered reads the choice
 * from GameContext; the last test asks an older pack directly about payments.
 */
namespace Ostrel.Game.Tests;

public sealed class SpecialPackTests : WorldTest
{
    /// <summary>
    /// Prices exist for the types level and other, so a pack of another type cannot be offered. The
    /// text is a bare member, to be set into the object given to Start.
    /// </summary>
    private const string Priced = """ "dwh_price_ids": {"item": [{"pack_type": "level", "price_id": 1}, {"pack_type": "other", "price_id": 2}]} """;

    /// <summary>
    /// Gives 0 when no pack is on offer, which cannot be mistaken for a pack because the ids here
    /// are 1 and 2.
    /// </summary>
    private static int Offered => GameContext.SpecialPackNew.Current?.DefId ?? 0;

    [Theory]
    [InlineData(""" "start_time": 100 """, """ "start_time": 200 """, 2)]
    [InlineData(""" "obsolete": 1 """, """ "event_id": 77 """, 0)]
    [InlineData(""" "req_level": 10 """, """ "req_level": 10, "early_level_start": 1 """, 2)]
    [InlineData(""" "exclusive_set": 4 """, """ "segment": "tall,small" """, 2)]
    [InlineData(""" "segment": "tall" """, """ "pack_type": "unpriced" """, 0)]
    [InlineData(""" "max_level": 9 """, """ "req_level": 11 """, 0)]
    [InlineData(""" "pack_type": "level", "max_level": 5 """, """ "pack_type": "level", "max_level": 7 """, 2)]
    public void TheFirstPackThatFitsThePlayerIsOffered(string first, string second, int offered)
    {
        DefinePacks(first, second);
        // The player has level 10 with no xp, segment small, and sets 3 and 4 already bought. So
        // exclusive_set 4 drops out, "tall,small" fits as a list, and req_level 10 has to wait
        // unless early_level_start is set. Of two packs that fit, the one starting at 200 beats
        // the one starting at 100.
        Start($$"""{ {{Priced}}, "level": 10, "xp": 0, "pack_segment": "small", "bought_exclusive_sets": "3,4" }""");

        Assert.Equal(offered, Offered);
        Assert.Equal(offered == 0 ? [] : [offered], Tasks.OfType<ActivatePackNewTask>().Select(task => task.PackId));
    }

    [Fact]
    public void APackOfThePlayersLevelComesPastItsMiddle()
    {
        DefinePacks(""" "req_level": 10 """, """ "obsolete": 1 """);
        Start($$"""{ {{Priced}}, "level": 10, "xp": 0 }""");
        // Exactly half of the xp for the next level is not enough; the single point added
        // afterwards tips it.
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext / 2);
        Assert.Equal(0, Offered);
        GameContext.PlayerModel.UpdateXp(1);
        Assert.Equal(1, Offered);
    }

    [Fact]
    public void ABoughtPackKeepsTheNextAwayForItsCooldown()
    {
        DefinePacks(""" "duration": 3600, "cooldown": 600 """, """ "duration": 3600 """);
        Start($$"""{ {{Priced}} }""");
        GameContext.SpecialPackNew.MarkAsBought(1, Now);
        // The cooldown of 600 seconds is still in force at its last second. The second restart
        // brings the time to 601, and pack 2 comes.
        Restart(secondsAway: 600);
        Assert.Equal(0, Offered);
        Restart(secondsAway: 1);
        Assert.Equal(2, Offered);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 4.99, false)]
    [InlineData(5, 0, false)]
    [InlineData(5, 4.99, true)]
    [InlineData(5, 9.99, false)]
    [InlineData(-1, 9.99, true)]
    public void AnOlderPackGoesByWhatThePlayerHasPaid(int bound, double largestPayment, bool fits)
    {
        // With both averages at -1, payment_max decides: 0 takes players who have paid nothing, 5
        // takes payers up to 5 but not those at 0, and -1 sets no bound.
        var pack = new SpecialPackDefinition();
        pack.InitBy(JsonView.Parse($$"""{"payment_max": {{bound}}, "payment_avg_min": -1, "payment_avg_max": -1}""")!.Value, ObjectType.SpecialPack, 1);

        Assert.Equal(fits, new SpecialPackVO(pack, loginTime: 0).PaymentOk(largestPayment, largestPayment));
    }

    /// <summary>Of two members with one name the later counts.</summary>
    private void DefinePacks(string first, string second) => Define(ObjectType.SpecialPackNew, $$"""
        {"def_id": 1, "pack_type": "other", "max_level": -1, {{first}} }, {"def_id": 2, "pack_type": "other", "max_level": -1, {{second}} }
        """);
}
