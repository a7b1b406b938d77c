namespace Ostrel.Game.Windows;

/// <summary>A word on the crossroads that the event of the token ship has put on the sea.</summary>
public sealed class TokenCrossroadController : PersonalTaskControllerNew
{
    private MapLocationModel? _tokenCrossroad;

    public TokenCrossroadController(PersonalTaskNew task)
        : base(task) => Listen(GameContext.MapModel, MapModelEvent.LocationsAdded, OnLocationsAdded);

    public override bool IsStartable() => _tokenCrossroad is not null && RequiredTaskIsDone && IsOnMap && PlayerIsFree;

    protected override async Task Run()
    {
        await LookAt(_tokenCrossroad!, 0.8);
        await Step();
    }

    private void OnLocationsAdded(MapModelEvent added)
    {
        if (ShipTokenUpgradeControl.FindEvent() is { } running)
            _tokenCrossroad = added.Locations.FirstOrDefault(place => place is CrossroadModel && place.EventId == running.DefId) ?? _tokenCrossroad;
    }
}
