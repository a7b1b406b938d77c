using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>A word from whatever has no window, so that a player who looks around is not left without an answer.</content>
public sealed partial class MapScreenUIControl
{
    /// <summary>Null where something is to be done, and for the open sea.</summary>
    private string? AnswerOf(IInteractable? target, int x, int y) => target switch
    {
        CrossroadModel { Destination: { } chosen } crossroad when LocationKind.IsDrawn(chosen) =>
            $"{crossroad.NameLoc.Localized()}\n{"SEA_WAY".Localized(chosen.NameLoc.Localized())}",
        MapLocationModel place when !LocationKind.IsPresent(place) => $"{place.NameLoc.Localized()}\n{(place.Done ? place.CompletedLoc : TextHint.PlaceClosed).Localized()}",
        FogModel when !GameContext.GameSettings.MapEditor => (GameContext.OutpostsModel.CanClearMore ? "SEA_FOG" : "SEA_FOG_END").LocalizedAnew(),
        ShipMapView { Model: var ship } => "SEA_SHIP".Localized(
            ship.NameLoc.Localized(), Utils.CreateTimeString(GameContext.SynchronizedTime.Timestamp, ship.ArrivalTime)),
        null when map.HasIsletAt(x, y) => "SEA_ISLET".LocalizedAnew(),
        _ => null,
    };
}
