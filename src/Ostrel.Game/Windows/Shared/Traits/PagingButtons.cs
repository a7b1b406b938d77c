namespace Ostrel.Game.Windows;

/// <summary>
/// The arrows of a list, each there only while it leads somewhere; the arrow keys press those for one page. Without a list the
/// window answers them itself. Behind another window they go, because they reach over the frame and would look out beside its own.
/// </summary>
public sealed class PagingButtons : BaseViewController, IKeyTarget
{
    [Component] private Button? btnBegin, btnPrev, btnNext, btnEnd;

    private ListControl? _list;

    private int AllPages => (_list?.LastPage ?? 0) + 1;

    public override void Start()
    {
        base.Start();
        MapButton(btnBegin, () => Turn(-AllPages));
        MapStep(btnPrev, () => Turn(-1));
        MapStep(btnNext, () => Turn(1));
        MapButton(btnEnd, () => Turn(AllPages));
        Own(GameContext.UI.AddKeyTarget(this));
    }

    /// <summary>In the place of the list followed so far. With null there are no arrows.</summary>
    public void Follow(ListControl? list)
    {
        if (_list is not null && _list != list)
        {
            UnmapSignal(_list.OnScrollPositionChanged, ShowArrows);
            UnmapSignal(_list.OnMaxScrollPositionChanged, ShowArrows);
        }
        if ((_list = list) is not null && Started)
        {
            MapSignal(_list.OnScrollPositionChanged, ShowArrows);
            MapSignal(_list.OnMaxScrollPositionChanged, ShowArrows);
            MapListener(GameContext.UI, UIServiceEvent.ShowView, OnViewsChanged);
            MapListener(GameContext.UI, UIServiceEvent.HideView, OnViewsChanged);
        }
        ShowArrows();
    }

    public bool Takes(int keyCode) => ButtonOf(keyCode) is not null;

    public void OnKey(int keyCode, bool down)
    {
        if (ButtonOf(keyCode) is not { } button)
            return;
        if (!down)
            button.Interaction.FakeUp();
        if (!button.Visible)
            return;
        if (down)
            button.Interaction.FakeDown();
        else
            button.Interaction.FakeTriggered();
    }

    private Button? ButtonOf(int keyCode) => keyCode switch
    {
        GKeyCode.Left => btnPrev,
        GKeyCode.Right => btnNext,
        // A list goes on below, but an amount rises.
        GKeyCode.Up => _list is null ? btnNext : btnPrev,
        GKeyCode.Down => _list is null ? btnPrev : btnNext,
        _ => null,
    };

    private void Turn(int pages)
    {
        if (_list is null)
            return;
        PlayFx(FxKey.UiClicked);
        _list.DragControl.TurnPages(pages);
    }

    private void OnViewsChanged(UIServiceEvent change) => ShowArrows();

    private void ShowArrows()
    {
        var list = GameContext.UI.IsUnderModal(Id) ? null : _list;
        var (isBehind, isAhead) = (list is { ScrollPosition: > 0 }, list is not null && list.ScrollPosition < list.MaxScrollPosition);
        btnBegin?.Visible = isBehind;
        btnPrev?.Visible = isBehind;
        btnNext?.Visible = isAhead;
        btnEnd?.Visible = isAhead;
    }
}
