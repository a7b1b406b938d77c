/*
 * Shows the current contract of a contractor with its deliveries, voyage costs and rewards, or the
 * final reward once the chain is done. Begin sets up what stays the same while the window is open,
 * and Draw derives the rest from the errand each time, so a change in the contractors model only
 * needs a redraw. The collect and share buttons claim through the errand, and the window stays
 * open for the next contract unless the place has gone out of reach. On closing,
 * ContractRewards.TakeLeave plays the sound and opens the chest, if there is one.
 */
namespace Ostrel.Game.Windows;

/// <summary>A contractor's chain of contracts, in the older flow.</summary>
public sealed class ContractorSendShip : BaseSendShip<ContractorModel, ContractorErrand>
{
    private readonly OpensBuySailors _opensBuySailors;
    /// <summary>
    /// Both helpers are bound to the view and made in Begin, so they must not be used before it has
    /// run.
    /// </summary>
    private DeliveryLines _lines = null!;
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!, lblTextSecond = null!, lblLocked = null!, lblLevelRec = null!;
    [Component] private Label lblRewardNumber = null!, lblRewardNumber2 = null!, lblRewardNumber3 = null!, lblXp = null!;
    [Component] private Image imgContractor = null!, imgReward = null!, imgReward2 = null!, imgReward3 = null!, imgNoReward = null!;
    [Component] private Button btnCollect = null!, btnOk = null!;
    [Component] private Button? btnShare;
    [Component] private ListControl lstItems = null!;

    public ContractorSendShip()
    {
        Keyboard.FxSound = false;
        // The errand is passed as a function because the constructor runs before there is one.
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new TesterContracts(Redraw));
    }

    protected override ContractorErrand CreateErrand(ContractorModel place) => new(place, olderFlow: true);

    protected override void Begin(ContractorErrand errand)
    {
        var contractor = errand.Place;
        PlayFx(FxKey.ContractorOpen);
        (_lines, _costs) = (new DeliveryLines(View), new VoyageCosts(View));
        DeliveryLines.FillBonusTooltip(View);
        if (contractor.EventId != 0)
            View.CurrentState = "EVENT";
        imgContractor.Picture.Show(Thumbnail.Contractor, contractor.Picture);
        // A recommended level below 1 means that there is no advice, and the switch hides it.
        View.SetSwitch("BEST_FROM", contractor.Definition.RecommendedLevel >= 1);
        View.Fill(lblLevelRec, contractor.Definition.RecommendedLevel);
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnShare, OnBtnShare);
        MapButton(btnOk, Close);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractUpdated, OnModelChanged);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractConfirmed, OnModelChanged);
    }

    protected override void Draw(ContractorErrand errand)
    {
        var contractor = errand.Place;
        var shortage = VoyageCosts.ShortageOf(errand);
        // A level that is too low wins over every stage. While there is still something to
        // deliver, the lack of a ship comes next, and a shortage of sailors only matters once a
        // ship is chosen.
        View.CurrentState = GameContext.PlayerModel.Level < contractor.ReqPlayerLevel ? "LOCKED" : errand.Stage switch
        {
            Stage.Done => "CONTRACTOR_COMPLETE",
            Stage.ToClaim => "CONTRACT_COMPLETE",
            Stage.OnTheWay => "ALL_EN_ROUTE",
            _ => Ship is null ? "PROGRESS_INFO" : shortage == Shortage.Sailors ? "BUY_SAILORS" : "default",
        };
        View.CurrentState = VoyageCosts.MissingState(shortage);
        var name = contractor.ContractorLoc.Localized();
        // A running chain shows its progress, such as the name followed by 2/5; a finished one
        // shows the name alone.
        lblTitle.Text = contractor.Done ? name : $"{name} {contractor.ContractId}/{contractor.TotalContracts}";
        lblTextSecond.Text = (contractor.Done ? contractor.FinalRewardLoc : contractor.TextLoc).Localized();
        View.Fill(lblLocked, contractor.ReqPlayerLevel);
        _lines.Show(errand, errand.Objective);
        _costs.Show(errand, _opensBuySailors);
        // Passing Done as the argument switches from the rewards of this contract to those of the
        // whole chain.
        var rewards = contractor.GenerateRewards(contractor.Done);
        imgNoReward.Visible = contractor.Done && rewards.Count == 0;
        if (contractor.Done)
            ShowFinal(contractor, rewards.Count);
        else
            ShowRewards(rewards);
    }

    protected override void OnClosing()
    {
        // A window that closes before it got its data has no errand to take leave of.
        if (HasData)
            ContractRewards.TakeLeave(Errand);
    }

    /// <summary>
    /// ShowXp puts the experience in its own label and returns only goods and sailors, so the three
    /// boxes are counted without it. Experience with two materials fills boxes one and two;
    /// ElementAtOrDefault gives null for the third, and ShowOne hides it. A fourth good would have
    /// no box.
    /// </summary>
    private void ShowRewards(IReadOnlyList<IReward> rewards)
    {
        var goods = ContractRewards.ShowXp(View, rewards, lblXp);
        ContractRewards.ShowOne(goods.ElementAtOrDefault(0), imgReward, lblRewardNumber);
        ContractRewards.ShowOne(goods.ElementAtOrDefault(1), imgReward2, lblRewardNumber2);
        ContractRewards.ShowOne(goods.ElementAtOrDefault(2), imgReward3, lblRewardNumber3);
    }

    private void ShowFinal(ContractorModel contractor, int count)
    {
        // Only one or two rewards have a state of their own; any other number leaves the state as
        // Draw set it. A single reward is looked at more closely: first whether it is a chest,
        // then whether it is a place.
        if (count is 1 or 2)
        {
            View.CurrentState = count == 2 ? "TWO_REWARDS"
                : contractor.IsChestReward ? "CHEST_REWARD"
                : contractor.IsDestinationReward ? "DESTINATION_REWARD"
                : "ONE_REWARD";
        }
        ContractRewards.ShowFinal(lstItems, contractor);
    }

    private void OnBtnShare()
    {
        // The post has to go out before OnBtnCollect claims, while CanClaim still speaks of the
        // contract just finished. If nothing can be claimed, the button acts like the collect
        // button.
        if (Errand.CanClaim)
            GameContext.FacebookService.PostContractComplete(Data.DefId);
        OnBtnCollect();
    }

    private void OnBtnCollect()
    {
        PlayFx(FxKey.ContractFinish);
        // A finished chain keeps the window open, because Draw still has the final reward to show.
        // Only an unfinished chain whose place can no longer be reached closes it, and a claim
        // that fails changes nothing here.
        if (Errand.Claim() && !Data.Done && Reach.IsUnreachable(Data))
            Close();
    }
}
