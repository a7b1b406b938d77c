/*
 * Follows a shared order through the events of the global contractors' model instead of those of
 * the map. Each event passes through On, which lets through only changes that name this place;
 * they redraw the sign, rename it or close it. The load shown comes from an errand built afresh
 * for the chosen ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows what the chosen ship would add to the order on which everybody works.</summary>
public sealed class GlobalContractorMapInfo : MapLocationInfo<GlobalContractorModel>
{
    [Component] private Label? lblProgress;
    [Component] private IBaseControl? grpAmount;

    protected override bool IsFinished => Place.GetConfirmationPending(Now);

    protected override bool HidesFromSmallShips => View.CurrentState is Plain or Event;

    protected override void Setup()
    {
        On(GlobalContractorsModelEvent.MilestoneConfirmed, OnConfirmed);
        On(GlobalContractorsModelEvent.ObjectiveConfirmed, OnConfirmed);
        On(GlobalContractorsModelEvent.MilestoneUpdated, Update);
        On(GlobalContractorsModelEvent.ObjectiveUpdated, Update);
        On(GlobalContractorsModelEvent.ContractorsUnlocked, SetLblText);
        // Only the listening matters here, not the amount returned: a change of stock refreshes
        // the captain's help and the load without a full redraw.
        WatchMaterial();
        UpdateEndTime();
    }

    /// <summary>
    /// Draw does not set the name, so the unlock event has to call this to replace the text of the
    /// locked place.
    /// </summary>
    protected override void SetLblText() => LblText.Text = (Place.IsLocked ? "DST055" : Place.NameLoc).Localized(Place.TotalObjectives);

    protected override void UpdateProgress() => ShowLoad(grpAmount, lblProgress, new GlobalContractorErrand(Place, OlderFlow));

    private void OnConfirmed()
    {
        // A confirmed milestone or objective may leave more to do; the sign goes only when the
        // whole place is done.
        if (Place.Done)
            Close();
        else
            Update();
    }

    private void On(EventType<GlobalContractorsModelEvent> change, Action react) => MapListener(GameContext.GlobalContractorsModel, change, changed =>
    {
        if (Started && changed.Contractors.Contains(Place))
            react();
    });
}
