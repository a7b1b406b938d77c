using System.Text.Json.Nodes;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// A player who is logged in. An answer changes the owned state here alone; it reaches the disk with the first document that was
/// written after the game had applied that answer.
/// </summary>
internal sealed class PlaySession
{
    private const int SyncInterval = 6;
    private const int KeptAnswers = 20;

    private readonly PlayerSession _session;
    private readonly World _world;
    private readonly JsonView _loginAnswer;
    private readonly Dictionary<int, string> _answers = [];
    private readonly Lock _answering = new();

    /// <summary>Held for moments only: the game's main thread takes it to save.</summary>
    private readonly Lock _pairing = new();

    private SavedCity _city;
    private JsonView _owned;
    private JsonView _ownedBefore;
    private int _answered;
    private bool _hasSaved;

    public PlaySession(PlayerSession session, SavedCity saved, World world, int now)
    {
        (_session, _world) = (session, world);
        (_city, var answer) = Arrival.Of(session.PlayerId, saved, world, now);
        _owned = _ownedBefore = _city.Owned;
        _loginAnswer = answer.Freeze();
    }

    public PlayerSession Session => _session;

    public World World => _world;

    /// <summary>Nothing has happened since the login, so the same login once more is a repeated request.</summary>
    public bool IsFresh => _answered == 0 && !_hasSaved;

    public JsonView Owned => _owned;

    public JsonObject LoginAnswer(int now)
    {
        var answer = _loginAnswer.Thaw();
        answer["result"] = "OK";
        answer["pid"] = _session.PlayerId.ToString();
        answer["session_id"] = _session.Id;
        answer["time"] = now;
        answer["sync_interval"] = SyncInterval;
        answer["season_end"] = SeasonCalendar.EndOf(_world.Season);
        return answer;
    }

    /// <summary>Pairs a document with the owned state after the last answer that it knows of; null when that is none of the last two.</summary>
    public SavedCity? Pair(byte[] document, int answered, long now)
    {
        lock (_pairing)
        {
            if (answered != _answered && answered != _answered - 1)
                return null;
            _hasSaved = true;
            return _city = _city.Next(document, answered == _answered ? _owned : _ownedBefore, now);
        }
    }

    /// <summary>
    /// Works a batch off once. The same batch sent again gets the same answer; null when its number is neither the next nor one of
    /// the latest.
    /// </summary>
    /// <param name="notices">Codes of texts that the player is to be shown.</param>
    public string? Answer(TaskBatch batch, int now, Func<IEnumerable<string>> notices)
    {
        lock (_answering)
        {
            if (_answers.TryGetValue(batch.Id, out var known))
                return known;
            if (batch.Id != _answered + 1)
                return null;

            var document = _city.Document;
            var (tasks, stillOpen) = WithDeeds(batch, document);
            var turn = new Turn(_session.PlayerId, document, _owned, _world);
            turn.Run(tasks, now);
            turn.Close(stillOpen, now);
            foreach (var notice in notices())
                turn.Push.AddRow(TagName.PushItemShowOnly, Presents.Message(notice));

            var answer = new JsonObject
            {
                ["result"] = "OK",
                ["task_id"] = batch.Id,
                ["time"] = now,
                // Whatever became of a task: an error in the answer would end the player's session.
                ["task"] = tasks.Select(static task => new JsonObject { ["action"] = task.Action, ["result"] = "OK" }).ToJsonArray(),
            };
            if (turn.Push.Count > 0)
                answer["push"] = turn.Push;
            var owned = turn.Owned.Freeze();
            lock (_pairing)
                (_ownedBefore, _owned, _answered) = (_owned, owned, batch.Id);
            _answers.Remove(batch.Id - KeptAnswers);
            return _answers[batch.Id] = answer.ToJsonString();
        }
    }

    /// <summary>The game saves before a batch leaves, so the batch is the head of the document's open tasks.</summary>
    private static (List<PlayerTask> Sent, List<PlayerTask> StillOpen) WithDeeds(TaskBatch batch, JsonView document)
    {
        var sent = batch.Tasks.Select(static task => new PlayerTask(new JsonView(task))).ToList();
        var open = PlayerTask.OpenIn(document);
        var fits = document.Object(SaveKeys.StandIn)?.Int(SaveKeys.Answered) == batch.Id - 1
            && open.Take(sent.Count).Select(static task => task.Action).SequenceEqual(sent.Select(static task => task.Action));
        return fits ? ([.. sent.Zip(open, static (task, saved) => task with { Deed = saved.Deed })], open[sent.Count..]) : (sent, []);
    }
}
