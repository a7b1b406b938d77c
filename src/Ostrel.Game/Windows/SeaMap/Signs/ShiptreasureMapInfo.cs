namespace Ostrel.Game.Windows;

/// <summary>A treasure can be had as long as its outpost stands.</summary>
public sealed class ShiptreasureMapInfo : MapLocationInfo<ShiptreasureModel>
{
    protected override bool HidesFromSmallShips => View.CurrentState == Plain;

    protected override void Setup()
    {
        OnPlace(Close, MapModelEvent.LocationsRemoved, MapModelEvent.LocationsHidden);
        CountToEnd(GameContext.OutpostsModel.GetOutpost(Place.OutpostId)?.EndTime ?? 0);
    }
}
