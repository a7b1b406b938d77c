/*
 * Shows a contractor's chain with one objective, its reward cards and a chest that lets the player
 * peek at the final reward. ShowStage and Draw choose the view states from the errand, and events
 * of the contractors model lead to another draw. The claim button claims a contract while the
 * chain runs and closes the window once it is done. Closing goes through
 * ContractRewards.TakeLeave, which hands over the chest of the chain if the errand has one.
 */
namespace Ostrel.Game.Windows;

/// <summary>A contractor's chain of contracts, in the newer flow.</summary>
public sealed class ContractorSendShip2 : BaseSendShip2<ContractorModel, ContractorErrand>
{
    private ObjectiveView _objective = null!;

    [Component] private Label lblTitle = null!, lblContract = null!, lblTextSecond = null!;
    [Component] private Scroller scrText = null!;
    [Component] private BoundsImage imgContractor = null!, imgChest = null!;
    [Component] private Button btnClaim = null!, btnChest = null!;
    [Component] private Image imgNoReward = null!;
    [Component] private ListControl lstRewards = null!, lstFinalRewards = null!;

    public ContractorSendShip2()
    {
        Keyboard.FxSound = false;
        AddTrait(new CountdownTrait());
        AddTrait(new TesterContracts(Redraw));
    }

    protected override ContractorErrand CreateErrand(ContractorModel place) => new(place, olderFlow: false);

    protected override void Begin(ContractorErrand errand)
    {
        var contractor = errand.Place;
        PlayFx(FxKey.ContractorOpen);
        // Bound to the view and made here, so it is ready before the first Draw uses it.
        _objective = new ObjectiveView(View);
        View.CurrentState = contractor.EventId != 0 ? "EVENT" : "N_EVENT";
        lblTitle.Text = contractor.ContractorLoc.Localized();
        imgContractor.Picture.Show(Thumbnail.Contractor, contractor.Picture);
        imgChest.Picture.Show(Thumbnail.UI, "chest_new_09_closed");
        lstFinalRewards.RendererContext = "LIGHT_MODE";
        MapButton(btnClaim, OnBtnClaim);
        MapButton(btnChest, OnBtnChest);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractUpdated, OnModelChanged);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractConfirmed, OnModelChanged);
    }

    protected override void Draw(ContractorErrand errand)
    {
        var contractor = errand.Place;
        ShowStage(toClaim: "CONTRACT_COMPLETE", done: "CONTRACTOR_COMPLETE");
        MiniFleet.SetMaterialKoef(contractor.MaterialKoef);
        _objective.Show(errand.Objective, errand.Load);
        lblTextSecond.Text = (contractor.Done ? contractor.FinalRewardLoc : contractor.TextLoc).Localized();
        View.Fill(lblContract, contractor.ContractId, contractor.TotalContracts);
        var rewards = contractor.GenerateRewards(contractor.Done);
        // With nothing to collect the button merely confirms.
        btnClaim.Text = (rewards.Count == 0 ? "DLG_OK" : "REWARD_COLLECT").Localized();
        imgNoReward.Visible = contractor.Done && rewards.Count == 0;
        // The chest is a preview, so it goes once the chain is done and the final rewards lie
        // open, and it stays hidden when the chain has no final reward to preview.
        btnChest.Visible = imgChest.Visible = !contractor.Done && contractor.GenerateRewards(isFinal: true).Count > 0;
        if (contractor.Done)
        {
            // Every count but one takes the second state, zero included; with zero, imgNoReward
            // shows as well.
            View.CurrentState = rewards.Count == 1 ? "ONE_FINAL_REWARD" : "TWO_FINAL_REWARD";
            ContractRewards.ShowFinal(lstFinalRewards, contractor);
        }
        else
        {
            ContractRewards.Show(View, lstRewards, rewards);
        }
    }

    protected override void OnClosing()
    {
        if (HasData)
            ContractRewards.TakeLeave(Errand);
    }

    private void OnBtnClaim()
    {
        PlayFx(FxKey.ContractFinish);
        // At this stage the button claims nothing itself: Close leads to OnClosing, and TakeLeave
        // sees to the chest.
        if (Errand.Stage == Stage.Done)
        {
            Close();
        }
        else if (Errand.Claim())
        {
            // The next contract brings a new text, which should be read from its top and not from
            // where the last one was left.
            scrText.ScrollPosition = 0;
            // Mid-chain the next contract can put the place out of reach, and the window has no
            // more use then. With the chain done it stays to show the final rewards.
            if (!Data.Done && Reach.IsUnreachable(Data))
                Close();
        }
    }

    private void OnBtnChest()
    {
        PlayFx(FxKey.UiOpen);
        GameContext.UI.Show(UIView.ContractorFinalReward, UILayerType.Popup, Data);
    }
}
