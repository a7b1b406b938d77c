/*
 * Shows a contractor's head and contract count on his map sign, and refreshes it when the
 * contractors model reports a change that concerns him.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows who orders there, and which of his orders is open.</summary>
public sealed class ContractorMapInfo : MapLocationInfo<ContractorModel>
{
    [Component] private Image imgContractor = null!;
    [Component] private Label? lblProgress;

    public ContractorMapInfo() => AddTrait(new MouseOverViewState(this));

    /// <summary>
    /// Reaching the goal exactly is enough: 5 of 5 is finished, 4 of 5 is not.
    /// </summary>
    protected override bool IsFinished => Place.Progress >= Place.GoalProgress;

    protected override bool HidesFromSmallShips => View.CurrentState == Plain;

    protected override void Setup()
    {
        imgContractor.Picture.Show(Thumbnail.ContractorHead, Place.Picture);
        lblProgress?.Text = $"{Place.ContractId}/{Place.TotalContracts}";
        On(ContractorsModelEvent.ContractUpdated, Update);
        On(ContractorsModelEvent.ContractConfirmed, Update);
        On(ContractorsModelEvent.ContractorsUnlocked, SetLblText);
        UpdateEndTime();
    }

    /// <summary>
    /// The model reports for all contractors at once; without the Contains test this sign would
    /// react to changes of others.
    /// </summary>
    private void On(EventType<ContractorsModelEvent> change, Action react) => MapListener(GameContext.ContractorsModel, change, changed =>
    {
        if (Started && changed.Contractors.Contains(Place))
            react();
    });
}
