using System.Runtime.InteropServices;
using System.Text.Json;

namespace Ostrel.Game.Server;

/// <summary>
/// The way of every action of the player to the server. Tasks wait in a queue and leave in batches, one batch at a time;
/// a batch leaves the queue only when the server has confirmed it, and is sent again until then.
/// What the server pushes along with its answers goes to whoever has registered for it.
/// </summary>
public sealed partial class CommunicationStack : ContextEventDispatcher, IDisposable
{
    private const int MaxResendCount = 8;
    private const int TotalTasksPerCollection = 50;
    private const int KeptResponses = 3;

    // In seconds.
    private const int SynchroDelay = 2;
    private const int WatchdogDelay = 32;
    private const int ResendDelay = 32;
    private const int LongestFarewell = 3;
    private const int NothingDue = int.MaxValue;

    private static readonly Logger Log = Logger.Of<CommunicationStack>();

    private readonly SessionData _sessionData = GameContext.SessionData;
    private readonly GameSettingsModel _gameSettingsModel = GameContext.GameSettings;
    private readonly List<ITask> _tasks = [];
    private readonly Dictionary<string, Action<JsonElement>> _pushHandlers = [];
    private readonly Dictionary<int, StateSnapshot> _snapshots = [];
    private readonly Queue<string> _communicationLog = [];
    private readonly List<Action> _stackEmptyCallbacks = [];

    /// <summary>None once the stack has stopped.</summary>
    private SynchronizedTime? _synchronizedTime = GameContext.SynchronizedTime;
    private HttpRequest? _http;
    private int _nearestTimeToGo = NothingDue;

    /// <summary>Something in the queue has an answer for which the player waits.</summary>
    private bool _isHurried;
    private int _totalTasksSent;
    private int _sendTriesCount;
    private bool _isFirstSend;
    private double _sendTime;
    private string _httpStatus = "";
    private string _lastSentMsg = "";
    private bool _diffAlreadyLogged;
    private Action? _farewell;

    public CommunicationStack(int syncInterval)
    {
        SetSyncInterval(syncInterval);
        HandlePush(TagName.SyncInterval, value => SetSyncInterval(JsonView.ToInt(value)));
        HandlePush(TagName.PushItem, value => DispatchEvent(new CommunicationStackEvent(CommunicationStackEvent.PushItem) { Data = value }));
        HandlePush(
            TagName.PushItemShowOnly,
            value => DispatchEvent(new CommunicationStackEvent(CommunicationStackEvent.PushItemShowOnly) { Data = value }));
        _ = TaskJson.WarmUp();
    }

    /// <summary>Tells of every send, also of one that is repeated.</summary>
    public UISignal0 SignalCollectionSent { get; } = new();

    /// <summary>Takes the snapshot of the models that the server's answer is compared with.</summary>
    public Func<StateSnapshot>? SnapshotGameState { get; set; }

    /// <summary>Tasks still queue up, but none is sent.</summary>
    public bool SynchroPaused { get; set; }

    /// <summary>A batch is under way.</summary>
    public bool WaitingForResponse { get; private set; }

    /// <summary>All that the player did has reached the server.</summary>
    public bool StackEmpty => !WaitingForResponse && _tasks.Count == 0;

    /// <summary>The tasks of the batch under way count too.</summary>
    public int TasksWaitingCount => _tasks.Count;

    /// <summary>In their order, beginning with those of the batch under way.</summary>
    public IReadOnlyList<ITask> QueuedTasks => _tasks;

    /// <summary>Started, and not yet stopped.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>A batch that is made leaves only with <see cref="ReleaseRequest"/>, so that the city can be saved first.</summary>
    public bool HoldsRequests { get; set; }

    public bool HasHeldRequest { get; private set; }

    /// <summary>The number of the batch that is under way, or goes next.</summary>
    public int CollectionId { get; private set; } = 1;

    /// <summary>As the server wishes it, in seconds. The stack keeps its own time.</summary>
    public int SyncInterval { get; private set; }

    /// <summary>The last batch and the latest answers without their secrets, for reports of errors.</summary>
    public string CommLog =>
        $"LAST SENT:\n{Secrets.Mask(_lastSentMsg)}\nRESPONSES:\n{Secrets.Mask(string.Join("\n###\n", _communicationLog.Reverse()))}";

    /// <summary>Gives a key of the server's pushes to its owner.</summary>
    public void HandlePush(string tagName, Action<JsonElement> handler) => _pushHandlers[tagName] = handler;

    public void Start()
    {
        IsRunning = true;
        _synchronizedTime?.AddTrigger(Update, 1, repeat: true);
    }

    /// <summary>Ends the sending for good. What is queued is lost, unless <see cref="Finish"/> came first.</summary>
    public void Stop()
    {
        IsRunning = false;
        DropRequest();
        if (_synchronizedTime is null)
            return;
        ResetTimersAndTriggers();
        _synchronizedTime.RemoveTrigger(Update);
        _synchronizedTime.RemoveTrigger(EndFarewell);
        _synchronizedTime = null;
        // Whoever waits for the last answer would wait for ever.
        EndFarewell();
    }

    public void Dispose() => Stop();

    /// <summary>
    /// Before the player leaves in good order: sends what is queued and calls back when the server has it all, or after a
    /// few seconds.
    /// </summary>
    public void Finish(Action done)
    {
        // After an error screen nothing runs any more, so nothing would come of waiting.
        if (_synchronizedTime?.HasTrigger(Update) != true || (StackEmpty && !_gameSettingsModel.Changed))
        {
            done();
            return;
        }
        SaveGameSettings();
        _farewell = done;
        _synchronizedTime.AddTrigger(EndFarewell, LongestFarewell);
        _nearestTimeToGo = _synchronizedTime.Timestamp;
        Update();
        OnStackEmpty(EndFarewell);
    }

    /// <summary>Queues a task, which leaves within a few seconds, or at once when asked to.</summary>
    public void AddTask(ITask task, bool triggerUpdate = false)
    {
        if (_synchronizedTime is not { } time)
            return;
        task.Timestamp = time.Timestamp;
        if (_tasks.Count == 0)
            _nearestTimeToGo = time.Timestamp + SynchroDelay;
        // The batch under way stays as it is: it may have to be sent again.
        if (_tasks.Count > _totalTasksSent && _tasks[^1].CanBeMerged(task))
            _tasks[^1].Merge(task);
        else
            _tasks.Add(task);
        if (triggerUpdate && IsRunning)
        {
            _nearestTimeToGo = time.Timestamp;
            Update();
        }
    }

    /// <summary>
    /// The player waits for what the server says to his last deed. Its task may still be on its way into the queue, so all leaves with
    /// the next beat of the clock, or right after the batch that is under way.
    /// </summary>
    public void Hurry() => _isHurried = true;

    public void ReleaseRequest()
    {
        if (!HasHeldRequest)
            return;
        HasHeldRequest = false;
        // Only now: the server reads the city as it was saved, and the command that sent the batch may have booked more since.
        // With more tasks in the queue the server's state after this batch is not the player's.
        if (_isFirstSend && _tasks.Count == _totalTasksSent && SnapshotGameState is { } snapshot)
            _snapshots[CollectionId] = snapshot();
        // Nor is it when a batch is sent again: the player has played on, and the server reads his newest save.
        else if (HoldsRequests)
            _snapshots.Remove(CollectionId);
        _http!.Request(isPost: true);
    }

    /// <summary>Calls back once, when the server has everything; at once when it has already.</summary>
    public void OnStackEmpty(Action callback)
    {
        _stackEmptyCallbacks.Add(callback);
        RunCallbacks();
    }

    /// <summary>The server could not be reached, and is tried again before long.</summary>
    public bool WaitsForTheLine { get; private set; }

    /// <summary>Goes on after a lost connection, beginning with the batch that got stuck.</summary>
    public void TryToReconnect()
    {
        if (_synchronizedTime is not { } time)
            return;
        _sendTriesCount = 0;
        _httpStatus = "";
        // A player who asks for the line wants it, whatever a tester has switched off.
        SynchroPaused = WaitingForResponse = false;
        time.AddTrigger(Update, 1, repeat: true);
        Log.Info("retrySendTaskCollection from tryToReconnect, tasks length {0}", _tasks.Count);
        RetrySendTaskCollection();
    }

    /// <summary>Queues the player's settings if they have changed.</summary>
    public void SaveGameSettings()
    {
        var settings = _gameSettingsModel;
        if (!settings.Changed)
            return;
        AddTask(new SaveSettingTask(new SavedSettings
        {
            Fx = settings.FxChosen,
            Clouds = settings.Clouds,
            Music = settings.MusicChosen,
            Snow = settings.Snow,
            FastShips = settings.FastShips,
            GemConfirmation = settings.GemConfirmation,
            MusicVolume = settings.MusicVolume,
            FxVolume = settings.FxVolume,
            MapScale = Thousandths(settings.MapScale),
            Scale = Thousandths(settings.CityScale),
        }));
        settings.Changed = false;
    }

    private static int Thousandths(double scale) => (int)Math.Floor(scale * 1000 + 0.5);

    private void SetSyncInterval(int seconds) => SyncInterval = Math.Max(2, seconds);

    private void Update()
    {
        if (WaitingForResponse || SynchroPaused)
            return;
        if (_tasks.Count == 0)
        {
            SaveGameSettings();
        }
        else if (_isHurried || _nearestTimeToGo - _synchronizedTime!.Timestamp is <= 0 or > SynchroDelay) // more only after the time was corrected
        {
            _isHurried = false;
            SaveGameSettings();
            _totalTasksSent = Math.Min(TotalTasksPerCollection, _tasks.Count);
            SendTaskCollection(retry: false);
        }
    }

    private void EndFarewell()
    {
        var done = _farewell;
        _farewell = null;
        done?.Invoke();
    }

    private void RunCallbacks()
    {
        if (!StackEmpty)
            return;
        var callbacks = _stackEmptyCallbacks.ToArray();
        _stackEmptyCallbacks.Clear();
        foreach (var callback in callbacks)
            callback();
    }

    private void SendTaskCollection(bool retry)
    {
        var time = _synchronizedTime!;
        ResetTimersAndTriggers();
        time.AddTrigger(OnWatchdogTimeout, WatchdogDelay);
        WaitingForResponse = true;
        WaitsForTheLine = false;
        _sendTriesCount++;
        _sendTime = SynchronizedTime.LocalTime;

        var text = TaskCollection.Write(CollectionsMarshal.AsSpan(_tasks)[.._totalTasksSent], CollectionId, time.Timestamp);
        _isFirstSend = !retry;
        if (!retry)
            _lastSentMsg = text;
        // An answer to an earlier send of this batch would come too late.
        DropRequest();
        _http = new HttpRequest(AppConfig.GetSynchronizeURL())
        {
            OnStatus = OnTaskCollectionHttpStatus,
            OnData = OnTaskCollectionResponse,
            OnError = OnTaskCollectionIOError,
        };
        _http.AddParameter("pid", Utils.NumberText(_sessionData.Pid));
        _http.AddParameter("session_id", _sessionData.SessionId);
        _http.AddParameter("data", text);
        _http.AddParameter("sig", TaskCollection.Sign(text, _sessionData.SessionId, AppConfig.Signature));
        _http.AddParameter("json", "true");
        HasHeldRequest = true;
        if (!HoldsRequests)
            ReleaseRequest();
        SignalCollectionSent.Dispatch();
        Log.Debug("\nSendTask: as retry {0} \n{1}", retry ? "true" : "false", Secrets.Mask(text));
    }

    private void RetrySendTaskCollection()
    {
        if (_totalTasksSent > 0)
            SendTaskCollection(retry: true);
    }

    private void ResetTimersAndTriggers()
    {
        _synchronizedTime!.RemoveTrigger(OnWatchdogTimeout);
        _synchronizedTime.RemoveTrigger(RetrySendTaskCollection);
    }

    private void DropRequest()
    {
        _http?.Cancel();
        _http = null;
        HasHeldRequest = false;
    }

    private void OnTaskCollectionHttpStatus(HttpRequest request, int status) => _httpStatus += $"{status};";

    private void OnTaskCollectionIOError(HttpRequest request, string text)
    {
        ResetTimersAndTriggers();
        HandleTaskCollectionFailed(ErrorCode.TaskIOError);
    }

    private void OnWatchdogTimeout()
    {
        _httpStatus += "T;";
        HandleTaskCollectionFailed(ErrorCode.WatchdogTimeout);
    }

    private void HandleTaskCollectionFailed(int code)
    {
        var time = _synchronizedTime!;
        if (_sendTriesCount > MaxResendCount)
        {
            Log.Verbose(
                LogLevel.Warn,
                "Task collection failed with ErrorCode: {0} HTTP status {1}",
                tags: [LogTag.Communication],
                parameters: [code, _httpStatus]);
            time.RemoveTrigger(Update);
            DispatchEvent(new CommunicationStackEvent(CommunicationStackEvent.LostConnection));
            return;
        }
        // The device's clock may have been set back since.
        var delay = Math.Min(ResendDelay, ResendDelay - (SynchronizedTime.LocalTime - _sendTime) / 1000);
        if (delay > 0)
        {
            WaitsForTheLine = true;
            time.AddTrigger(RetrySendTaskCollection, delay);
            return;
        }
        Log.Info(
            "retrySendTaskCollection from handleTaskCollectionFailed immediate, tasks length {0} code {1} totalTaskSent {2}",
            _tasks.Count,
            code,
            _totalTasksSent);
        RetrySendTaskCollection();
    }
}
