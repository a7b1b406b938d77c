namespace Ostrel.Game.Windows;

/// <summary>The button of the main display that leads to the ship of an event, for as long as that event runs.</summary>
public sealed class ShipTokenUpgradeControl : HudTrait
{
    [Component] private Label lblEventEndTime = null!;
    [Component] private Button btnShipTokenUpgrade = null!;

    public Button BtnShipTokenUpgrade => btnShipTokenUpgrade;

    /// <summary>The first of the running events whose ships rise by tokens.</summary>
    public static EventModel? FindEvent() => GameContext.EventsModel.GetActiveEvents().Find(static running => running.TokenUpgrade);

    public override void Start()
    {
        base.Start();
        MapButton(btnShipTokenUpgrade, OnBtnShipTokenUpgrade);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, _ => UpdateShipTokenUpgrade());
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, _ => UpdateShipTokenUpgrade());
        UpdateShipTokenUpgrade();
    }

    private static void OnBtnShipTokenUpgrade()
    {
        var eventId = FindEvent()?.DefId;
        var ship = GameContext.VesselsModel.Ships.FirstOrDefault(ship => ship.Definition.TokenUpgrade && ship.Definition.EventId == eventId);
        GameContext.UI.Show(UIView.ShipTokenUpgradeMenu, UILayerType.Window, ship);
    }

    private void UpdateShipTokenUpgrade()
    {
        var running = FindEvent();
        View.CurrentState = running is null ? "TOKEN_UPGRADE_INVISIBLE" : "TOKEN_UPGRADE_VISIBLE";
        if (running is null)
            CountdownOf(lblEventEndTime).Stop();
        else
            CountdownOf(lblEventEndTime).Start(running.EndTime, style: CountdownStyle.Clock);
    }
}
