using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows the arrows of a paged list only where there is a page to turn to. The window's keyboard trait turns the pages.</summary>
public sealed class PagingButtons : BaseViewController
{
    [Component] private Button? btnPrev, btnNext;

    private ListControl? _list;

    /// <summary>In the place of the list followed so far. Without one there are no arrows.</summary>
    public void Follow(ListControl? list)
    {
        if (_list is not null && _list != list)
        {
            UnmapSignal(_list.OnScrollPositionChanged, UpdateNavigationButtons);
            UnmapSignal(_list.OnPageChanged, UpdateNavigationButtons);
            UnmapSignal(_list.OnDataProviderChanged, UpdateNavigationButtons);
        }
        if ((_list = list) is not null && Started)
        {
            MapSignal(_list.OnScrollPositionChanged, UpdateNavigationButtons);
            MapSignal(_list.OnPageChanged, UpdateNavigationButtons);
            MapSignal(_list.OnDataProviderChanged, UpdateNavigationButtons);
        }
        UpdateNavigationButtons();
    }

    private void UpdateNavigationButtons()
    {
        btnPrev?.Visible = _list is { Page: > 0, LastPage: > 0 };
        btnNext?.Visible = _list is not null && _list.Page < _list.LastPage;
    }
}
