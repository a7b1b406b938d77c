/*
 * Lets the player choose a slot and then send ships to it, with one Draw for both steps. The rows
 * of lstObjectives send a slot through _objectiveSignal, which stores the choice in the errand and
 * redraws. The chosen slot then fills lstRequirements and lstCosts, whose rows read ship and load
 * from the same errand. Sending from a cost row comes back through _sendSignal.
 */
namespace Ostrel.Game.Windows;

/// <summary>The item of the two lists that show the chosen slot. Their context is the window's errand.</summary>
public sealed record EndlessContractorViewData(EndlessContractorModel Contractor, EndlessObjectiveRequirementData Requirement);

/// <summary>An endless contractor in the older flow: first the slots of his objective, then the voyage to the chosen one.</summary>
public sealed class EndlessContractorSendShip2 : BaseSendShip<EndlessContractorModel, EndlessContractorSendShipDelegate>
{
    private readonly UISignal1<object?> _objectiveSignal = new(), _sendSignal = new();
    private EndlessRewardView _rewards = null!;

    [Component] private Label lblTitle = null!, lblFlavourText = null!;
    [Component] private BoundsImage imgContractor = null!;
    [Component] private Button btnCollect = null!, btnOk = null!, btnBack = null!;
    [Component] private ListControl lstRequirements = null!, lstCosts = null!, lstObjectives = null!;

    public EndlessContractorSendShip2() => Keyboard.FxSound = false;

    protected override EndlessContractorSendShipDelegate CreateErrand(EndlessContractorModel place) => new(place, olderFlow: true);

    protected override void Begin(EndlessContractorSendShipDelegate errand)
    {
        PlayFx(FxKey.ContractorOpen);
        errand.Resume();
        _rewards = new EndlessRewardView(View);
        lblTitle.Text = errand.Place.NameLoc.Localized();
        imgContractor.Picture.Show(Thumbnail.Contractor, errand.Place.Picture);
        // Must be the errand, because EndlessSlotRow casts its context to that type.
        lstRequirements.RendererContext = lstCosts.RendererContext = errand;
        (lstObjectives.ControlSignal, lstCosts.ControlSignal) = (_objectiveSignal, _sendSignal);
        MapSignal(_objectiveSignal, OnObjectiveSignal);
        MapSignal(_sendSignal, OnSendSignal);
        // Going back is a choice of nothing: null clears the slot in the errand, and the redraw
        // returns to the selection.
        MapWayBack(btnBack, () => OnObjectiveSignal(null));
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnOk, Close);
    }

    protected override void Draw(EndlessContractorSendShipDelegate errand)
    {
        var (slots, chosen) = (errand.Requirements(coveredFirst: true), errand.Requirement);
        // The stage goes first, so a choice that is still held does not hide that the contract is
        // loading, complete or fully under way.
        View.CurrentState = errand.Stage switch
        {
            Stage.Loading => "LOADING",
            Stage.ToClaim or Stage.Done => "CONTRACT_COMPLETE",
            Stage.OnTheWay => "ALL_EN_ROUTE",
            _ => chosen is null ? "SELECT_REQUIREMENT" : "default",
        };
        View.CurrentState = slots.Count >= 2 ? "MULTIPLE_REQUIREMENTS" : "SINGLE_REQUIREMENT";
        // Holds one item or none, so both lists empty themselves when no slot is chosen.
        EndlessContractorViewData[] shown = chosen is null ? [] : [new(errand.Place, chosen)];
        lstRequirements.Show<EndlessContractorRequirementRenderer>(shown);
        lstCosts.Show<EndlessContractorCostRenderer>(shown);
        lstObjectives.Show<EndlessContractorObjectiveRenderer>(slots);
        var reward = _rewards.Show(errand);
        // The text names the reward that was just shown, so the reward view has to run first.
        // Without a reward the name is asked for with a null type and id 0.
        lblFlavourText.Text = errand.Place.FlavourLoc.Localized(RewardName.Of(reward?.ObjectType, reward?.DefId ?? 0));
    }

    protected override void OnLocationsConfirmed(MapModelEvent confirmed)
    {
        // Once this contractor is among the confirmed locations and rests, the window is handed
        // back instead of updated.
        if (confirmed.Locations.Contains(Data) && Data.IsRefreshing)
            HandBack();
        else
            base.OnLocationsConfirmed(confirmed);
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    private void OnObjectiveSignal(object? slot)
    {
        // The rows of lstObjectives send the whole slot, not its id. Null or an object of another
        // type clears the choice.
        Errand.ChooseRequirement((slot as EndlessObjectiveRequirementData)?.SlotId);
        Redraw();
    }

    /// <summary>The green and the grey button stand in a row of a list, where the window's traits do not reach them.</summary>
    private void OnSendSignal(object? message)
    {
        // A closed errand also goes to Send, so the explanation of missing requirements is kept
        // for an errand that is still open but can't send.
        if (Errand.CanSend(force: true) || Errand.IsClosed)
            Send(force: false);
        else
            MissingRequirements.Explain();
    }

    private void OnBtnCollect()
    {
        PlayFx(FxKey.ContractFinish);
        Errand.Claim();
    }
}
