using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Shows the arrows of a paged list only where there is a page to turn to.</summary>
public sealed class PagingButtons(ListControl list) : BaseViewController
{
    [Component] private Button? btnPrev, btnNext;

    public override void Start()
    {
        base.Start();
        MapSignal(list.OnScrollPositionChanged, UpdateNavigationButtons);
        MapSignal(list.OnDataProviderChanged, UpdateNavigationButtons);
        UpdateNavigationButtons();
    }

    private void UpdateNavigationButtons()
    {
        if (btnPrev is not null && btnNext is not null)
            (btnPrev.Visible, btnNext.Visible) = (list.Page > 0, list.Page < list.LastPage);
    }
}
