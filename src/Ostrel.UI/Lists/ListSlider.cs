/*
 * Keeps a scroll bar in step with a list by listening to two signals, one for a change of provider
 * and one for changes within that provider.
 */
namespace Ostrel.UI;

/// <summary>A scroll bar for a list: it also follows the number of its items.</summary>
public sealed class ListSlider(UIFactory factory) : ScrollerSlider(factory)
{
    public static new readonly UIClass Class = new(
        "ListSlider",
        ScrollerSlider.Class,
        UIProperty.Of<ListSlider, ListControl>("controlList", "ListControl", s => s.ControlList, (s, v) => s.ControlList = v));

    /// <summary>
    /// The provider listened to; the list may already have another when this one is let go.
    /// </summary>
    private ListProvider? _provider;

    public override UIClass UIClass => Class;

    public ListControl? ControlList
    {
        get;
        set
        {
            if (field == value)
                return;
            field?.OnDataProviderChanged.Remove(FollowProvider);
            field = value;
            // Set before FollowProvider, so that OnMaxChanged runs with the new scroller.
            ControlScroller = value;
            value?.OnDataProviderChanged.Add(FollowProvider);
            FollowProvider();
        }
    }

    public override void Dispose()
    {
        ControlList?.OnDataProviderChanged.Remove(FollowProvider);
        _provider?.DataProviderUpdate.Remove(OnDataChanged);
        _provider = null;
        base.Dispose();
    }

    private void FollowProvider()
    {
        _provider?.DataProviderUpdate.Remove(OnDataChanged);
        _provider = ControlList?.DataProvider;
        _provider?.DataProviderUpdate.Add(OnDataChanged);
        OnMaxChanged();
    }

    /// <summary>
    /// A change to any item may alter the length, so the index is ignored.
    /// </summary>
    private void OnDataChanged(int index) => OnMaxChanged();
}
