using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Services;
using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>
/// Keys for a window: the back key closes it as its close button does, the arrows turn the pages of its list. Of several
/// windows the one that came last gets them. Without keys of its own the trait only keeps them from the windows below.
/// </summary>
public sealed class KeyboardTrait : BaseViewController
{
    private static readonly Logger Log = Logger.Of<KeyboardTrait>();
    private static readonly List<KeyboardTrait> Latest = [];

    private readonly List<string> _closeButtonIDs = ["btnClose"];
    private bool _manageClose;
    private bool _manageHorizontal;
    private Action? _closeMethod;

    public bool FxSound { get; set; } = true;

    public string ClosingSound { get; set; } = FxKey.UiClose;

    private static string? TopName => Latest.Count == 0 ? null : Latest[^1].Id.ModelName;

    private bool IsOnTop => Latest.Count > 0 && Latest[^1] == this;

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
        var stage = GameContext.NativeStage;
        MapSignal(stage.OnKeyUp, OnNativeApplicationUp);
        MapSignal(stage.OnKeyDown, OnNativeApplicationDown);
        MapSignal(stage.OnBackButton, OnBackButton);
        Latest.Add(this);
        Log.Debug("Target: " + Id.ModelName);
    }

    public override void Stop()
    {
        var before = TopName;
        Latest.Remove(this);
        if (before != TopName)
            Log.Debug($"Target changed: {before} -> {TopName}");
        base.Stop();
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

    private void OnBackButton(Action preventDefault)
    {
        // The guide leads the player on; nothing may close under it.
        if (!IsOnTop || GameContext.UI?.ControllerFor(UIView.PersonalGuideNew) is not null)
            return;
        preventDefault();
        if (!_manageClose)
            return;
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

    private void OnNativeApplicationDown(int keyCode)
    {
        if (IsOnTop && _manageHorizontal)
            GetHorizontalButton(keyCode)?.Interaction.FakeDown();
    }

    private void OnNativeApplicationUp(int keyCode)
    {
        if (!IsOnTop || !_manageHorizontal || GetHorizontalButton(keyCode) is not { } button)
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
