namespace Ostrel.Game.Windows;

/// <summary>The sign of a place that the player has not looked at yet wears a badge.</summary>
public sealed class UpdateNotificationOnMapInfo(MapLocationInfo mapInfo) : BaseViewController
{
    public const string State = "NOTIFICATION";

    public bool HasNotification { get; private set; }

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, _ => OnNotificationsChanged());
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        UpdateNotification();
    }

    public void UpdateNotification()
    {
        HasNotification = Data is MapLocationModel place && GameContext.NotificationModel.HasNotification(place);
        if (HasNotification && !mapInfo.IsOver)
            View.CurrentState = State;
        else if (View.CurrentState == State)
            mapInfo.ShowPlain();
    }

    // What the badge has covered, a rest or a finished order, comes out again when it goes.
    private void OnNotificationsChanged()
    {
        var had = HasNotification;
        UpdateNotification();
        if (had && !HasNotification)
            mapInfo.Update();
    }
}
