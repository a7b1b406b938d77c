/*
 * Connects the timer logic of LocationTimers to the outposts. Init subscribes to additions and
 * unhidings in the model and recomputes the triggers once for what is already there. The overrides
 * then say which outposts take part, which may end, and what happens to those that unlock, hide or
 * return. Init has to come before any of them runs, since they read _model.
 */
namespace Ostrel.Game.Models;

/// <summary>Keeps the times of the outposts. One that ends takes its treasures along.</summary>
public sealed class OutpostsModelController : LocationTimers<OutpostModel>
{
    private OutpostsModel _model = null!;

    protected override IEnumerable<OutpostModel> Locations => _model.GetOutposts();

    public void Init(OutpostsModel model)
    {
        _model = model;
        Listeners.Map(model, OutpostsModelEvent.AddedOutposts, UpdateTriggers);
        Listeners.Map(model, OutpostsModelEvent.UnhidedOutposts, UpdateTriggers);
        UpdateTriggers();
    }

    /// <summary>
    /// A visible outpost may end in either state, a hidden one only once it is Done.
    /// </summary>
    protected override bool CanEnd(OutpostModel location) => !location.IsHidden || location.Done;

    protected override void Unlocked(List<OutpostModel> locations)
    {
        foreach (var outpost in locations)
            outpost.SizeForPlayer();
        _model.DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.UnlockedOutposts) { Outposts = locations });
    }

    protected override void Hide(List<OutpostModel> locations)
    {
        _model.HideOutposts(locations.ConvertAll(static place => place.UniqueId));
        // An outpost without UnlockedLocations adds nothing. Of the rest only Shiptreasure entries
        // count, and their id lists are flattened into a single call.
        _model.HideShiptreasures(
        [
            .. locations.SelectMany(static outpost => outpost.UnlockedLocations ?? [])
                .Where(static entry => ObjectType.From(entry.ObjectType) == ObjectType.Shiptreasure)
                .SelectMany(static entry => entry.Ids),
        ]);
    }

    protected override void Unhide(List<OutpostModel> locations) => _model.UnhideOutposts(locations.ConvertAll(static place => place.UniqueId));
}
