/*
 * Checks that events given by their offset in a season of 28 days get real dates, and that a
 * player's event level is fixed at the first login after an event began. The first test moves the
 * server's clock and reads the definitions as a game would, through login, file list and archive.
 * The second uses the real definitions and restarts the server between logins.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server.Tests;

public sealed class SeasonTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestServer _server = new();

    [Fact]
    public async Task EventsComeBackEverySeason()
    {
        _server.RestartWith(
            ("event", """{"def_id":1,"name":"a long name that is not there afterwards","start_time":86460,"end_time":0}"""),
            ("material", """{"def_id":1,"start_time":5}"""));

        var (name, start) = await ReadEvent();
        var now = _server.Clock.Time.ToUnixTimeSeconds();
        // A season began at most 28 days ago, and the offset of 86460 is one day and 60 seconds.
        // That leaves a start between 27 days ago and a day and a minute ahead.
        Assert.InRange(start, now - 27 * Day, now + Day + 60);
        // Seasons begin on a Monday, so an offset of just over a day falls on Tuesday.
        Assert.Equal(DayOfWeek.Tuesday, DateTimeOffset.FromUnixTimeSeconds(start).DayOfWeek);
        // Goes to 27 days and a minute into the season, its last day. One day more, below, is the
        // next season.
        _server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(start).AddDays(26);
        Assert.Equal((name, start), await ReadEvent());
        _server.Clock.Time = _server.Clock.Time.AddDays(1);
        var (later, next) = await ReadEvent();
        // The name is the hash under which the archive is fetched, so changed dates must give a
        // new one.
        Assert.NotEqual(name, later);
        Assert.Equal(start + 28 * Day, next);
    }

    [Fact]
    public async Task AnEventThatBeganWhileThePlayerWasAwayIsMadeForTheLevelAtWhichHeCameBack()
    {
        using var played = new Played();
        // No event of the season starts after this one, so none of them can change the level again
        // in the hours that follow.
        var last = played.Definitions.GetAll<EventDefinition>(ObjectType.Event).MaxBy(static one => one.StartTime)!;
        played.Server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(SeasonCalendar.StartOf(played.Now) + last.StartTime - 60);
        await played.Start();
        await played.Save("""{"level":20,"active_event_start_level":9}""");

        played.Server.Clock.Time += TimeSpan.FromHours(1);
        // The event began while the player was away, so the stored 9 gives way to his level of 20.
        Assert.Equal(20, (await played.Start()).Int("active_event_start_level"));
        await played.Save("""{"level":21}""");

        played.Server.Clock.Time += TimeSpan.FromHours(1);
        // The same event is still on, so the level stays at 20 although he has reached 21.
        Assert.Equal(20, (await played.Start()).Int("active_event_start_level"));
    }

    public void Dispose() => _server.Dispose();

    private async Task<(string Name, long Start)> ReadEvent()
    {
        using var http = new HttpClient();
        var session = await _server.NewClient().MobileLogin();
        var list = JsonNode.Parse(await http.GetStringAsync(session["definition_filelist_json_url1"]!.ToString(), TestContext.Current.CancellationToken))!;
        var name = list["files"]![0]!["hash"]!.ToString();
        using var archive = new ZipArchive(await http.GetStreamAsync(session["content_url1"] + name, TestContext.Current.CancellationToken));
        var record = (await JsonNode.ParseAsync(archive.GetEntry("event.json")!.Open(), cancellationToken: TestContext.Current.CancellationToken))!["items"]!["item"]![0]!;
        // An end of 0 and the start time of a material are left as they were: the shift applies to
        // the start of events.
        Assert.Equal(0, (long)record["end_time"]!);
        Assert.Equal(5, (long)JsonNode.Parse(archive.GetEntry("material.json")!.Open())!["items"]!["item"]![0]!["start_time"]!);
        return (name, (long)record["start_time"]!);
    }
}
