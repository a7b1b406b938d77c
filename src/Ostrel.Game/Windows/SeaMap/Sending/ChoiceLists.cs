namespace Ostrel.Game.Windows;

/// <summary>Lists from which the player picks one thing, in windows that are drawn anew at every change of the stock.</summary>
public static class ChoiceLists
{
    /// <summary>For rows that tell their index when they are tapped.</summary>
    public static void MapChoice(this BaseViewController window, ListControl list, Action<int> choose)
    {
        list.DragEnabled = true;
        list.ControlSignal = new UISignal1<object?>();
        window.MapSignal(list.ControlSignal, index => choose((int)index!));
    }

    /// <summary>A list that has these items already stays where it is scrolled to.</summary>
    public static void ShowIfChanged<TRow>(this ListControl list, IReadOnlyList<object?> items)
        where TRow : BaseListController, new()
    {
        if (list.ControlClass != typeof(TRow) || !items.SequenceEqual(list.DataProvider?.Data ?? []))
            list.Show<TRow>(items);
    }
}
