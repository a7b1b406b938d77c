/*
 * Plays whole seasons and single midnights to check that what a running game shows agrees with
 * what a fresh start or a repeated season shows. Live takes a player through 28 days and returns
 * the news he met, and two such rounds are compared. Look takes a snapshot of events, isles,
 * buildings and scenery, which is compared before midnight, after it and after a restart. The last
 * story holds the map or a chosen ship over the change of season and checks that the camera stays
 * where it was.
 */
namespace Ostrel.Tests;

public sealed class SeasonStories : Story
{
    [Fact]
    public void ASecondSeasonBringsAllThatTheFirstOneBrought()
    {
        using var player = Play(City.AtLevel(20).OnDay(1, hour: 1));

        var first = Live(player);
        // Goes on with the same player where the first round stopped: that one began on day 1 and
        // ended on day 29, which is day 1 of the next round of 28 days. The day numbers in both
        // lists therefore mean the same point of the season and can be compared as text.
        var second = Live(player);

        // It opens some hours after its event has begun.
        Assert.Contains("day 3: Gull Nest", first);
        Assert.Equal(first, second);
        // The definitions of the first season have gone.
        Assert.Single(Directory.GetFiles(StoredFiles.CacheFolder, "*.zip"));
    }

    /// <summary>The night before First Snow, and the last night of the year.</summary>
    [Theory]
    [InlineData(21, false)]
    [InlineData(28, false)]
    [InlineData(28, true)]
    public void WhoeverLeavesTheGameOpenOverMidnightFindsWhatANewStartShows(int day, bool sleeps)
    {
        // 23.8 is twelve minutes before midnight, so the hour that passes below ends at about 0:48
        // of the next day.
        using var player = Play(City.AtLevel(12).OnDay(day, hour: 23.8));
        var evening = Look(player);
        player.Press("btnSettings");
        // The hour passes either as one single frame or as ordinary waiting; both must end in the
        // same state.
        if (sleeps)
            player.Frame(TimeSpan.FromHours(1).TotalMilliseconds);
        else
            player.Wait(hours: 1);
        // The window the player had open must outlast midnight; the change is looked for only
        // after he has closed it.
        Assert.True(player.Sees(UIView.GameSettings));
        player.Escape();
        player.Wait(seconds: 5);
        var night = Look(player);
        player.Picture($"night-{day}");

        player.QuitAndStartAgain();

        // Without this, the next comparison would also hold if midnight had changed nothing at
        // all.
        Assert.NotEqual(evening, night);
        Assert.Equal(Look(player), night);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheNextSeasonBeginsWhereThePlayerLooksAndOnceHisHandsAreFree(bool hasChosenShip)
    {
        using var player = Play(City.AtLevel(12).OnDay(28, hour: 23.8));
        player.GoToMap();
        // His hands are busy in one of two ways: a ship is chosen for sending, or the sea is held
        // by the pointer.
        if (hasChosenShip)
            GameContext.VesselsModel.SetSendShipData(GameContext.VesselsModel.Ships[0]);
        else
            player.PickUp(player.InScene("the sea", 2000, 1500));
        player.Wait(hours: 1);
        var view = View();

        // The action passed in is what frees his hands, so it has to match the case above: the
        // chosen ship is cleared, or the pointer let go.
        player.ComeBackAfter(hasChosenShip ? static () => GameContext.VesselsModel.SetSendShipData(null) : player.LetGo);

        Assert.Equal(view, View());
        Assert.NotEmpty(GameContext.EventsModel.GetActiveEvents());

        static (bool, double, double, double) View() =>
            GameContext.MapScreen is { } map ? (map.IsRendered, map.CameraX, map.CameraY, map.CameraZoom) : default;
    }

    /// <summary>
    /// Places and buildings are sorted, so their order in the models does not matter; the events
    /// are not, so theirs does.
    /// </summary>
    private static List<string> Look(GamePlayer player) =>
    [
        .. GameContext.EventsModel.GetActiveEvents().Select(static running => $"event {running.DefId}"),
        .. player.Isles.Select(static place => $"{place.ObjectType} {place.Name}").Order(),
        .. GameContext.BuildablesModel.Buildings.Select(static building => $"{building.Texture} {building.ConstructionTexture}").Order(),
        $"{GameContext.DressedIslands} {GameContext.ThemeLoader.Snows}",
    ];

    /// <summary>Comes whenever an event begins, stays for a day, looks at all that is new and does what there is to do.</summary>
    /// <returns>The places of events that were marked as new, and the treasure for those who have been away.</returns>
    private static List<string> Live(GamePlayer player)
    {
        // Day 29 is only the end of the last pair, 27 to 29; no news is noted under it.
        int[] days = [1, 3, 6, 9, 11, 13, 15, 18, 22, 25, 27, 29];
        var news = new List<string>();
        foreach (var (day, next) in days.Zip(days.Skip(1)))
        {
            if (GameContext.LostTreasures.GetTreasure() is { } treasure)
            {
                news.Add($"day {day}: treasure");
                while (!treasure.CollectedAll())
                    GameContext.LostTreasures.Collect(treasure.DefId);
            }
            // Four looks of six hours use up one day, which is why the restart below skips one day
            // less than the gap: from day 15 to 18 it skips two.
            for (var look = 0; look < 4; look++)
            {
                // The list is taken before the loop, because the body removes the very
                // notifications that the filter asks for. A later look finds only what has become
                // new since.
                foreach (var place in player.Places.Where(static place => place.EventId != 0 && GameContext.NotificationModel.HasNotification(place)).ToList())
                {
                    news.Add($"day {day}: {place.Name}");
                    GameContext.NotificationModel.RemoveNotification(place);
                    if (place is CrossroadModel crossroad)
                        new ChooseCrossroadOptionCommand(crossroad, 0).Execute();
                    else if (place is OutpostModel)
                        player.Finish(place);
                }
                player.Wait(hours: 6);
            }
            player.QuitAndStartAgain(after: TimeSpan.FromDays(next - day - 1));
        }
        return news;
    }
}
