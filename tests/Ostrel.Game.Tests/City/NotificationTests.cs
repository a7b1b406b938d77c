/*
 * Starts a game session from a JSON login and checks which badges the notification model holds and
 * which tasks it queues for them. A test shapes Login or the JSON given to Start, moves the clock
 * with PassSeconds or Wait, then reads counts through Badges and task texts through Sent. Badges
 * goes through the static GameContext, so it is of use only after Start. Some tests call Restart
 * to show that what was seen or gained outlasts a session.
 */
namespace Ostrel.Game.Tests;

public sealed class NotificationTests : PortTest
{
    private const int Snow = 4, SnowShip = 22, SnowCaptain = 11, AtticHatch = 1335;
    private const int Day = SynchronizedTime.OneDayInSeconds;

    private static NotificationModel Badges => GameContext.NotificationModel;

    /// <summary>
    /// Reads Tasks anew at each use. In "alert_gift_2_0_4_1" the parts are type, object type,
    /// object id, version, event id and a last digit that is 1 once the badge was seen.
    /// </summary>
    private IEnumerable<string> Sent => Tasks.OfType<NotificationTask>().Select(task => $"{task.Action} {task}");

    [Fact]
    public void APlainBadgeGoesWhenSeenAndOneOfAnEventStaysAsSeen()
    {
        // Seven calls lead to changes only where something differs: the second creation of the
        // plain badge, the second removal of the event badge and its unforced creation queue
        // nothing.
        StartQuietly();
        var (plain, ofEvent) = (new Thing(ObjectType.Gift, 1), new Thing(ObjectType.Gift, 2, NotifEventId: Snow));
        var updates = Record(Badges, NotificationModelEvent.Update);

        foreach (var thing in new[] { plain, plain, ofEvent })
            Badges.CreateNotification(thing);
        // The first count takes in badges of events too, hence 2; the repeated plain badge added
        // none.
        Assert.Equal((2, 1), (Badges.CountNotifications(NotificationType.Alert, ObjectType.Gift), Badges.CountEventNotifications(NotificationType.Alert, ObjectType.Gift)));
        foreach (var thing in new[] { plain, ofEvent, ofEvent })
            Badges.RemoveNotification(thing);
        Badges.CreateNotification(ofEvent);
        // A seen event badge is still an item but no longer counts as a notification. That item is
        // what keeps an unforced creation from announcing it again.
        Assert.Equal((false, false, true), (Badges.HasNotificationItem(plain), Badges.HasNotification(ofEvent), Badges.HasNotificationItem(ofEvent)));
        Badges.CreateNotification(ofEvent, force: true);

        Assert.Equal(
            [
                "create_notification alert_gift_1_0_0_0",
                "create_notification alert_gift_2_0_4_0",
                "remove_notification alert_gift_1_0_0_0",
                "update_notification alert_gift_2_0_4_1",
                "update_notification alert_gift_2_0_4_0",
            ],
            Sent);
        // The third value is false although the event badge is still new at that moment, so HasNew
        // speaks of the changed badge and not of what is left.
        Assert.Equal([true, true, false, false, true], updates.Select(static update => update.HasNew));
    }

    [Fact]
    public void ABadgeOfAnEventReplacesPlainOnesWhoseRemovalsTravelTogether()
    {
        StartQuietly(Row("gift", 1), Row("gift", 2));

        Badges.CreateNotification(new Thing(ObjectType.Gift, 1, NotifEventId: Snow));
        Badges.CreateNotification(new Thing(ObjectType.Gift, 2, NotifEventId: Snow));
        PassSeconds(0.1);

        // Both creations end in one task with ids 1,2 under event 4, and both removals in one with
        // the same ids under event 0, the plain badges.
        Assert.Equal(
            [("create_notification", "1,2", Snow), ("remove_notification", "1,2", 0)],
            Tasks.OfType<NotificationTask>().Select(task => (task.Action, $"{task.ObjectIds}", task.EventId)));
    }

    [Fact]
    public void BadgesOfThingsThatAreGoneAreClearedAtTheStart()
    {
        // Only ship 1 may stay. Both gifts share version 7 and are cleared by a single task that
        // names the version, with empty types and object id 0.
        string[] rows = [Row("gift", 1, version: 7), Row("gift", 2, version: 7), Row("wreck", 3), Row("ship", 99, "info"), Row("ship", 1, "info"), Row("captain", 999)];

        Start($$"""{"notification":{{Rows(rows)}}}""");

        // No row is a building, so alert_building items come from the start itself and are left
        // out.
        Assert.Equal(["info_ship_1_0_0_0"], Badges.ListAllItems().Split('\n').Where(item => !item.StartsWith("alert_building")));
        Assert.Single(Sent, "remove_notification __0_7_0_0");
    }

    [Fact]
    public void ABuildingIsNewFromWhenItCanBeBuiltUntilItIs()
    {
        // PortTest sets the town hall to level 6; it has to be lowered before Start, or the tavern
        // could already be announced.
        Login["building"]!["item"]![0]!["level"] = 2;
        Start();
        var tavern = Building(Tavern);
        Assert.False(Badges.HasNotification(tavern.Definition));

        // The order matters: raising the town hall brings the tavern's badge, and building the
        // tavern then takes it away.
        foreach (var (building, expected) in new[] { (Building(TownHall), true), (tavern, false) })
        {
            Upgrade(building).Execute();
            new BuildingUpgradeSpeedUpCommand(building, 1).Execute();
            Assert.Equal(expected, Badges.HasNotification(tavern.Definition));
        }
    }

    [Fact]
    public void AnEventAnnouncesItsShipCaptainAndPlacesUntilItEnds()
    {
        Have(Shipyard);
        Start($$"""{"outpost":{{Rows($$"""{"def_id":{{AtticHatch}},"done":1,"player_level":10}""")}}}""");
        Assert.Equal((0, 0, 0), OfSnow());

        PassSeconds(22 * Day);
        // Two ships, one captain and one contractor are new. After the captain is seen and one
        // ship is owned, (1, 0, 1) must be left even across a restart.
        Assert.Equal((2, 1, 1), OfSnow());
        Badges.RemoveNotification(Rules.GetDefinition<CaptainDefinition>(ObjectType.Captain, SnowCaptain)!);
        GameContext.VesselsModel.AddShip(SnowShip, sourceType: SourceType.Shop);
        Restart();
        Assert.Equal((1, 0, 1), OfSnow());
        PassSeconds(7 * Day);

        Assert.Equal((0, 0, 0), OfSnow());
    }

    [Fact]
    public void NewContentIsAnnouncedWhileItIsNew()
    {
        // Version 5 runs from 10 to 20 seconds from now and ship 90 belongs to it, so the two
        // waits of 10 lead to its start and its end.
        Define(ObjectType.ContentVersion, $$"""{"def_id":2,"id":5,"start_time":{{Now + 10}},"end_time":{{Now + 20}}}""");
        Define(ObjectType.Ship, """{"def_id":90,"content_version_id":5,"start_level":1,"bounds_max":"1,1,1","levels":{"level":[{"id":1}]}}""");
        Have(Shipyard);
        Start();
        Assert.DoesNotContain(DTOUtil.GetShipDTO(), ship => ship.DefId == 90);

        Wait(10);
        Assert.Equal(1, Badges.CountContentNotifications(NotificationType.Alert, ObjectType.Ship));
        Assert.Equal(90, Assert.Single(DTOUtil.GetNewShipDTO()).DefId);
        Wait(10);

        Assert.Equal(-1, Badges.GetNotificationItemIndex(NotificationType.NullType, ObjectType.Ship, 90));
    }

    [Fact]
    public void AWreckThatWasSeenIsNotAnnouncedAgain()
    {
        // The login has a wreck but no badge rows, so the start makes the badge. Restart gives it
        // a second chance to do so, and the count must stay 0.
        Start($$"""{"wreck":{{Rows("""{"inst_id":3,"def_id":1,"sailors":5,"rewards":[{"type":"material","id":1,"amount":5}]}""")}}}""");
        Assert.Equal(1, Badges.CountNotifications(NotificationType.Alert, ObjectType.Shipwreck));

        Badges.RemoveNotification(GameContext.MapModel.GetLocation(3, ObjectType.Shipwreck)!);
        Restart();

        Assert.Equal(0, Badges.CountNotifications(NotificationType.Alert, ObjectType.Shipwreck));
    }

    /// <summary>
    /// Level 9 is within 2 of the next set at 11, so ship 3 shows beside ship 2; level 7 is not.
    /// Starting at 12 is within 2 of the first set's end at 10 and still shows ship 2, while
    /// starting at 14 does not. From 14 to 25 the player goes through two sets and gets 3 and 4.
    /// </summary>
    [Theory]
    [InlineData(5, 9, new[] { 2, 3 })]
    [InlineData(5, 7, new[] { 2 })]
    [InlineData(12, 12, new[] { 2, 3 })]
    [InlineData(14, 25, new[] { 3, 4 })]
    [InlineData(25, 30, new[] { 4 })]
    public void ABracketOffersTheShipsOfTheLevelsGoneThrough(int startLevel, int level, int[] ships)
    {
        Define(ObjectType.Event, $$"""{"def_id":90,"start_time":{{Now - 10}},"end_time":{{Now + Day}},"sleep_time":{{Now + Day}},"ship_bracket_id":9}""");
        Define(ObjectType.ShipBracket, """
            {"def_id":9,"set_shops":{"set":[{"min_level":1,"max_level":10,"show_next":2,"ship_ids":"2"},
              {"min_level":11,"max_level":20,"show_previous":2,"ship_ids":"3"},{"min_level":21,"max_level":-1,"ship_ids":"4"}]}}
            """);
        Start($$"""{"level":{{level}}}""");
        // The login gives only the present level, so the level at which the event began for the
        // player is set by hand before the list is asked for.
        GameContext.EventsModel.PlayerStartLevel = startLevel;

        Assert.Equal(ships, DTOUtil.GetShipDTO(eventId: 90).Select(ship => ship.DefId));
        Assert.Single(DTOUtil.GetShipDTO(), ship => ship.DefId == ships[0]);
    }

    private static string Row(string objectType, int id, string type = "alert", int version = 0) =>
        $$"""{"notif_type":"{{type}}","object_type":"{{objectType}}","object_id":{{id}},"version":{{version}}}""";

    /// <summary>
    /// Leaves out badges already seen, which is why the captain drops to 0 after its removal.
    /// </summary>
    private static (int Ships, int Captains, int Contractors) OfSnow()
    {
        return (Count(ObjectType.Ship), Count(ObjectType.Captain), Count(ObjectType.Contractor));

        static int Count(ObjectType type) => Badges.CountEventNotifications(NotificationType.Alert, type, Snow);
    }

    /// <summary>
    /// Drops the tasks queued by the start itself, so that Sent shows only what the test causes.
    /// </summary>
    private void StartQuietly(params string[] rows)
    {
        Start($$"""{"notification":{{Rows(rows)}}}""");
        ForgetTasks();
    }

    /// <summary>
    /// The positional names supply the interface's properties. An event id of 0 makes a plain
    /// badge.
    /// </summary>
    private sealed record Thing(ObjectType ObjectType, int NotifId, int NotifEventId = 0, int VersionId = 0, int ContentVersionId = 0) : INotification
    {
        public NotificationType NotifType => NotificationType.Alert;
    }
}
