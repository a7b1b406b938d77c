/*
 * Links the map model to the timer logic of its base class: Locations supplies the places, and the
 * overrides turn the base's unlock step into an event and its hide and unhide steps into calls on
 * the model. Init has to run first, since Locations reads a model that is unset until then.
 */
namespace Ostrel.Game.Models;

/// <summary>Keeps the times of the map model's own places.</summary>
public sealed class MapModelController : LocationTimers<MapLocationModel>
{
    private MapModel _model = null!;

    protected override IEnumerable<MapLocationModel> Locations => _model.GetLocations();

    public void Init(MapModel model)
    {
        _model = model;
        Listeners.Map(model, MapModelEvent.LocationsAdded, UpdateTriggers);
        Listeners.Map(model, MapModelEvent.LocationsUnhidden, UpdateTriggers);
        UpdateTriggers();
    }

    protected override void Unlocked(List<MapLocationModel> locations) =>
        _model.DispatchEvent(new MapModelEvent(MapModelEvent.LocationsUnlocked) { Locations = locations });

    protected override void Hide(List<MapLocationModel> locations)
    {
        // Ids go to the model one kind at a time: locations of two kinds make two calls, an empty
        // list none.
        foreach (var kind in IdsByKind(locations))
            _model.HideLocations([.. kind], kind.Key);
    }

    protected override void Unhide(List<MapLocationModel> locations)
    {
        foreach (var kind in IdsByKind(locations))
            _model.UnhideLocations([.. kind], kind.Key);
    }

    private static ILookup<ObjectType, int> IdsByKind(List<MapLocationModel> locations) =>
        locations.ToLookup(static location => location.ObjectType, static location => location.UniqueId);
}
