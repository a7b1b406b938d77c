/*
 * Connects the contractors to the shared location timers: it supplies the places to watch, turns
 * hiding and unhiding into calls on the model, and renews the triggers when contractors are added
 * or return.
 */
namespace Ostrel.Game.Models;

/// <summary>Keeps the times of the contractors.</summary>
public sealed class ContractorsModelController : LocationTimers<ContractorModel>
{
    private ContractorsModel _model = null!;

    protected override IEnumerable<ContractorModel> Locations => _model.GetContractors();

    public void Init(ContractorsModel model)
    {
        // Must be set before UpdateTriggers, as Locations reads it. The last call covers
        // contractors that were there before the listeners.
        _model = model;
        Listeners.Map(model, ContractorsModelEvent.ContractorsAdded, UpdateTriggers);
        Listeners.Map(model, ContractorsModelEvent.ContractorsUnhidden, UpdateTriggers);
        UpdateTriggers();
    }

    protected override void Unlocked(List<ContractorModel> locations) =>
        _model.DispatchEvent(new ContractorsModelEvent(ContractorsModelEvent.ContractorsUnlocked) { Contractors = locations });

    protected override void Hide(List<ContractorModel> locations) => _model.HideContractors(locations.ConvertAll(static place => place.UniqueId));

    protected override void Unhide(List<ContractorModel> locations) => _model.UnhideContractors(locations.ConvertAll(static place => place.UniqueId));
}
