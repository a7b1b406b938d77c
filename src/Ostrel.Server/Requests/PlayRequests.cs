using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>The requests of a game that is logged in.</summary>
internal sealed class PlayRequests(
    PlayerStore store, DocumentQueue documents, ContentFiles content, ServerClock clock, string signatureText, Action<string> log)
{
    private const int SyncInterval = 6;

    /// <summary>The whole state of the player. From here on this session is the one that counts.</summary>
    public ServerAnswer Login(ServerRequest request)
    {
        // A game that starts anew without ending the program may have handed over its last state a moment ago.
        documents.Flush();
        if (Refuse(request, out var session) is { } refusal)
            return refusal;
        var now = clock.Now;
        var player = store.Enter(session, now, (owned, lastLogin) => new OwnedState(owned).CountLogin(lastLogin, now));
        var answer = player.Document;
        answer["result"] = "OK";
        answer["pid"] = session.PlayerId.ToString();
        answer["session_id"] = session.Id;
        answer["time"] = now;
        answer["sync_interval"] = SyncInterval;
        answer["last_regen"] = player.SavedAt;
        var figures = new ServerPlayer(session.PlayerId, answer["level"]?.GetValue<int>() ?? 1, now, content.Rules);
        answer["quest_system"] ??= new QuestBook(content.Rules, figures).Open();
        new OwnedState(player.Owned).WriteTo(answer, content.Rules);
        return ServerAnswer.Json(answer);
    }

    public ServerAnswer Update(ServerRequest request) => RefuseUnlessCurrent(request, out _) ?? ServerAnswer.Ok;

    public ServerAnswer FriendList(ServerRequest request) =>
        RefuseUnlessCurrent(request, out _) ?? ServerAnswer.Json("""{"friend":{"item":[]}}""");

    public ServerAnswer Synchronize(ServerRequest request)
    {
        if (RefuseUnlessCurrent(request, out var session) is { } refusal)
            return refusal;
        var data = request.Field("data");
        if (!TaskBatch.IsSigned(data, session.Id, signatureText, request.Field("sig")))
            return ServerAnswer.Refused(400);
        using var batch = TaskBatch.Read(data);
        if (batch is null)
            return ServerAnswer.Refused(400);
        return store.Answer(session, batch.Id, owned => Work(batch, new OwnedState(owned))) is { } answer
            ? ServerAnswer.Json(answer)
            : ServerAnswer.Error(ServerError.WrongCollection, "Wrong collection id.");
    }

    private string Work(TaskBatch batch, OwnedState owned)
    {
        var now = clock.Now;
        var push = new JsonObject();
        var results = new JsonArray();
        foreach (var task in batch.Tasks)
        {
            var action = task.GetProperty("action").GetString()!;
            try
            {
                TaskActions.Run(action, new TaskContext(task, owned, push, now));
            }
            catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException or FormatException)
            {
                // One odd task must not end the player's session, which an error in the answer would do.
                log($"Task {action} could not be read: {error.Message}");
            }
            results.Add(new JsonObject { ["action"] = action, ["result"] = "OK" });
        }
        var answer = new JsonObject { ["result"] = "OK", ["task_id"] = batch.Id, ["time"] = now, ["task"] = results };
        if (push.Count > 0)
            answer["push"] = push;
        return answer.ToJsonString();
    }

    private ServerAnswer? RefuseUnlessCurrent(ServerRequest request, out PlayerSession session) =>
        Refuse(request, out session)
        ?? (store.IsCurrent(session) ? null : ServerAnswer.Error(ServerError.InvalidSession, "Not logged in."));

    private ServerAnswer? Refuse(ServerRequest request, out PlayerSession session)
    {
        session = store.FindSession(request.Field("session_id"))!;
        if (session is null)
            return ServerAnswer.Error(ServerError.InvalidSession, "Unknown session.");
        if (request.Field("pid") != session.PlayerId.ToString())
        {
            return int.TryParse(request.Field("pid"), out var playerId) && store.PlayerExists(playerId)
                ? ServerAnswer.Error(ServerError.InvalidSession, "The session belongs to another player.")
                : ServerAnswer.Error(ServerError.PlayerNotFound, "Unknown player.");
        }
        return store.IsReplaced(session) ? ServerAnswer.Error(ServerError.ReplacedSession, "A newer session has taken over.") : null;
    }
}
