namespace Ostrel.UI;

/// <content>Which item a position means, and how far the list can go.</content>
public sealed partial class ListControl
{
    /// <summary>
    /// The first item of the page shown, or the item at the position inside a cropped last page: the nearest, as gaps between the
    /// rows are not counted.
    /// </summary>
    private int FirstItem => PageSize == 0 ? 0
        : IsInCroppedPage(ScrollPosition) ? (int)NumberUtils.Round(ScrollPosition * ItemsPerPage / PageSize)
        : ItemsPerPage * PageAt(ScrollPosition);

    private double CurrentItem => PageSize == 0 ? 0 : ScrollPosition / (PageSize / ItemsPerPage);

    /// <summary>Scrolls until the item can be seen.</summary>
    public void ScrollToItem(int index, int duration = 0, string align = Left)
    {
        var page = (int)(PageSize * (index / ItemsPerPage));
        var item = PageSize / ItemsPerPage;
        var offset = 0;
        if (IsFluent)
        {
            offset = (int)NumberUtils.Round(item) * (index % ItemsPerPage);
            if (align == Right)
                offset += (int)Math.Floor(item - ViewportSize);
            else if (align == Center)
                offset += (int)Math.Floor((item - ViewportSize) * 0.5);
        }
        DragControl.ScrollTo(Math.Min(page + offset, MaxScrollPosition), duration);
    }

    public void ScrollToNextItem(int duration = 0) => ScrollToItem((int)NumberUtils.Round(CurrentItem + 0.6), duration);

    public void ScrollToPreviousItem(int duration = 0) =>
        ScrollToItem((int)NumberUtils.Round(Math.Max(0, CurrentItem - 0.6)), duration);

    /// <summary>Places without an item give nothing to scroll to, and a list that turns pages is never wider than one.</summary>
    protected override void CalculateMaxScrollPosition()
    {
        var last = CropLastPage || LastPage == 0 ? LastPageSize : PageSize;
        var beyond = (int)NumberUtils.Round(last - (IsFluent ? ViewportSize : PageSize));
        StoreCalculatedMax(Math.Max(0, (int)(PageSize * LastPage) + beyond));
        IndentRows();
    }

    /// <summary>The rows never move further than a page: the rest of the way they get other items.</summary>
    protected override void UpdateScroll(int scroll, double wildScroll)
    {
        var moved = scroll != ScrollPosition;
        var first = FirstItem;
        var turned = moved && StorePosition(scroll);
        if (turned || first != FirstItem || (moved && IsFluent))
            UpdateRows();
        if (wildScroll != WildScrollPosition)
        {
            var offset = OffsetInPage(wildScroll);
            StoreWildPosition(wildScroll);
            MoveViewport(-offset);
            foreach (var renderer in _pool)
                renderer.ScrollOffset = (int)offset;
        }
        ReportScroll(moved, turned);
    }

    private double OffsetInPage(double position)
    {
        if (PageSize == 0 || IsInCroppedPage(position))
            return 0;
        return position <= MaxScrollPosition
            ? position % PageSize
            : position - MaxScrollPosition + (MaxScrollPosition % PageSize);
    }

    private bool IsInCroppedPage(double position) =>
        !IsFluent && CropLastPage && position - LastPageSize > MaxScrollPosition - PageSize;
}
