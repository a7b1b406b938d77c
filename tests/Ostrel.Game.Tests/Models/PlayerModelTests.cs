/*
 * Checks what the player model makes of logins and pushed rows: levels and experience, the login
 * count, the name, switches and saved gains. Tests start with a small login row, push or book a
 * change and compare the model with the expected values. Several record events as well, because
 * listeners rely on one event for each step. The cases with odd values show that a row that cannot
 * be read neither stops the login nor spoils the others.
 */
namespace Ostrel.Game.Tests;

public sealed class PlayerModelTests : WorldTest
{
    private static PlayerModel Player => GameContext.PlayerModel;

    /// <summary>
    /// Leaving level 3 costs 100 and level 4 costs 200. 250 pays for one step and leaves 150, 300
    /// pays for both and leaves 0. 900 would pay for more, but goes no further than the pushed
    /// level.
    /// </summary>
    [Theory]
    [InlineData(250, 5, 4, 150)]
    [InlineData(300, 5, 5, 0)]
    [InlineData(900, 4, 4, 800)]
    [InlineData(900, 3, 3, 900)]
    public void APushedLevelIsReachedOnlyAsFarAsTheExperienceGoes(int xp, int pushed, int level, int xpLeft)
    {
        Define(ObjectType.LevelUp, """{"def_id":3,"xp":100},{"def_id":4,"xp":200}""");
        Start($$"""{"level":3,"xp":{{xp}}}""");
        var rises = Record(Player, PlayerModelEvent.LevelChanged);

        Push($$"""{"level_up":{{pushed}}}""");

        Assert.Equal((level, xpLeft), (Player.Level, (int)Player.Xp));
        // Each level climbed raises its own event, from 3 to 4 and from 4 to 5, and no event comes
        // when the level stays.
        Assert.Equal(Enumerable.Range(3, level - 3).Select(old => (old, old + 1)), rises.Select(rise => (rise.RewardLevel, rise.CurrentLevel)));
    }

    [Fact]
    public void WhatIsLeftOverAtTheLastLevelIsPaidInCoins()
    {
        Define(ObjectType.LevelUp, """{"def_id":40,"xp":100}""");
        Start("""{"level":40,"xp":170}""");

        // The step to 41 costs 100 of the 170, and the remaining 70 become coins instead of
        // experience.
        Push("""{"level_up":41}""");

        Assert.Equal((41, 0, 70), (Player.Level, Player.Xp, GameContext.MaterialModel.GetAmount(Material.Coin)));
    }

    /// <summary>
    /// At level 3 the rewards stay as they are. At level 99 the 10 xp become 10 coins and join the
    /// 5 already there, so there is one entry of 15, and it comes first.
    /// </summary>
    [Theory]
    [InlineData(3, "material 2 1, material 1 5, xp 0 10")]
    [InlineData(99, "material 1 15, material 2 1")]
    public void AtTheLastLevelExperienceIsPaidInCoins(int level, string earned)
    {
        Start($$"""{"level":{{level}}}""");

        var rewards = Player.Earns([new GeneratedRewardData(ObjectType.Material, 2, 1), new GeneratedRewardData(ObjectType.Material, 1, 5), new GeneratedRewardData(ObjectType.Xp, 0, 10)]);

        Assert.Equal(earned, string.Join(", ", rewards.Select(static reward => $"{reward.ObjectType} {reward.DefId} {reward.Amount}")));
    }

    [Fact]
    public void EachMidnightTakesTheOldestDayOutOfTheLoginCount()
    {
        Start("""{"daily_login":"3,0,1"}""");
        // Begins with the count at the login, and the listener adds one entry for each midnight,
        // also when the number stays the same, as from 2 to 2.
        var counts = new List<int> { Player.LoginCount };
        Player.AddEventListener(PlayerModelEvent.LoginCountChanged, _ => counts.Add(Player.LoginCount));

        for (var day = 0; day < 5; day++)
            PassSeconds(SynchronizedTime.OneDayInSeconds);

        Assert.Equal([4, 2, 2, 1, 0, 0], counts);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("VELMORA_PLAYER123", true)]
    [InlineData("x SPBP008", true)]
    [InlineData("Mara", false)]
    public void ANameThatNobodyChoseBecomesTheUsualOne(string name, bool replaced)
    {
        Start($$"""{"first_name":"{{name}}"}""");
        // The texts arrive after the login, so the name must follow what is loaded by the time it
        // is read.
        GameContext.Localization.LoadEmbeddedLoca("SPBP008*#*Harbour master");

        Assert.Equal(replaced ? "Harbour master" : name, Player.FirstName);
    }

    [Fact]
    public void PushedSwitchesChangeOnlyWhatTheyNameAndOnlyOneMeansOn()
    {
        Start();
        Assert.Equal(UIView.GemPaymentConfirmation2, Player.GemPaymentConfirmID);

        // The 2 counts as off, which brings back the other confirmation window. The unknown name
        // is ignored, and NewQuests, which is not named, stays on.
        Push("""{"features":{"new_shipflow":2,"tilemap":1,"unheard_of":1}}""");

        Assert.Equal(UIView.GemPaymentConfirmation, Player.GemPaymentConfirmID);
        Assert.True(GameContext.Features.IsEnabled(Feature.TreasureHunt));
        Assert.True(GameContext.Features.IsEnabled(Feature.NewQuests));
    }

    [Fact]
    public void WhatThePlayerGainedIsThereAfterARestartAndSoAreRowsThatCouldNotBeRead()
    {
        // Holds three kinds of trouble: numbers that are words, a number written as text and a
        // material without a definition. The words count as zero, 30.5 is read, and the row of
        // 9999 is kept as it came.
        Start("""{"xp":"much","material":{"item":[{"def_id":4,"amount":"30.5"},{"def_id":9999,"amount":7},{"def_id":1,"amount":"none"}]}}""");
        Player.UpdateXp(12);
        Player.CollectGift(3);
        Player.AddRevenue(4.99);
        Give(Material.Coin, 5);
        var saved = Save();

        Restart();

        // Saving, loading and saving again must give the same text, so nothing is lost or changed
        // on the way.
        Assert.Equal(saved, Save());
        Assert.Equal((12, 4.99, 30.5, 5), (Player.Xp, Player.PaymentAvg, Amount(Material.Wood), Amount(Material.Coin)));
        Assert.Equal([3], Player.CollectedGifts);
        Assert.Contains("""{"def_id":9999,"amount":7}""", saved);
    }

    /// <summary>
    /// Without a multiplier the 40 are booked alone and the bonus is left out. With 2 it is (40 +
    /// 5) × 2 = 90.
    /// </summary>
    [Theory]
    [InlineData(40, 0, 5, 40)]
    [InlineData(40, 2, 5, 90)]
    [InlineData(0, 0, 0, 0)]
    public void ACargoPaysItsBonusAndTheExperienceThatItsPopupShows(int xp, int multiplier, int bonus, double booked)
    {
        Start();

        new CollectResourcesAndXpCommand(new ShipCargoChangeData
        {
            ObjectType = ObjectType.Material,
            DefId = Material.Fish,
            Amount = 10,
            CargoBonus = 2.5,
            XpForSail = xp,
            XpMultiplier = multiplier,
            XpBonusForSail = bonus,
        }).Execute();

        // The cargo bonus is added to the amount: 10 + 2.5 = 12.5.
        Assert.Equal((12.5, booked), (Amount(Material.Fish), Player.Xp));
    }
}
