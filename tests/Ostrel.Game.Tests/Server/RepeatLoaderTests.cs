/*
 * Tests RepeatLoader and SingleRequest against a LoopbackServer: pauses between attempts, error
 * codes, late answers, disposal and what the console shows of the traffic. Start builds a loader
 * that puts its result into _outcomes, the text on success and the error number on failure. Tests
 * that depend on time wait until the request has arrived before they move the clock with
 * PassSeconds.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class RepeatLoaderTests : GameTest
{
    private readonly List<string> _outcomes = [];

    [Fact]
    public void ARequestIsTriedAgainAfterGrowingPauses()
    {
        using var server = new LoopbackServer(
            number => number < 3 ? LoopbackServer.Answer("busy", 503, "cf-ray: abc\r\n") : LoopbackServer.Answer("{\"ok\":1}"));
        using var loader = Start(server.Url, fails: 3);

        var pauses = new[] { WaitForRequest(server, 1), WaitForRequest(server, 2), WaitForRequest(server, 3) };
        PumpUntil(() => _outcomes.Count > 0);

        // The first request leaves at once, the second after a pause of at least one second and
        // the third after at least two; Floor drops what lies above the whole second.
        Assert.Equal([0, 1, 2], pauses.Select(Math.Floor));
        Assert.Equal(["{\"ok\":1}"], _outcomes);
        Assert.Contains("VLM-PLATFORM: mobile", server.Requests[0]);
        Assert.EndsWith("\r\n\r\nname=a+%26+b", server.Requests[2]);
    }

    /// <summary>
    /// An answer with a readable head fails with id 0 and its cf-ray header, even a 204, which has
    /// no body. Where no HTTP answer came, as with plain text or a closed connection, the id is
    /// 2032 and the ray n/a.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 500 x\r\ncf-ray: r1\r\nContent-Length: 0\r\nConnection: close\r\n\r\n", 0, "r1")]
    [InlineData("HTTP/1.1 204 x\r\ncf-ray: r2\r\nConnection: close\r\n\r\n", 0, "r2")]
    [InlineData("this is no answer\r\n\r\n", 2032, "n/a")]
    [InlineData("", 2032, "n/a")]
    public void WhatIsNoAnswerFailsWithItsCode(string answer, int id, string cfRay)
    {
        using var server = new LoopbackServer(_ => answer);
        GameError? failure = null;
        using var loader = new RepeatLoader(server.Url) { OnFail = error => failure = error };
        loader.Start();
        PumpUntil(() => failure is not null);

        Assert.Equal((id, cfRay), (failure!.Id, failure.CfRay));
    }

    [Fact]
    public void WithoutANetworkTheFailureSaysSo()
    {
        string url;
        // Opened and closed again to get an address at which nobody listens.
        using (var closed = new LoopbackServer(_ => null))
            url = closed.Url;
        using var loader = Start(url, fails: 0);
        PumpUntil(() => _outcomes.Count > 0);
        Assert.Equal(["2032"], _outcomes);
    }

    [Fact]
    public void ALateAnswerStillCounts()
    {
        using var server = new LoopbackServer(_ => null);
        using var loader = Start(server.Url, fails: 2);
        PumpUntil(() => server.Requests.Count == 1);

        PassSeconds(30.1);
        server.AnswerLate(LoopbackServer.Answer("late"));
        PumpUntil(() => _outcomes.Count > 0);
        // Time enough for another attempt, which must not come now that the answer has counted.
        PassSeconds(60);

        Assert.Equal(["late"], _outcomes);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void ADisposedLoaderIsSilent()
    {
        using var server = new LoopbackServer(_ => null);
        var loader = Start(server.Url, fails: 3);
        // Disposing has to hit a request under way, so it must have arrived first.
        PumpUntil(() => server.Requests.Count == 1);
        loader.Dispose();
        PassSeconds(120);
        Assert.Empty(_outcomes);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void TheConsoleShowsTheTrafficButNoSecrets()
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Answer("""{"login_token": "top", "pid":7, "push_token":"to\"p"}"""));
        GameContext.SetValue(new SessionData(new JsonView(
            JsonDocument.Parse("""{"login_token":"top","pid":7,"session_id":"top","debug":1}""").RootElement)));
        using var console = new TestersConsole();
        using var request = new SingleRequest(server.Url, _outcomes.Add, _ => { });
        PumpUntil(() => _outcomes.Count > 0);

        Assert.EndsWith("pid=7&session_id=top&json=true&local=1", server.Requests[0]);
        // One line for the request and one for the response, with session_id and both tokens
        // masked. The escaped quote in push_token must not end the masking early.
        var lines = console.GetEntries();
        Assert.Equal(2, lines.Count);
        Assert.EndsWith($"REQUEST -  POST {server.Url} -> 200 <-  - pid:7 - session_id:*** - json:true - local:1", lines[0]);
        Assert.EndsWith("""RESPONSE - {"login_token": "***", "pid":7, "push_token":"***"}""", lines[1]);
        console.CleanEntries();
        Assert.Equal("", console.GetStringEntries());
    }

    /// <summary>Lets time go by until the request arrives, and tells how much it was.</summary>
    private double WaitForRequest(LoopbackServer server, int number)
    {
        var start = Clock.Now;
        // Settle comes before each check, so that a request already due is seen before more time
        // is added. After a minute the loop gives up, and the caller's comparison of the pauses
        // fails.
        for (Settle(); server.Requests.Count < number && Clock.Now < start.AddMinutes(1); Settle())
            PassSeconds(0.01);
        return (Clock.Now - start).TotalSeconds;
    }

    private RepeatLoader Start(string url, int fails)
    {
        var loader = new RepeatLoader(url)
        {
            Fails = fails,
            OnSuccess = _outcomes.Add,
            OnFail = error => _outcomes.Add(Utils.NumberText(error.Id)),
        };
        loader.UrlVariables["name"] = "a & b";
        loader.Start();
        return loader;
    }
}
