/*
 * Shows one error screen at a time, shared through _instance. The opening methods go through Open,
 * which creates the screen or reuses it, and Setup then replaces its state and callback. A click
 * records its time, closes the screen if so set, and runs the callback. If an error is opened
 * again soon after, Setup keeps the button disabled for the rest of the delay.
 */
namespace Ostrel.Game.PreGame;

/// <summary>Says why nobody can sign in now, with one button that as a rule tries again, though not in quick succession.</summary>
public sealed class MobileLoginErrorScreen : OuterUIScreen
{
    private const int ClickDelaySeconds = 5;

    private static MobileLoginErrorScreen? _instance;

    private Action? _callback;
    private bool _closeOnClick;
    private int _enableTimeoutId = -1;

    [Component]
    private Button btnConfirm = null!;

    private MobileLoginErrorScreen()
        : base("errorNew") => btnConfirm?.OnTriggered.Add(HandleClick);

    public static void OpenNetworkError(Action retry) => Open(null, retry);

    /// <summary>This client is too old: the button leads to the newest.</summary>
    public static void OpenGoToStoreError()
    {
        // The screen stays after the click, since a visit to the store does not let this client
        // in.
        Open("STORE", MobileStoreUtil.OpenStore, closeOnClick: false);
        // Must follow Open, because Setup makes the button visible each time.
        _instance?.btnConfirm?.Visible = MobileStoreUtil.HasStore;
    }

    public static void OpenGlobalMaintenanceError(Action retry) => Open("GLOBAL_MAINTENANCE", retry);

    public static void OpenPersonalMaintenanceError(Action retry) => Open("PERSONAL_MAINTENANCE", retry);

    public static void OpenBannedError(Action retry) => Open("BANNED", retry);

    public static void OpenLoginError(Action retry) => Open("LOGIN_ERROR", retry);

    public static void Close() => _instance?.Dispose();

    public override void Dispose()
    {
        // The next error then builds a new screen instead of reusing the disposed one.
        _instance = null;
        SynchronizedTime.ClearTimeout(_enableTimeoutId);
        base.Dispose();
    }

    private static void Open(string? state, Action callback, bool closeOnClick = true) =>
        (_instance ??= new MobileLoginErrorScreen()).Setup(state, callback, closeOnClick);

    private void Setup(string? state, Action callback, bool closeOnClick)
    {
        if (View is null)
            return;
        _callback = callback;
        _closeOnClick = closeOnClick;
        if (state is null)
            View.ChangeStateToDefault();
        else
            View.CurrentState = state;
        // A reused screen may still have a timer running from the error before, which would enable
        // the button too early.
        SynchronizedTime.ClearTimeout(_enableTimeoutId);
        btnConfirm.Enabled = btnConfirm.Visible = true;
        if (ProgramMemory.Of<Memory>().LastClickedTime is not { } clicked)
            return;
        // Milliseconds rounded to the nearest second; Abs keeps the result positive if the clock
        // was set back. After 2600 ms passed is 3 and the button waits 2000 ms more; after 4500 ms
        // it is 5 and there is no wait.
        var passed = (int)Math.Floor(Math.Abs(SynchronizedTime.LocalTime - clicked) / 1000 + 0.5);
        if (passed >= ClickDelaySeconds)
            return;
        btnConfirm.Enabled = false;
        _enableTimeoutId = SynchronizedTime.SetTimeout(() => btnConfirm.Enabled = true, (ClickDelaySeconds - passed) * 1000);
    }

    private void HandleClick()
    {
        ProgramMemory.Of<Memory>().LastClickedTime = SynchronizedTime.LocalTime;
        var callback = _callback;
        // Closes before the callback runs, because the callback may open the next error; closing
        // afterwards would take that one away.
        if (_closeOnClick)
            Dispose();
        callback?.Invoke();
    }

    /// <summary>
    /// Kept apart from the screen, which a click usually disposes, so that the next screen still
    /// knows when that click was.
    /// </summary>
    private sealed class Memory
    {
        public double? LastClickedTime { get; set; }
    }
}
