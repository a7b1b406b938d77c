namespace Ostrel.Game.UI;

/// <summary>A line to type into, for a window that wants to know when the player pauses or has finished. Dispose it when the window stops.</summary>
public sealed class TextInputWrapper : IDisposable
{
    private readonly TextInput _input;
    private readonly int _onChangeDelay;
    private int _timeoutId;

    /// <param name="onChangeDelay">Milliseconds without a change before <see cref="OnDelayedChange"/>.</param>
    public TextInputWrapper(TextInput input, bool displayAsPassword = false, int onChangeDelay = 0)
    {
        (_input, _onChangeDelay) = (input, onChangeDelay);
        input.DisplayAsPassword = displayAsPassword;
        input.OnChange.Add(OnChangeInternal);
        input.OnEnter.Add(OnEnterInternal);
        input.OnFocus.Add(OnFocus);
    }

    public UISignal0 OnChange => _input.OnChange;

    public UISignal0 OnDelayedChange { get; } = new();

    /// <summary>The player has confirmed the line or left it.</summary>
    public UISignal0 OnEnter { get; } = new();

    public string Text { get => _input.Text ?? ""; set => _input.Text = value; }

    public string? PromptText { get => _input.PromptText; set => _input.PromptText = value; }

    public bool Visible { get => _input.Visible; set => _input.Visible = value; }

    public void SetFocus() => _input.Focused = true;

    public void Dispose()
    {
        SynchronizedTime.ClearTimeout(_timeoutId);
        _input.OnChange.Remove(OnChangeInternal);
        _input.OnEnter.Remove(OnEnterInternal);
        _input.OnFocus.Remove(OnFocus);
        OnDelayedChange.RemoveAll();
        OnEnter.RemoveAll();
    }

    private void OnChangeInternal()
    {
        SynchronizedTime.ClearTimeout(_timeoutId);
        _timeoutId = SynchronizedTime.SetTimeout(() => OnDelayedChange.Dispatch(), _onChangeDelay);
    }

    private void OnEnterInternal() => _input.Focused = false;

    private void OnFocus(bool focused)
    {
        if (!focused)
            OnEnter.Dispatch();
    }
}
