/*
 * Tests how CommunicationStack batches tasks, repeats them, reads answers and shuts down, over
 * real HTTP to a LoopbackServer. The constructor registers the session, points AppConfig at the
 * server and starts the stack. The tests then queue tasks, move the clock with PassSeconds and
 * wait with PumpUntil for what the traffic brings about. Unless a test sets _answer, a batch is
 * confirmed with its own task_id. What the stack reports is gathered in _events, and received
 * responses are counted in _answers.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>The channel on a server that answers what the test says.</summary>
public sealed class CommunicationStackTests : ChannelTest
{
    private readonly LoopbackServer _server;
    private readonly CommunicationStack _stack;
    private readonly List<string> _events = [];
    /// <summary>
    /// Null confirms each batch; a function decides by request number, from 1, and its null result
    /// holds the answer back until AnswerLate.
    /// </summary>
    private Func<int, string?>? _answer;
    private int _answers;

    public CommunicationStackTests()
    {
        // Runs on the server's side after the request was recorded, so Requests[number - 1] is the
        // one to answer.
        _server = new LoopbackServer(number => _answer is null ? Ok(TaskId(_server!.Requests[number - 1])) : _answer(number));
        _stack = Register();
        AppConfig.Server = new Uri(_server.Url);
        AppConfig.Signature = "12345678";
        _stack.AddEventListener(CommunicationStackEvent.LostConnection, Remember);
        _stack.AddEventListener(CommunicationStackEvent.ResponseParsed, Remember);
        _stack.Start();
        HttpRequest.HttpSignal.Add(CountAnswers);
    }

    public override void Dispose()
    {
        // HttpSignal is static and would go on calling this finished test if the handler stayed.
        HttpRequest.HttpSignal.Remove(CountAnswers);
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void ABatchIsWrittenAndSignedAsServersKnowIt()
    {
        // Each task carries the time it was queued, 1780272000 and one second more, and the batch
        // the time it was sent, two seconds after the first task. The text is compared to the
        // letter, line breaks included.
        _stack.AddTask(new ActivateItemsOfferTask { PlayerLevel = 3, DefId = 4 });
        PassSeconds(1);
        _stack.AddTask(new HeartbeatTask());
        PassSeconds(1);
        PumpUntil(() => _stack.StackEmpty);

        var fields = Fields(Assert.Single(_server.Requests));
        Assert.Equal(
            "{\"task\": [\n{\n\"action\": \"activate_items_offer\",\n\"player_level\":3,\"def_id\":4,\"time\": 1780272000\n},\n"
            + "{\n\"action\": \"heartbeat\",\n\"time\": 1780272001\n}\n],\n\"task_id\": 1,\n\"time\": 1780272002\n}\n",
            fields["data"]);
        Assert.Equal(("7", "abc", "true"), (fields["pid"], fields["session_id"], fields["json"]));
        Assert.Equal("dadf55581764268a54f19b50f22d1dcc", fields["sig"]);
    }

    /// <summary>
    /// CollectionId starts at 1 and rises with each confirmed batch, so waiting for batch + 1 makes
    /// sure that one batch is done before time moves on for the next. At 50 tasks a batch, 120
    /// tasks leave as 50, 50 and 20.
    /// </summary>
    [Fact]
    public void ALongQueueLeavesInBatches()
    {
        for (var i = 1; i <= 120; i++)
            _stack.AddTask(Guide(i));
        for (var batch = 1; batch <= 3; batch++)
        {
            PassSeconds(2);
            PumpUntil(() => _stack.CollectionId == batch + 1);
        }

        Assert.Equal([50, 50, 20], _server.Requests.Select(request => Batch(request).GetProperty("task").GetArrayLength()));
        Assert.True(_stack.StackEmpty);
    }

    [Fact]
    public void TheBatchUnderWayIsNeverChanged()
    {
        _answer = _ => null;
        _stack.AddTask(Mark(1), triggerUpdate: true);
        // These two can merge with each other, giving the ids "2,3", but not with the first task,
        // which has already been handed over for sending.
        _stack.AddTask(Mark(2));
        _stack.AddTask(Mark(3));
        Assert.Equal(2, _stack.TasksWaitingCount);
        // Requests takes the lock that the server holds while it answers. Once the count reads 1,
        // the first connection is held back and _answer can change without confirming it early.
        PumpUntil(() => _server.Requests.Count == 1);
        _answer = null;
        _server.AnswerLate(Ok(1));
        PumpUntil(() => _stack.CollectionId == 2);
        PassSeconds(2);
        PumpUntil(() => _stack.StackEmpty);

        Assert.Equal(["1", "2,3"], _server.Requests.Select(request => Batch(request).GetProperty("task")[0].GetProperty("object_id").ToString()));
    }

    [Fact]
    public void AfterNineFailuresThePlayerHasToAskForMore()
    {
        _answer = _ => LoopbackServer.Answer("busy", 503);
        _stack.AddTask(Guide(1), triggerUpdate: true);
        for (var number = 1; number <= 9; number++)
        {
            PumpUntil(() => _server.Requests.Count == number);
            Assert.Empty(_events);
            // Long enough for the pause before the next attempt, so each round brings one more
            // request; only the ninth failure raises the event.
            PassSeconds(32);
        }
        PumpUntil(() => _events.Count > 0);
        Assert.Equal(["CommunicationStackEvent.LOST_CONNECTION -1"], _events);
        PassSeconds(600);

        _answer = null;
        _stack.TryToReconnect();
        PumpUntil(() => _stack.StackEmpty);
        Assert.Equal("CommunicationStackEvent.RESPONSE_PARSED 1", _events[^1]);
        // Each attempt carries the same task_id, the one after the reconnect included.
        Assert.All(_server.Requests, request => Assert.Equal(1, TaskId(request)));
    }

    [Fact]
    public void AnAnswerAfterTheConnectionWasGivenUpOpensItAgain()
    {
        _answer = _ => null;
        _stack.AddTask(Guide(1), triggerUpdate: true);
        for (var number = 1; number <= 9; number++)
        {
            PumpUntil(() => _server.Requests.Count == number);
            PassSeconds(32);
        }
        Assert.Equal(["CommunicationStackEvent.LOST_CONNECTION -1"], _events);
        _answer = null;
        // All held connections get this answer, but the batch is confirmed just once: CollectionId
        // goes to 2 here and to 3 after the second task.
        _server.AnswerLate(Ok(1));
        PumpUntil(() => _stack.StackEmpty);

        _stack.AddTask(Guide(2));
        PassSeconds(2);
        PumpUntil(() => _stack.StackEmpty);
        Assert.Equal(3, _stack.CollectionId);
    }

    /// <summary>
    /// An answer confirms the batch only with the task_id of the batch under way. A login page, a
    /// missing or different task_id and the error 2005 leave the batch unconfirmed, and it is sent
    /// again.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("<html>Please log in to this network</html>")]
    [InlineData("""{"result":"OK"}""")]
    [InlineData("""{"result":"OK","task_id":2}""")]
    [InlineData("""{"result":"ERROR","error_code":2005}""")]
    public void WhatIsNoAnswerToTheBatchIsAskedForAgain(string answer)
    {
        _answer = number => number == 1 ? LoopbackServer.Answer(answer) : Ok(1);
        _stack.AddTask(Guide(1), triggerUpdate: true);
        // The answer has to be read while the clock stands still, so that the pause is measured
        // from zero: nothing at 31 seconds, the second request at 32.
        PumpUntil(() => _answers == 1);
        PassSeconds(31);
        Assert.Single(_server.Requests);
        PassSeconds(1);
        PumpUntil(() => _stack.StackEmpty);
        Assert.Equal(2, _server.Requests.Count);
    }

    /// <summary>
    /// The first two cases refuse the whole batch, with desc as the reason where there is one; the
    /// third has the right task_id but reports a failed task, whose code is taken.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"ERROR","error_code":1009,"desc":"replaced"}""", "Task collection error.", "replaced", 1009)]
    [InlineData("""{"result":"ERROR","error_code":2000}""", "Task collection error: Future collection.", "Task collection error.", 2000)]
    [InlineData("""{"task_id":1,"task":[{"result":"OK"},{"result":"ERROR","error_code":7}]}""", "Task error.", "Task error.", 7)]
    public void AnErrorOfTheServerEndsTheSession(string answer, string message, string reason, int code)
    {
        _answer = _ => LoopbackServer.Answer(answer);
        _stack.AddTask(Guide(1), triggerUpdate: true);
        PumpUntil(() => Logged.Any(entry => entry.Cause is ServerError));

        var entry = Logged.Single(entry => entry.Cause is ServerError);
        Assert.Equal((message, reason, code), (entry.Message, entry.Cause!.Message, ((ServerError)entry.Cause).Id));
        // A repeat after a failed attempt would come well within this time; none may follow such
        // an error.
        PassSeconds(1000);
        Assert.Single(_server.Requests);
    }

    [Fact]
    public void PushesReachTheirOwnersAndDifferencesTheLog()
    {
        GameContext.SetValue(new Figures());
        var pushed = new List<string>();
        foreach (var name in (string[])[TagName.Wreck, TagName.LevelUp])
            _stack.HandlePush(name, value => pushed.Add($"{name} {value}"));
        _stack.AddEventListener(CommunicationStackEvent.PushItem, pushEvent => pushed.Add($"items {pushEvent.Data}"));
        // Chosen against the answer below: two additions of 10 match the server's 20 of material 1
        // and give no line, while material 2 is missing here and counts as 0. Captain 8 differs by
        // one charge. Sailors, 13 against 10, and captain 9, whom only the server has, are not in
        // the expected report.
        _stack.SnapshotGameState = () =>
        {
            var snapshot = new StateSnapshot { Level = 2, Xp = 5.5, Sailors = 13 };
            snapshot.AddMaterial(1, 10);
            snapshot.AddMaterial(1, 10);
            snapshot.AddCaptain(8, 40, 3, "crew");
            return snapshot;
        };
        _answer = number => LoopbackServer.Answer($$"""
            {"task_id":{{number}},"time":1780000000,"push":{"wreck":7,"items":[1],"level_up":3,"unknown":1,"sync_interval":"9","xp":6,"sailors":10,
            "material":{"item":[{"def_id":1,"value":20},{"def_id":2,"value":1}]},
            "captain":{"item":[{"inst_id":8,"def_id":40,"charges":2},{"inst_id":9,"def_id":1,"charges":1}]}
            } }
            """);
        // Both answers carry the same differences, yet one report is expected in the log.
        for (var batch = 1; batch <= 2; batch++)
        {
            _stack.AddTask(new SaveTokenTask { Token = "a-secret" }, triggerUpdate: true);
            PumpUntil(() => _stack.StackEmpty);
        }

        // The order is neither that of the answer nor that in which the handlers were added, where
        // wreck comes first. Take(3) leaves out the pushes of the second batch.
        Assert.Equal(["level_up 3", "wreck 7", "items [1]"], pushed.Take(3));
        Assert.Equal((1780000000, 9), (Time.Timestamp, _stack.SyncInterval));
        var report = Assert.Single(Logged, entry => entry.Tags?.Contains(LogTag.Diff) == true).Message;
        Assert.StartsWith(
            "LEVEL discrepancy, client 2 server 3\nCAPTAINS discrepancy, captain type crew objectId 8 defId 40 client 3 server 2\n"
            + "MATERIAL discrepancy, material id 2 client 0 server 1\nXP discrepancy, client 5.5 server 6\n##########\nLAST SENT:\n",
            report);
        // The report quotes what was last sent, so the token must not show up there.
        Assert.DoesNotContain("a-secret", string.Concat(Logged.Select(entry => entry.Message)));
    }

    [Fact]
    public void ATimeThatIsCorrectedHoldsNothingUp()
    {
        // An hour back. A wait that kept a moment of the old clock as its end would last that
        // hour, but the second task has to leave after two seconds.
        var earlier = Time.Timestamp - 3600;
        _answer = number => LoopbackServer.Answer($$"""{"task_id":{{number}},"time":{{earlier}}}""");
        _stack.AddTask(Guide(1), triggerUpdate: true);
        _stack.AddTask(Guide(2));
        PumpUntil(() => _stack.CollectionId == 2);
        Assert.Equal(earlier, Time.Timestamp);
        PassSeconds(1);
        PassSeconds(1);
        PumpUntil(() => _stack.StackEmpty);

        // The player sets his clock back while a batch is under way.
        _answer = number => number == 3 ? LoopbackServer.Answer("busy") : Ok(3);
        // Request 3 gets no usable answer and request 4 repeats it, so both belong to batch 3. The
        // 32 seconds still have to suffice although the clock went back two hours in between.
        _stack.AddTask(Guide(3), triggerUpdate: true);
        PassSeconds(-7200);
        PumpUntil(() => _answers == 3);
        PassSeconds(32);
        PumpUntil(() => _stack.StackEmpty);
    }

    [Fact]
    public void WhatWasPlayedLastIsSentBeforeTheEnd()
    {
        GameContext.GameSettings.PauseMusicAndFx();
        GameContext.GameSettings.CityScale = 0.75;
        _stack.AddTask(Guide(1));
        var ended = 0;
        // Finish adds a task with the settings behind the one waiting, hence index 1 below.
        // Pausing the sound does not count as switching it off: music is still sent as true, and
        // the scale 0.75 as 750.
        _stack.Finish(() => ended++);
        Assert.Equal(0, ended);
        PumpUntil(() => ended == 1);
        var settings = Batch(Assert.Single(_server.Requests)).GetProperty("task")[1].GetProperty("settings");
        Assert.Equal((750, true), (settings.GetProperty("scale").GetInt32(), settings.GetProperty("music").GetBoolean()));

        // Without an answer the player does not wait for ever, and after an error he does not wait at all.
        _answer = _ => null;
        _stack.AddTask(Guide(2));
        _stack.Finish(() => ended++);
        // The limit is three seconds: at 2.9 the callback is still waiting, at 3.0 it has run.
        PassSeconds(2.9);
        Assert.Equal(1, ended);
        PassSeconds(0.1);
        Assert.Equal(2, ended);
        _stack.Finish(() => ended++);
        // Stop runs the callback that is still waiting, without time going by. After that Finish
        // runs its own at once, and TryToReconnect must not throw.
        GameContext.Stop();
        Assert.Equal(3, ended);
        _stack.Finish(() => ended++);
        Assert.Equal(4, ended);
        _stack.TryToReconnect();
    }

    [Fact]
    public void TheHeartBeatsOnlyWhenNothingElseIsSent()
    {
        var settings = new SettingsDefinition();
        settings.InitBy(new JsonView(JsonElement.Parse("""{"pairs":{"pair":[{"key":"heartbeat_interval","value":100}]}}""")), ObjectType.Settings, 1);
        using var heartbeat = new Heartbeat(settings);
        // The batch at 60 seconds starts the interval of 100 anew: nothing is queued at 159
        // seconds, and the heartbeat is there at 160.
        PassSeconds(60);
        _stack.AddTask(Guide(1), triggerUpdate: true);
        PumpUntil(() => _stack.StackEmpty);
        PassSeconds(99);
        Assert.True(_stack.StackEmpty);
        PassSeconds(1);
        Assert.Equal(1, _stack.TasksWaitingCount);
    }

    private static int TaskId(string request) => Batch(request).GetProperty("task_id").GetInt32();

    private static string Ok(int number) => LoopbackServer.Answer($$"""{"result":"OK","task_id":{{number}}}""");

    private static NotificationTask Mark(int id) => new(NotificationTask.Create) { ObjectId = id };

    /// <summary>
    /// HttpSignal reports requests too, which are not counted.
    /// </summary>
    private void CountAnswers(int request, string kind, string text) => _answers += kind == "RESPONSE" ? 1 : 0;

    private void Remember(CommunicationStackEvent stackEvent) => _events.Add($"{stackEvent.Type} {stackEvent.CollectionId}");

    private sealed class Figures : IPlayerFigures
    {
        public int Pid => 7;

        public int Level => 3;

        public int MedianCapacity => 0;

        public int MedianCrew => 0;

        public int Timestamp => 0;

        public int CaptainRotationLevel => 0;

        public IReadOnlyList<int> ActiveEvents => [];

        public IReadOnlyCollection<int> HiredCaptains => [];
    }
}
