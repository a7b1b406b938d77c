/*
 * Lays out the tabs of a ship shop and keeps their badges and the figures for berths up to date.
 * The constructor adds the buttons to the toggle group in the order of _tabs, so an index of the
 * group is also an index into _tabs. Show chooses a tab, and that choice comes back through
 * onSelected to the window, which has stored its new state before and so stops there.
 * SetNotifications and UpdateSlotUsage read the models anew at each call, so the window has to
 * call them after a change.
 */
namespace Ostrel.Game.Windows;

/// <summary>The head of a ship shop: its tabs with their badges, and how full the port is.</summary>
public sealed class ShipShopTabs : ViewPart, IDisposable
{
    private static readonly Logger Log = Logger.Of<ShipShopTabs>();

    private readonly ToggleGroup _toggleGroup = new();
    private readonly Tab[] _tabs;

    [Component] private Group grpRoot = null!, grpMyShips = null!, grpShips = null!, grpEvent = null!, grpNew = null!;
    [Component] private ToggleButton btnMyShips = null!, btnShips = null!, btnEvent = null!, btnNew = null!;
    [Component] private IBaseControl grpInfoMyShips = null!, grpAlertShips = null!, grpAlertEvent = null!, grpAlertNew = null!;
    [Component] private Label lblInfoMyShips = null!, lblAlertShips = null!, lblAlertEvent = null!, lblAlertNew = null!;
    [Component] private Label lblAmount = null!, lblShips = null!;
    [Component] private NestedView? tooltipAnchor;

    /// <param name="onSelected">Gets the state of the tab, whether the player or <see cref="Show"/> chose it.</param>
    public ShipShopTabs(IView view, Action<string> onSelected)
        : base(view)
    {
        _tabs =
        [
            new(ShopShipsState.MyShips, grpMyShips, btnMyShips),
            new(ShopShipsState.Ships, grpShips, btnShips),
            new(ShopShipsState.EventShips, grpEvent, btnEvent),
            new(ShopShipsState.NewShips, grpNew, btnNew),
        ];
        foreach (var tab in _tabs)
            _toggleGroup.AddToggle(tab.Button);
        _toggleGroup.OnSelectedIndexChanged.Add(index =>
        {
            // A negative index stands for no tab and would fail as an index into _tabs, so it is
            // only logged.
            if (index < 0)
                Log.Warn("Unknown shop filter. ");
            else
                onSelected(_tabs[index].State);
        });
    }

    /// <summary>The tabs that have something to show share the row. A state without a tab leaves the chosen one chosen.</summary>
    public void Show(string state, bool hasEvent)
    {
        grpEvent.Visible = hasEvent;
        grpNew.Visible = GameContext.ContentSettings.NewInShop;
        // Reads the visibility set just above, so both cells have to be switched before the row is
        // shared out.
        var shown = Array.FindAll(_tabs, static tab => tab.Cell.Visible);
        // Rounded down to whole units: a row of 500 with three tabs gives 166 each, at 0, 166 and
        // 332, and 2 stay free at the right.
        var width = Math.Floor(grpRoot.Width / shown.Length);
        for (var i = 0; i < shown.Length; i++)
            (shown[i].Cell.X, shown[i].Cell.Width, shown[i].Button.Width) = (i * width, width, width);
        if (hasEvent)
            btnEvent.Text = "SPEO002".Localized();

        // Searched in all tabs, not in the shown ones, to match the toggle group: NewShips is 3
        // even while the event tab is hidden. States of a detail page give -1.
        var index = Array.FindIndex(_tabs, tab => tab.State == state);
        btnEvent.Visible = index >= 0;
        if (index >= 0)
            _toggleGroup.Index = index;
    }

    public void SetNotifications()
    {
        var notifications = GameContext.NotificationModel;
        var ofEvents = notifications.CountEventNotifications(NotificationType.Alert, ObjectType.Ship);
        var ofContent = notifications.CountContentNotifications(NotificationType.Alert, ObjectType.Ship);
        Badge.Show(grpInfoMyShips, lblInfoMyShips, btnMyShips, notifications.CountNotifications(NotificationType.Info, ObjectType.Ship));
        // Alerts with a tab of their own are taken off the total, so none is counted twice: 5
        // alerts, 2 of events and 1 of new content, leave 2 here.
        Badge.Show(grpAlertShips, lblAlertShips, btnShips, notifications.CountNotifications(NotificationType.Alert, ObjectType.Ship) - ofEvents - ofContent);
        Badge.Show(grpAlertEvent, lblAlertEvent, btnEvent, ofEvents);
        Badge.Show(grpAlertNew, lblAlertNew, btnNew, ofContent);
    }

    public void UpdateSlotUsage()
    {
        var (used, slots) = (GameContext.VesselsModel.GetSlotUsage(), GameContext.GameValue.ShipSlots);
        lblAmount.Text = "SPSS003".Localized(used, slots);
        lblShips.Text = UIText.Of(GameContext.VesselsModel.TotalShips);
        tooltipAnchor?.Find<Label>("lblShipsInUse")?.Text = "SPSS019".Localized(used);
        tooltipAnchor?.Find<Label>("lblPortCapacity")?.Text = "SPSS018".Localized(slots);
        // Shown only while the model finds a workshop that can be upgraded.
        tooltipAnchor?.Find<Label>("lblMoreBerths")?.Visible = GameContext.BuildablesModel.GetUpgradable(BuildingType.BigWorkshop) is not null;
    }

    public void Dispose() => _toggleGroup.Dispose();

    private sealed record Tab(string State, Group Cell, ToggleButton Button);
}
