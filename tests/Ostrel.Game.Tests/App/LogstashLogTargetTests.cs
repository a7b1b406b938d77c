/*
 * Sends log entries through a real target to a loopback server and reads back the reports that
 * arrive. Begin installs the target both as the logger and in the game context, and its callback
 * collects in _screens the errors meant for the player. Report waits for the request with a given
 * number, so tests can tell what was sent, what was held back and in which order.
 */
using System.Text.Json;
using Ostrel.Game.App;

namespace Ostrel.Game.Tests;

public sealed class LogstashLogTargetTests : GameTest
{
    private readonly LoopbackServer _server = new(_ => LoopbackServer.Answer(""));
    private readonly List<(int Id, string? Key)> _screens = [];
    private readonly Logger _log = Logger.Of<LogstashLogTargetTests>();

    public LogstashLogTargetTests() => Begin();

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EachProblemIsReportedOnceWithWhatLedToIt()
    {
        ChannelTest.Register();
        _log.Info("loading {0}", $"http://127.0.0.1:80/{new string('a', 32)}/port");
        _log.Warn("no friends");
        _log.Warn("no friends");
        _log.Verbose(LogLevel.Warn, "refused", new ServerError("late", 2001), [LogTag.Communication], "ray1");

        var (friends, refused) = (Report(1), Report(2));
        Assert.Equal("no friends", friends["description"]);
        // The newest entry comes first, and the long run of letters in the address is masked as
        // three stars.
        Assert.Matches("^..:..:.. WARN - LogstashLogTargetTests - no friends\n..:..:.. INFO - .* - loading http://127.0.0.1:80/[*]{3}/port\n", friends["context"]);
        Assert.Equal(("refused\nLAST SENT:\n\nRESPONSES:\n", "2001", "ray1", "COMMUNICATION:", "WARN"),
            (refused["description"], refused["code"], refused["cfRay"], refused["tags"], refused["loglevel"]));
        Assert.Empty(_screens);
        // Of four entries two are sent: the info only serves as context, and the repeated warning
        // is dropped.
        Assert.Equal(2, _server.Requests.Count);
    }

    [Fact]
    public void AnErrorEndsTheGameEvenIfAWarningLikeItCameBefore()
    {
        // The trigger stands for the running game; it must be gone once the error has ended it.
        Time.AddTrigger(Stop, 1);
        _log.Verbose(LogLevel.Warn, "friends", new GameError("offline"));
        _log.Verbose(LogLevel.Error, "task", new GameError("offline"));
        _log.Error("more of it");

        Assert.Single(_screens);
        // The warning and the error share one key, yet the error still opens its screen, and the
        // third entry opens no second one.
        Assert.Equal(Report(1)["hashKey"], _screens[0].Key);
        Assert.False(Time.HasTrigger(Stop));
    }

    [Fact]
    public void TheServersOwnErrorsEndTheGameWithoutAReport()
    {
        _log.Verbose(LogLevel.Warn, "first", new ServerError("x", 1005));
        _log.Verbose(LogLevel.Warn, "second", new ServerError("y", 1006));
        Assert.Equal([(1005, null), (1006, null)], _screens);
        _log.Warn("after");
        // The first request is the later warning, so neither server error was sent.
        Assert.Equal("after", Report(1)["description"]);
    }

    [Fact]
    public void TheContextKeepsToItsLimits()
    {
        for (var i = 0; i < 250; i++)
            Logger.Of<Uri>().Debug("{0}", i);
        Logger.Of<Uri>().Warn("end");
        // Each entry ends with a newline, so the split leaves an empty piece: the warning, 200
        // entries before it and that piece make 202.
        Assert.Equal(200 + 2, Report(1)["context"].Split('\n').Length);

        _log.Warn(new string('x', 12000));
        var context = Report(2)["context"];
        // With its newline the shortened entry has 10000 characters; its beginning is cut, so the
        // time and level are lost.
        Assert.Equal(9999, context.IndexOf('\n'));
        Assert.StartsWith("[...]xxx", context);
    }

    private static void Stop()
    {
    }

    private void Begin()
    {
        var target = new LogstashLogTarget(new LogEndpoint(_server.Url, SendAsRawPost: true), "1.0", (error, key) => _screens.Add((error.Id, key)));
        Logger.Install(target);
        GameContext.SetValue(target);
    }

    private Dictionary<string, string> Report(int number)
    {
        PumpUntil(() => _server.Requests.Count >= number);
        var request = _server.Requests[number - 1];
        // The JSON body begins after the blank line that ends the headers, hence the 4 characters
        // skipped.
        return JsonDocument.Parse(request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..])
            .RootElement.EnumerateObject().ToDictionary(field => field.Name, field => field.Value.ToString());
    }
}
