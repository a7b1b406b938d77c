/*
 * Checks decoration slots from ruin to renovated, the sale of their skins and the badges that
 * announce them. The constructor defines two slots, the second of which needs the first, and the
 * tests drive them through commands. States are calculated from slot data and the current time, so
 * waiting or restarting is enough to move them on.
 */
namespace Ostrel.Game.Tests;

public sealed class DecorationTests : PortTest
{
    private const string Square = "square";
    private const int Snow = 4;

    /// <summary>
    /// Three dollar signs make triple braces the interpolation mark, so the JSON can keep its
    /// double ones. Skins 4 and 5 end after 200,000 and 100,000 seconds, and skin 6 hangs on an
    /// event.
    /// </summary>
    public DecorationTests() => Define(ObjectType.DecorationSlot, $$$"""
        {"def_id":91,"key":"square","enabled":1,"req_level":21,"non_renovated_skin":1,"renovated_skin":2,"renovation_duration":60,
         "costs":{"cost":[{"object_def_id":1,"amount":100}]},
         "skins":{"skin":[{"def_id":1},{"def_id":2},{"def_id":3,"costs":{"cost":[{"object_def_id":2,"amount":5}]}},
                          {"def_id":4,"end_time":{{{Now + 200_000}}}},{"def_id":5,"end_time":{{{Now + 100_000}}}},{"def_id":6,"event_id":{{{Snow}}}}]}},
        {"def_id":92,"key":"behind","enabled":1,"req_def_id":91,"renovation_duration":60}
        """);

    private static DecorationSlotData Slot => GameContext.Decorations.GetSlotData(Square)!;

    private static NotificationModel Badges => GameContext.NotificationModel;

    /// <summary>
    /// Built afresh on each use, so it follows purchases, badges and the clock.
    /// </summary>
    private IEnumerable<int> Shop => DecorationCommandUtils.FilterAvailableSkins(Slot, GameContext.EventsModel, Badges, Now).Select(skin => skin.DefId);

    [Fact]
    public void ASlotGoesFromRuinToRenovatedAndOpensTheNext()
    {
        Start();
        Assert.Equal((DecorationState.RuinNonRenovable, DecorationState.Disabled), States());
        AssertRefused(new DecorationRenovateCommand(Square));
        RiseTo(21);

        new DecorationRenovateCommand(Square).Execute();
        AssertRefused(new DecorationRenovateCommand(Square));
        AssertRefused(new DecorationBuyCommand(Square, 3));
        // Exactly 60 seconds is not yet enough for the 60 second renovation; it can be confirmed
        // one second later.
        Restart(secondsAway: 60);
        Assert.Equal((DecorationState.Renovating, DecorationState.Disabled), States());
        AssertRefused(new DecorationConfirmRenovationCommand(Square));
        Wait(1);
        var shown = Record(GameContext.Decorations, DecorationsViewEvent.Renovated);
        new DecorationConfirmRenovationCommand(Square).Execute();

        // The second slot asks for no level of its own, so it opens as soon as the first is
        // renovated.
        Assert.Equal((DecorationState.Renovated, DecorationState.RuinRenovable), States());
        Assert.Equal(new DecorationSlotSkinPair(Square, 2), Assert.Single(shown).PreviewSlotSkinPair);
        Assert.Equal(-100, Gained(Material.Coin));
        Assert.True(Badges.HasNotification(Slot));
    }

    [Fact]
    public void ASkinIsPaidOnceAndOnlyWhileItIsOnOffer()
    {
        StartRenovated();
        // Limited skins lead, the one ending soonest first; the two basic skins come last. Skin 6
        // is missing because its event is not running.
        Assert.Equal([5, 4, 3, 1, 2], Shop);
        AssertRefused(new DecorationBuyCommand(Square, 6));
        AssertRefused(new DecorationBuyCommand(Square, 77));
        AssertRefused(new DecorationBuyCommand("nowhere", 3));
        ForgetTasks();

        // Skin 3 is chosen twice but purchased once: the last round sends a selection without a
        // purchase, and the gems drop by 5 in total.
        foreach (var skin in new[] { 3, 5, 3 })
            new DecorationBuyCommand(Square, skin).Execute();
        Assert.Equal(["purchase", "select_decoration_skin", "purchase", "select_decoration_skin", "select_decoration_skin"], Actions);
        // By now both limited skins have run out. Skin 5 stays in the list because it is owned,
        // while 4 is gone.
        Restart(secondsAway: 200_001);

        Assert.Equal((3, -5), (Slot.SelectedSkinId, Gained(Material.Gem)));
        Assert.Equal([5, 1, 2, 3], Shop);
        AssertRefused(new DecorationBuyCommand(Square, 4));
        Assert.True(new DecorationBuyCommand(Square, 5).IsAllowed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SkinsAreAnnouncedOnceAndAgainADayBeforeTheyGo(bool isAway)
    {
        StartRenovated();
        Assert.Equal(3, Badges.CountNotifications(NotificationType.Alert, ObjectType.DecorationSkinGeneral));

        new DecorationsMarkAsSeenCommand(Square, [3, 4, 5]).Execute();
        Restart();
        Assert.False(Badges.HasNotification(Slot));
        // After 20,000 seconds skin 5 has 80,000 left, less than the 86,400 of a day, and skin 4
        // still has 180,000. The reminder must come both on loading and while the game runs.
        if (isAway)
            Restart(secondsAway: 20_000);
        else
            Pass(TimeSpan.FromSeconds(20_000));

        Assert.True(Badges.HasNotification(Slot));
        Assert.True(Badges.HasNotification(Slot.GetSkinByDefId(5)!.TimelimitedNotification));
        Assert.False(Badges.HasNotification(Slot.GetSkinByDefId(4)!.TimelimitedNotification));
    }

    private void StartRenovated()
    {
        Start($$"""{"decoration_slot":{{Rows("""{"def_id":91,"renovated":1,"selected_skin":0,"owned_skins_def_ids":[]}""")}}}""");
        // The saved selection of 0 falls back to the slot's renovated skin.
        Assert.Equal(2, Slot.SelectedSkinId);
    }

    private (DecorationState, DecorationState) States() => (
        DecorationSlotDataStateCalculator.CalculateState(Slot, Now),
        DecorationSlotDataStateCalculator.CalculateState(GameContext.Decorations.GetSlotData("behind")!, Now));
}
