using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Services;
using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>
/// Keys for a window: the back key closes it as its close button does, the arrows turn the pages of its list. Of several
/// windows the topmost gets them.
/// </summary>
public sealed class KeyboardTrait : BaseViewController, IKeyTarget
{
    private static readonly Logger Log = Logger.Of<KeyboardTrait>();

    private readonly List<string> _closeButtonIDs = ["btnClose"];
    private bool _manageClose;
    private bool _manageHorizontal;
    private Action? _closeMethod;

    public bool FxSound { get; set; } = true;

    public string ClosingSound { get; set; } = FxKey.UiClose;

    /// <summary>The back key and the close buttons: "btnClose" and those of the given ids.</summary>
    public static KeyboardTrait CloseStatic(params ReadOnlySpan<string> extraButtons) => new KeyboardTrait().CloseButton(extraButtons);

    /// <summary>The arrow keys only.</summary>
    public static KeyboardTrait PrevNext() => new KeyboardTrait().PrevNextButtons();

    public KeyboardTrait CloseButton(params ReadOnlySpan<string> extraButtons)
    {
        _manageClose = true;
        _closeButtonIDs.AddRange(extraButtons);
        _closeMethod ??= DefaultClose;
        MapCloseButtons();
        return this;
    }

    public KeyboardTrait PrevNextButtons()
    {
        _manageHorizontal = true;
        MapHorizontalButtons();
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
        MapCloseButtons();
        MapHorizontalButtons();
        Own(GameContext.UI.AddKeyTarget(this));
        Log.Debug("Target: " + Id.ModelName);
    }

    /// <summary>The back key does what this button does.</summary>
    public bool IsClosedBy(Button button) => _manageClose && _closeButtonIDs.Exists(id => FindButton(id) == button);

    public bool Takes(int keyCode) => keyCode == GKeyCode.Escape ? _manageClose : _manageHorizontal && GetHorizontalButton(keyCode) is not null;

    public void OnKey(int keyCode, bool down)
    {
        if (keyCode == GKeyCode.Escape)
            OnBackButton();
        else if (down)
            GetHorizontalButton(keyCode)?.Interaction.FakeDown();
        else
            PressHorizontalButton(keyCode);
    }

    private static void Play(string sound)
    {
        if (GameContext.Exists && GameContext.SoundService is { } service)
            service.PlayFx(sound);
    }

    private Button? FindButton(string id) => View?.ComponentsMap?.GetValueOrDefault(id) as Button;

    private Button? GetHorizontalButton(int keyCode) => keyCode switch
    {
        GKeyCode.Left => FindButton("btnPrev"),
        GKeyCode.Right => FindButton("btnNext"),
        _ => null,
    };

    private void MapCloseButtons()
    {
        if (!_manageClose || !Started)
            return;
        foreach (var id in _closeButtonIDs)
        {
            if (FindButton(id) is { } button)
                MapSignal(button.OnTriggered, OnCloseButton);
        }
    }

    private void MapHorizontalButtons()
    {
        if (!_manageHorizontal || !Started)
            return;
        if (GetHorizontalButton(GKeyCode.Left) is { } previous)
            MapSignal(previous.OnTriggered, OnLeft);
        if (GetHorizontalButton(GKeyCode.Right) is { } next)
            MapSignal(next.OnTriggered, OnRight);
    }

    private void OnBackButton()
    {
        foreach (var id in _closeButtonIDs)
            FindButton(id)?.Interaction.FakeUp();
        OnCloseButton();
    }

    private void OnCloseButton()
    {
        Log.Debug("Close triggered: " + Id.ModelName);
        _closeMethod?.Invoke();
    }

    private void DefaultClose()
    {
        if (FxSound)
            Play(ClosingSound);
        if (GameContext.Exists)
            GameContext.UI?.Hide(Id);
    }

    private void PressHorizontalButton(int keyCode)
    {
        if (GetHorizontalButton(keyCode) is not { } button)
            return;
        button.Interaction.FakeUp();
        button.Interaction.FakeTriggered();
    }

    private Scroller? GetHorizontalTarget() => View?.ComponentsMap?.Values.OfType<Scroller>()
        .FirstOrDefault(static scroller => scroller is { Visible: true, Enabled: true, MaxScrollPosition: > 0 });

    private void OnLeft()
    {
        if (GetHorizontalTarget() is { Page: > 0 } target)
            Turn(target, -1);
    }

    private void OnRight()
    {
        if (GetHorizontalTarget() is { } target && target.Page < target.LastPage)
            Turn(target, 1);
    }

    private void Turn(Scroller target, int pages)
    {
        target.Page += pages;
        if (FxSound)
            Play(FxKey.UiClicked);
    }
}
