/*
 * Decides what becomes of the answer to a batch of tasks. OnTaskCollectionResponse checks it in
 * turn for readable JSON, an error of the whole batch, an error of one task and the right batch
 * number. Doubtful answers go to HandleTaskCollectionFailed, which leaves the batch in the queue
 * to be sent again; errors the server states go to Halt, except that it is still working. Accept
 * alone takes tasks off the queue and raises CollectionId, then applies the pushes and tells the
 * listeners.
 */
using System.Text.Json;

namespace Ostrel.Game.Server;

/// <content>What becomes of the server's answers.</content>
public sealed partial class CommunicationStack
{
    private static readonly string[] CommunicationTags = [LogTag.Communication];

    private static bool IsError(JsonView result) => result.Text("result") == "ERROR";

    /// <summary>
    /// Yields the first failed task; null means either that none failed or that "task" is no array.
    /// </summary>
    private static JsonView? FindTaskError(JsonView response)
    {
        if (response.Value("task") is not { ValueKind: JsonValueKind.Array } results)
            return null;
        foreach (var result in results.EnumerateArray())
        {
            if (IsError(new JsonView(result)))
                return new JsonView(result);
        }
        return null;
    }

    private void OnTaskCollectionResponse(HttpRequest request, string text)
    {
        // The old watchdog and resend must go first, since the failure path below may arm a new
        // resend.
        ResetTimersAndTriggers();
        if (JsonView.Parse(text) is not { } response)
        {
            // The batch stays queued and WaitingForResponse stays true, so only a resend can move
            // it on.
            HandleTaskCollectionFailed(ErrorCode.TaskCorruptedXml);
            return;
        }
        Log.Debug("\nResponseData: \n{0}", Secrets.Mask(text));
        // Kept unmasked; CommLog masks on reading. A fourth answer pushes out the oldest.
        _communicationLog.Enqueue(text);
        if (_communicationLog.Count > KeptResponses)
            _communicationLog.Dequeue();

        // Errors come before the number check. An answer for batch 6 while 7 is under way counts
        // as failed, and 7 is sent again.
        if (IsError(response))
            OnServerError(response);
        else if (FindTaskError(response) is { } taskError)
            Halt("Task error.", taskError.Text("desc") is { Length: > 0 } reason ? reason : "Task error.", taskError.Int("error_code"));
        else if (!response.Has("task_id"))
            HandleTaskCollectionFailed(ErrorCode.MissingCollectionId);
        else if (response.Int("task_id") != CollectionId)
            HandleTaskCollectionFailed(ErrorCode.TaskWrongCollectionId);
        else
            Accept(response);
    }

    private void OnServerError(JsonView response)
    {
        const string general = "Task collection error.";
        switch (response.Int("error_code"))
        {
            case ErrorCode.WorkingOnCollection:
                // Asks again through the resend delay: 5 seconds after sending, 27 of the 32
                // remain.
                HandleTaskCollectionFailed(ErrorCode.WorkingOnCollection);
                break;
            case ErrorCode.CollectionInFuture:
                Halt("Task collection error: Future collection.", general, ErrorCode.CollectionInFuture);
                break;
            case var code:
                Halt(general, response.Text("desc") ?? general, code);
                break;
        }
    }

    /// <summary>The server does not follow any more. The error's report ends the game, so nothing is armed again.</summary>
    private static void Halt(string message, string reason, int code) =>
        Log.Verbose(LogLevel.Error, message, new ServerError(reason, code), CommunicationTags);

    private void Accept(JsonView response)
    {
        // Kept because CollectionId moves on before the events and the snapshot need the answered
        // number.
        var collectionId = CollectionId;
        _sendTriesCount = 0;
        _httpStatus = "";
        WaitingForResponse = false;
        CollectionId++;
        // New tasks are only added behind the sent ones, so the front is exactly this batch: of 60
        // queued, 50 go and 10 stay.
        _tasks.RemoveRange(0, _totalTasksSent);
        _totalTasksSent = 0;
        var time = _synchronizedTime!;
        _nearestTimeToGo = _tasks.Count == 0 ? NothingDue : time.Timestamp + (_farewell is null ? SynchroDelay : 0);
        // This may be a late answer to the last try, after the connection was given up.
        time.AddTrigger(Update, 1, repeat: true);

        // Listeners may queue tasks or look at StackEmpty, so the queue and flags must be settled
        // before this.
        DispatchEvent(new CommunicationStackEvent(CommunicationStackEvent.ResponseRecieved, collectionId) { Data = response.Element });
        ParseResponseData(response, collectionId);
        RunCallbacks();
        DispatchEvent(new CommunicationStackEvent(CommunicationStackEvent.ResponseParsed, collectionId));
        // Still set when tasks remain; the next batch then leaves without waiting for the clock.
        if (_farewell is not null)
            Update();
    }

    private void ParseResponseData(JsonView response, int collectionId)
    {
        if (response.Object("push") is { } push)
            ApplyPush(push.Element, collectionId);
        // Without a push nothing is compared, but the snapshot must still go, or it would stay in
        // the dictionary.
        _snapshots.Remove(collectionId);
        // The time since the last send goes along with the server's time. A handler may have
        // stopped the stack, hence the null check.
        if (response.Has("time"))
            _synchronizedTime?.UpdateTimestamp(response.Int("time"), SynchronizedTime.LocalTime - _sendTime);
    }

    private void ApplyPush(JsonElement push, int collectionId)
    {
        // The rewards of a new level may decide what else fits.
        if (push.TryGetProperty(TagName.LevelUp, out var level))
            Push(TagName.LevelUp, level);
        foreach (var change in push.EnumerateObject())
        {
            if (change.Name != TagName.LevelUp)
                Push(change.Name, change.Value);
        }
        // Compared only after every push is applied, as the player's level must be the new one.
        // Remove stands first so that the snapshot goes even when a difference was logged before.
        if (_snapshots.Remove(collectionId, out var snapshot) && !_diffAlreadyLogged
            && snapshot.FindDifferences(push, GameContext.PlayerFigures.Level) is { Length: > 0 } differences)
        {
            _diffAlreadyLogged = true;
            Log.Verbose(LogLevel.Warn, $"{differences}##########\n{CommLog}", tags: [LogTag.Diff]);
        }
    }

    /// <summary>Hands a pushed value to the owner of its key.</summary>
    public void Push(string tagName, JsonElement value)
    {
        // A key without a handler is passed over.
        if (_pushHandlers.TryGetValue(tagName, out var handler))
            handler(value);
    }
}
