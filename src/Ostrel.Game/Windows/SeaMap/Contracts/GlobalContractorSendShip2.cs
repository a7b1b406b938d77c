/*
 * Shows the objective, its rewards and the ships for it, with a row and bar for each milestone.
 * The errand is shared with the milestone rows as their list's context, and Draw refreshes them
 * before it decides on the rest. While a chest waits or the contractor is done, Draw stops at the
 * chest and empties the fleet. btnClaim serves both cases, opening the reward window for a chest
 * or claiming the objective.
 */
namespace Ostrel.Game.Windows;

/// <summary>A global contractor's objective and his track of milestones, in the newer flow.</summary>
public sealed class GlobalContractorSendShip2 : BaseSendShip2<GlobalContractorModel, GlobalContractorErrand>
{
    private const double SpineScale = 2;

    private ObjectiveView _objective = null!;

    [Component] private Label lblTitle = null!, lblContract = null!, lblContractDesc = null!, lblCurrentProgress = null!, lblTotalGems = null!;
    [Component] private Button btnClaim = null!, btnNextChest = null!, btnLastChest = null!;
    [Component] private ListControl lstRewards = null!, lstGlobal = null!;
    [Component] private Image imgChest = null!, imgContractor = null!;
    [Component] private Group grpGem = null!;

    public GlobalContractorSendShip2()
    {
        AddTrait(new CountdownTrait());
        AddTrait(new GlobalContractorNews(OnModelChanged));
    }

    protected override GlobalContractorErrand CreateErrand(GlobalContractorModel place) => new(place, olderFlow: false);

    protected override void Begin(GlobalContractorErrand errand)
    {
        var contractor = errand.Place;
        PlayFx(FxKey.UiOpen);
        _objective = new ObjectiveView(View);
        lblTitle.Text = contractor.NameLoc.Localized();
        lblContractDesc.Text = contractor.MilestoneLoc.Localized();
        imgContractor.Picture.Show(Thumbnail.Contractor, contractor.Definition.Picture);
        lstGlobal.RendererContext = errand;
        lstGlobal.Show<GlobalContractorRenderer2>(contractor.Milestones);
        // Added in Begin rather than Draw, so redrawing does not pile up more glows.
        grpGem.AddChild(DevariSpineUIControlNew.Glow(SpineScale));
        MapButton(btnClaim, OnBtnClaim);
        // The level is read at the click, not when the button is mapped, so the button follows the
        // track as chests are claimed. Past the last one, Open falls back to the final chest.
        MapButton(btnNextChest, () => GlobalContractorChest.Open(contractor, contractor.MilestoneConfirmedLevel));
        MapButton(btnLastChest, () => GlobalContractorChest.Open(contractor, contractor.Milestones.Count - 1));
    }

    protected override void Draw(GlobalContractorErrand errand)
    {
        var contractor = errand.Place;
        View.Fill(lblCurrentProgress, errand.MilestonePercent);
        View.Fill(lblTotalGems, Math.Max(0, contractor.FinishedObjectives));
        View.Fill(lblContract, contractor.TotalObjectives);
        // The list was filled in Begin and its items do not change with progress, so without force
        // the rows could keep old bars and chests.
        lstGlobal.UpdateData(force: true);
        // A contractor who is done has no further objective to show, so he shares this branch with
        // a waiting chest, and the objective, cargo factor and rewards are left alone.
        if (contractor.MilestoneConfirmationPending || contractor.Done)
        {
            View.CurrentState = "MILESTONE_COMPLETE";
            imgChest.Picture.ShowChest(contractor.MilestoneChest, isOpen: false);
            MiniFleet.ShowEmpty();
            return;
        }
        ShowStage(toClaim: "CONTRACT_COMPLETE");
        // The fleet is given the contractor's own factor here, as he has one objective at a time
        // and no slots to choose from.
        MiniFleet.SetMaterialKoef(contractor.MaterialKoef);
        _objective.Show(errand.Objective, errand.Load);
        ContractRewards.Show(View, lstRewards, errand.Rewards);
    }

    private void OnBtnClaim()
    {
        PlayFx(FxKey.UiClicked);
        // A waiting chest comes first: the click opens its window and claims no objective.
        // Otherwise the window closes after a successful claim that leaves the contractor done.
        if (Data.MilestoneConfirmationPending)
            GameContext.UI.Show(UIView.GlobalContractorMilestoneReward2, UILayerType.Popup, Data);
        else if (Errand.Claim() && Data.Done)
            Close();
    }
}
