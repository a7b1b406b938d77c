using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>
/// One lesson. Its record lists speeches and "trigger" entries; its script, <see cref="Run"/>, has a step for each of the latter.
/// A script that waits when the lesson is disposed is never woken.
/// </summary>
public abstract partial class PersonalTaskControllerNew(PersonalTaskNew task) : ContextEventDispatcher, IDisposable
{
    private const double GuideFade = 0.3;

    private static readonly Logger Log = Logger.Of<PersonalTaskControllerNew>();

    private readonly SubscriptionScope _subscriptions = new();
    private readonly Belongings _belongings = new();
    private PersonalGuideNew? _personalGuide;
    private MainHUDGuideControl? _guideHUD;
    private bool _entryIsOpen;
    private bool _isSpeaking;
    private bool _taskSent;

    public string? Type => task.Type;

    public int GuideTaskId => task.Id;

    public bool IsDone => task.Done;

    /// <summary>How many steps have begun.</summary>
    public int TriggerIdx { get; private set; }

    public virtual bool UseGuideHUD => false;

    /// <summary>How many entries have been played.</summary>
    protected int SpeechIdx { get; private set; }

    /// <summary>What takes the places of "%s" in the speeches.</summary>
    protected IReadOnlyList<string> Replace { get; set; } = [];

    protected bool IsRunning => _personalGuide is not null;

    protected PersonalGuideNew Guide => _personalGuide!;

    protected MainHUDGuideControl Hud => _guideHUD!;

    /// <summary>Whether the player has what the lesson leaves behind. Without it he has not learnt it, and it comes again.</summary>
    public virtual bool HasResult => true;

    /// <summary>The player has done by himself what the lesson teaches.</summary>
    protected virtual bool IsLearnt => false;

    protected bool RequiredTaskIsDone => task.RequiredTaskId == 0 || GameContext.PersonalGuideModelNew!.IsTaskDone(task.RequiredTaskId);

    /// <summary>Asked once a second. The player may have left the lesson before, and lack what it would have brought.</summary>
    public virtual bool IsStartable() => RequiredTaskIsDone;

    public async void Start(PersonalGuideNew overlay, MainHUDGuideControl? guideHUD)
    {
        // The same lesson may have ended anywhere.
        _entryIsOpen = _isSpeaking = _isRepeating = _isSpeechFollowed = _canGoBack = _goesBack = false;
        Shortcut = null;
        _heardAt = 0;
        (_personalGuide, _guideHUD, SpeechIdx, TriggerIdx) = (overlay, guideHUD, 0, 0);
        overlay.MapButton(overlay.BtnSpeech, overlay.BtnNext.OnTriggered.Dispatch);
        overlay.MapButton(overlay.BtnNext, OnBtnSpeech);
        overlay.MapButton(overlay.BtnAction, OnBtnActionTriggered);
        overlay.SetDebugText(task.Id, task.Type);
        overlay.SetOverlay(0, 0);
        _belongings.AddTrigger(Poll, PollSeconds, repeat: true);
        GameContext.Barrels.IsHeldBack = true;
        (overlay.AnswerStray, overlay.AnswerWayOut) = (AnswerStray, AnswerWayOut);
        // He says himself where to sail.
        UI.HideAll(UIView.SelectDestinationHint);
        if (guideHUD is not null)
            SetRealHUDVisible(false);
        try
        {
            await Run();
            await Read();
        }
        catch (GuideStuckException stuck)
        {
            Log.Warn("The lesson {0} ends at its step {1}: {2}", task.Type, TriggerIdx, stuck.Message);
        }
        finally
        {
            if (HasResult)
                Finish();
            CloseEntry();
            // The next lesson begins with this, and it may be the same one.
            if (IsRunning)
                Leave();
        }
    }

    public void Dispose()
    {
        _subscriptions.Clear();
        Leave();
        GC.SuppressFinalize(this);
    }

    /// <summary>Takes the lesson off the screen. It is not done by that, and the main display stays as it is.</summary>
    private void Leave()
    {
        _belongings.Clear();
        _waitFrames?.Dispose();
        _waiting = null;
        if (_personalGuide is { } overlay)
        {
            GameContext.CityScreen!.CameraLock = GameContext.MapScreen!.CameraLock = false;
            (GameContext.TreasureHuntScreen as BaseScreen)?.CameraLock = false;
            _personalGuide = null;
            overlay.FadeOutAndClose(closeOnComplete: true);
            _guideHUD?.Close();
            _guideHUD = null;
            GameContext.Barrels.IsHeldBack = false;
            OnEnded();
        }
        DispatchEvent(new PersonalTaskControllerEvent(PersonalTaskControllerEvent.FinishedTask));
    }

    protected static void SetRealHUDVisible(bool visible) => MainHUDControl.Current?.SetVisible(visible);

    /// <summary>The script. Its end is the end of the lesson.</summary>
    protected abstract Task Run();

    /// <summary>A speech is on the screen; <see cref="SpeechIdx"/> counts it already.</summary>
    protected virtual void OnSpeech()
    {
    }

    /// <summary>A lesson that has run puts back what it changed.</summary>
    protected virtual void OnEnded()
    {
    }

    /// <summary>What the player has learnt already ends unseen.</summary>
    public void FinishIfLearnt()
    {
        if (!IsDone && RequiredTaskIsDone && IsLearnt)
            Finish();
    }

    protected virtual void Finish()
    {
        if (!_taskSent)
            Report(task.Id, finished: true);
        task.Done = _taskSent = true;
        Dispose();
    }

    /// <summary>
    /// Plays the speeches up to the next step, which begins while the last of them is still on the screen: the player may do at once
    /// what it asks for.
    /// </summary>
    /// <param name="named">What the last speech is about, if the camera is only on its way there.</param>
    protected async Task Step(GuideTarget named = default)
    {
        CloseEntry();
        while (task.GetSpeech(SpeechIdx) is { } speech)
        {
            if (IsTrigger(speech))
            {
                _entryIsOpen = true;
                TriggerIdx++;
                return;
            }
            await Read();
            Speak(speech, task.GetSpeech(SpeechIdx + 1) is { } next && IsTrigger(next) ? named : default);
        }
        throw new GuideStuckException("its list of speeches is too short");
    }

    /// <summary>For what may only happen once the player has read the last speech, or done what it asks for.</summary>
    protected Task Read() => WaitFor(() => !_isSpeaking || _takesShortcut);

    /// <summary>Passes over steps and their speeches: the player took them before he closed the game.</summary>
    protected void SkipSteps(int count)
    {
        CloseEntry();
        for (var last = TriggerIdx + count; TriggerIdx < last && task.GetSpeech(SpeechIdx) is { } speech; SpeechIdx++)
        {
            if (IsTrigger(speech))
                TriggerIdx++;
        }
    }

    protected void Report(int taskId, bool finished) => GameContext.CommunicationStack.AddTask(new FinishPersonalGuideTask
    {
        TaskId = taskId,
        GuideId = GameContext.PersonalGuideModelNew!.DefId,
        TriggerId = SpeechIdx,
        IsTaskFinished = finished ? 1 : 0,
    });

    /// <summary>Until the lesson is disposed.</summary>
    protected void Listen<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent =>
        _subscriptions.Add(model, type.Name, listener, () => model.AddEventListener(type, listener), () => model.RemoveEventListener(type, listener));

    protected void Own(IDisposable thing) => _belongings.Own(thing);

    private void Speak(PersonalTaskSpeechDefinition speech, GuideTarget named)
    {
        (_entryIsOpen, _isSpeaking, _isSpeechFollowed) = (true, true, false);
        Guide.SetGuide(1, GuideFade);
        Guide.SetSpeech(speech, Replace, named);
        CloseEntry();
        OnSpeech();
        Guide.TakePlace();
    }

    private static bool IsTrigger(PersonalTaskSpeechDefinition speech) => string.Equals(speech.Loca, "trigger", StringComparison.OrdinalIgnoreCase);

    /// <summary>An entry counts as played, and is reported, when the script first waits or goes on.</summary>
    private void CloseEntry()
    {
        if (!_entryIsOpen)
            return;
        _entryIsOpen = false;
        SpeechIdx++;
        Report(task.Id, finished: false);
    }

    private void OnBtnSpeech()
    {
        if (_personalGuide is not { } guide)
            return;
        if (guide.IsTextAnimating)
        {
            guide.FinishTextAnimation();
            return;
        }
        EndSpeech();
        Poll();
    }

    private void EndSpeech()
    {
        if (!_isSpeaking)
            return;
        _isSpeaking = _isRepeating = false;
        _heardAt = Seconds;
        Guide.SetGuide(0, GuideFade);
    }
}
