namespace Ostrel.Game.Windows;

/// <summary>The sign of one kind of place that the player sends ships to.</summary>
public abstract class MapLocationInfo<TPlace> : MapLocationInfo
    where TPlace : MapLocationModel
{
    protected MapLocationInfo() => ShowNotifications();

    protected TPlace Place => (TPlace)Data;
}
