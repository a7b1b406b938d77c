using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <summary>A word on the crossroads that the event of the token ship has put on the sea.</summary>
public sealed class TokenCrossroadController : PersonalTaskControllerNew
{
    private bool _hasCrossroad;

    public TokenCrossroadController(PersonalTaskNew task)
        : base(task) => Listen(GameContext.MapModel, MapModelEvent.LocationsAdded, OnLocationsAdded);

    public override bool IsStartable() => _hasCrossroad && RequiredTaskIsDone && IsOnMap && !UI.IsSomethingCoveringScreen();

    protected override Task Run() => Step();

    private void OnLocationsAdded(MapModelEvent added) =>
        _hasCrossroad |= ShipTokenUpgradeControl.FindEvent() is { } running && added.Locations.Any(place => place is CrossroadModel && place.EventId == running.DefId);
}
