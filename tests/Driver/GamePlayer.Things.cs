using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <content>The buildings, ships and places of the scenes, as spots for the pointer.</content>
public sealed partial class GamePlayer
{
    /// <summary>What the monkey taps on in the scene that is shown.</summary>
    public IEnumerable<Spot> Things => BaseScreen.CurrentScreen switch
    {
        CityScreen => ThingsOfCity.Select(Thing),
        MapScreen => Places.Select(PlaceOnMap),
        TreasureHuntScreen => TilesInReach,
        _ => [],
    };

    /// <summary>The middle of whatever takes taps in a scene.</summary>
    public Spot Thing(IInteractable thing) => InScene(NameOf(thing), () => thing switch
    {
        MapLocationModel => new GPoint(thing.Bounds.X, thing.Bounds.Y),
        _ when BaseScreen.CurrentScreen is CityScreen city => FindInCity(city, thing),
        _ => new GPoint(thing.Bounds.X + thing.Bounds.Width / 2, thing.Bounds.Y + thing.Bounds.Height / 2),
    });

    private static string NameOf(IInteractable thing) => thing switch
    {
        BuildingModel building => $"the {building.Definition.Name}",
        ShipModel ship => $"the ship {ship.Definition.Name}",
        MapLocationModel place => place.Name ?? $"a {place.ObjectType}",
        _ => $"a {thing.ObjectType}",
    };
}
