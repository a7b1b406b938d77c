namespace Ostrel.Game.UI;

/// <summary>The back key closes a window as its close button does. Of several windows the topmost gets it.</summary>
public sealed class KeyboardTrait : BaseViewController, IKeyTarget
{
    private static readonly Logger Log = Logger.Of<KeyboardTrait>();

    private readonly List<string> _closeButtonIDs = ["btnClose"];
    private Action _closeMethod;

    private KeyboardTrait() => _closeMethod = DefaultClose;

    public bool FxSound { get; set; } = true;

    public string ClosingSound { get; set; } = FxKey.UiClose;

    /// <summary>The back key and the close buttons: "btnClose" and those of the given ids.</summary>
    public static KeyboardTrait CloseStatic(params ReadOnlySpan<string> extraButtons) => new KeyboardTrait().CloseButton(extraButtons);

    public IEnumerable<Button> CloseButtons => _closeButtonIDs.Select(FindButton).OfType<Button>();

    /// <summary>Before the window starts.</summary>
    public KeyboardTrait CloseButton(params ReadOnlySpan<string> extraButtons)
    {
        _closeButtonIDs.AddRange(extraButtons);
        return this;
    }

    /// <summary>What closing does in the place of hiding the window.</summary>
    public KeyboardTrait SetCloseMethod(Action closeMethod)
    {
        _closeMethod = closeMethod;
        return this;
    }

    public override void Start()
    {
        base.Start();
        foreach (var id in _closeButtonIDs)
        {
            if (FindButton(id) is { } button)
                MapSignal(button.OnTriggered, OnCloseButton);
        }
        Own(GameContext.UI.AddKeyTarget(this));
        Log.Debug("Target: " + Id.ModelName);
    }

    /// <summary>The back key does what this button does.</summary>
    public bool IsClosedBy(Button button) => CloseButtons.Contains(button);

    public bool Takes(int keyCode) => keyCode == GKeyCode.Escape;

    public void OnKey(int keyCode, bool down)
    {
        foreach (var id in _closeButtonIDs)
            FindButton(id)?.Interaction.FakeUp();
        OnCloseButton();
    }

    private Button? FindButton(string id) => View?.ComponentsMap?.GetValueOrDefault(id) as Button;

    private void OnCloseButton()
    {
        Log.Debug("Close triggered: " + Id.ModelName);
        _closeMethod();
    }

    private void DefaultClose()
    {
        if (!GameContext.Exists)
            return;
        if (FxSound)
            GameContext.SoundService?.PlayFx(ClosingSound);
        GameContext.UI?.Hide(Id);
    }
}
