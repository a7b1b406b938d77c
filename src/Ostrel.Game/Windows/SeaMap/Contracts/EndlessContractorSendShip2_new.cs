/*
 * Shows the slots until one is chosen, then offers the fleet for that slot. The choice lives in
 * the errand, and ChooseRequirement changes it for both the list's signal and the way back, then
 * redraws. Draw picks the view from the errand's stage, its chosen slot and the selected ship, in
 * that order. After a voyage is sent, a slot that has enough is let go, so the player can pick
 * another.
 */
namespace Ostrel.Game.Windows;

/// <summary>An endless contractor in the newer flow: first the slots of his objective, then the ships for the chosen one.</summary>
public sealed class EndlessContractorSendShip2_new : BaseSendShip2<EndlessContractorModel, EndlessContractorSendShipDelegate>
{
    private readonly UISignal1<object?> _rendererSignal = new();
    private ObjectiveView _objective = null!;
    private EndlessRewardView _rewards = null!;

    [Component] private Label lblTitle = null!, lblFlavour = null!;
    [Component] private BoundsImage imgContractor = null!;
    [Component] private Button btnBack = null!, btnCollect = null!;
    [Component] private ListControl lstRequirements = null!;

    public EndlessContractorSendShip2_new()
    {
        Keyboard.FxSound = false;
        AddTrait(new CountdownTrait());
    }

    protected override EndlessContractorSendShipDelegate CreateErrand(EndlessContractorModel place) => new(place, olderFlow: false);

    protected override void Begin(EndlessContractorSendShipDelegate errand)
    {
        PlayFx(FxKey.ContractorOpen);
        (_objective, _rewards) = (new ObjectiveView(View), new EndlessRewardView(View));
        lblTitle.Text = errand.Place.NameLoc.Localized();
        lblFlavour.Text = errand.Place.FlavourLoc.LocalizedAnew();
        imgContractor.Picture.Show(Thumbnail.Contractor, errand.Place.Picture);
        lstRequirements.ControlSignal = _rendererSignal;
        MapSignal(_rendererSignal, ChooseRequirement);
        // Null clears the chosen slot, which makes Draw show the list again.
        MapWayBack(btnBack, () => ChooseRequirement(null));
        MapButton(btnCollect, OnBtnCollect);
    }

    protected override void Draw(EndlessContractorSendShipDelegate errand)
    {
        var slots = errand.Requirements();
        View.CurrentState = slots.Count == 1 ? "ONE_REQUIREMENT" : "MULTIPLE_REQUIREMENT";
        // Outside the open stage the factor is reset to 0, so the fleet does not keep the one of
        // an earlier slot.
        MiniFleet.SetMaterialKoef(errand.Stage == Stage.Open ? errand.Objective.MaterialKoef : 0);
        if (errand.Stage != Stage.Open)
        {
            ShowStage(toClaim: "CONTRACT_COMPLETE");
        }
        else if (errand.Requirement is null)
        {
            // No slot means no cargo to load, so the fleet stays empty until one is chosen.
            View.ChangeStateToDefault();
            MiniFleet.ShowEmpty();
            lstRequirements.Show<EndlessContractorRequirementRenderer2>(slots);
        }
        else
        {
            // Without a ship the slot is only described. With one, the same objective view also
            // shows what its load would add.
            View.CurrentState = Ship is null ? "INFO" : "SELECTED_SHIP";
            MiniFleet.ShowUsableShips();
            _objective.Show(errand.Objective, errand.Load);
        }
        _rewards.Show(errand);
    }

    protected override void OnSent()
    {
        // The ship just sent may have covered the slot. Clearing it here leads back to the list,
        // while a slot that still wants goods stays chosen for the next ship.
        if (Errand.Requirement is { IsCompleteWithOnTheWay: true })
            Errand.ChooseRequirement(null);
    }

    protected override void OnLocationsConfirmed(MapModelEvent confirmed)
    {
        // A contractor at rest has nothing to send to, so the window is handed back before the
        // usual update.
        if (Data.IsRefreshing)
            HandBack();
        else
            base.OnLocationsConfirmed(confirmed);
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    private void ChooseRequirement(object? slotId)
    {
        // The rows send SlotId boxed as an int. Null, or a boxed value of another type, becomes
        // null and clears the choice.
        Errand.ChooseRequirement(slotId as int?);
        Redraw();
    }

    private void OnBtnCollect()
    {
        // Without this check a click with nothing to claim would still play the sound and close
        // the window.
        if (!Errand.CanClaim)
            return;
        PlayFx(FxKey.ContractFinish);
        Close();
        Errand.Claim();
    }
}
