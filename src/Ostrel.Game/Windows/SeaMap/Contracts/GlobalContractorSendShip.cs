/*
 * Shows the contractor's current objective beside a vertical track of chests. Begin lays out the
 * track and fills its list once, and Draw then refreshes the numbers, the bar and the rows from
 * the shared errand. A milestone waiting to be claimed takes precedence over the objective and
 * leads to the reward window. Otherwise the errand's stage, the chosen ship and any shortage
 * decide what is shown. GlobalContractorNews redraws the window when the model changes.
 */
namespace Ostrel.Game.Windows;

/// <summary>A global contractor's objective and his track of milestones, in the older flow.</summary>
public sealed class GlobalContractorSendShip : BaseSendShip<GlobalContractorModel, GlobalContractorErrand>
{
    /// <summary>Even a track without points shows where it begins.</summary>
    private const int LeastProgress = 5;

    /// <summary>The bar goes on a little behind the last chest.</summary>
    private const int BehindTheLast = 60;

    /// <summary>Where the chests stand on the scale of the bar.</summary>
    private static readonly int[] MilestonePositionsInUI = [104, 260, 416, 572, 728];

    private readonly OpensBuySailors _opensBuySailors;
    private DeliveryLines _lines = null!;
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!, lblTextFirst = null!, lblTextSecond = null!, lblRewardNumber = null!, lblRewardNumber2 = null!;
    [Component] private Label lblCurrentProgress = null!, lblTotalProgress = null!, lblMilestoneKoef = null!;
    [Component] private Image imgContractor = null!, imgReward = null!, imgReward2 = null!, imgChest = null!;
    [Component] private Button btnCollect = null!, btnOk = null!;
    [Component] private Button? btnShare;
    [Component] private ListControl lstGlobal = null!;
    [Component] private ProgressBar pbProgress = null!;

    public GlobalContractorSendShip()
    {
        // The lambda looks the errand up when it is needed, since none exists yet in the
        // constructor.
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new GlobalContractorNews(OnModelChanged));
    }

    /// <param name="level">Of the milestone that the points go to, counted from 1.</param>
    /// <param name="share">How much of the way to it is done.</param>
    public static double BarValue(int level, double share)
    {
        // Levels past the last drawn chest stay at its mark, 728, which also keeps the index in
        // range.
        if (level > MilestonePositionsInUI.Length)
            return MilestonePositionsInUI[^1];
        var low = level < 2 ? 0 : MilestonePositionsInUI[level - 2];
        // Level 3 at share 0.5 lies midway between 260 and 416, so the result is 338. Level 1 at
        // share 0 would be 0 and is raised to 5.
        return Math.Max(LeastProgress, low + (share * (MilestonePositionsInUI[level - 1] - low)));
    }

    protected override GlobalContractorErrand CreateErrand(GlobalContractorModel place) => new(place, olderFlow: true);

    protected override void Begin(GlobalContractorErrand errand)
    {
        var contractor = errand.Place;
        PlayFx(FxKey.UiOpen);
        (_lines, _costs) = (new DeliveryLines(View), new VoyageCosts(View));
        lblTextFirst.Text = contractor.TitleLoc.Localized();
        imgContractor.Picture.Show(Thumbnail.Contractor, contractor.Definition.Picture);
        ArrangeTrack(contractor.Milestones.Count);
        // MilestoneRow casts the context to the errand for its confirmed and current checks, so it
        // is set before the rows are shown.
        lstGlobal.RendererContext = errand;
        lstGlobal.Show<GlobalContractorRenderer>(contractor.Milestones);
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnShare, OnBtnShare);
        MapButton(btnOk, OnBtnOk);
    }

    protected override void Draw(GlobalContractorErrand errand)
    {
        var contractor = errand.Place;
        lblTitle.Text = $"{contractor.NameLoc.Localized()} - {"SPGQ011".Localized(contractor.TotalObjectives)}";
        lblMilestoneKoef.Text = "+" + UIText.Of(contractor.CurrentMilestone.ProgressKoef);
        lblCurrentProgress.Text = Utils.FormatNumber(contractor.MilestoneProgress);
        lblTotalProgress.Text = "/ " + Utils.FormatNumber(contractor.MilestoneFinalProgress);
        // The level is held between 1 and the number of milestones. The inner Max is needed
        // because Math.Clamp throws when its upper bound is below its lower one, as with 0
        // milestones.
        pbProgress.Value = BarValue(Math.Clamp(contractor.MilestoneCurrentLevel, 1, Math.Max(1, contractor.TotalMilestones)), errand.MilestoneShare);
        // The milestones are the same items as before, but their rows also depend on the errand's
        // progress, so they are redrawn by force.
        lstGlobal.UpdateData(force: true);
        // Returns before the objective, costs and rewards are filled, as the chest has to be
        // claimed first.
        if (contractor.MilestoneConfirmationPending)
        {
            View.CurrentState = "MILESTONE_PENDING";
            imgChest.Picture.Show(Thumbnail.UI, contractor.MilestoneChest);
            View.Fill(lblTextSecond, contractor.MilestoneCurrentLevel);
            return;
        }
        // The arm for an open errand without a ship must stand before the plain open one, which
        // would otherwise take it and ask for the shortage of a voyage with no ship.
        View.CurrentState = errand.Stage switch
        {
            Stage.ToClaim => "CONTRACT_COMPLETE",
            Stage.OnTheWay => "ALL_EN_ROUTE",
            Stage.Open when Ship is null => "PROGRESS_INFO",
            Stage.Open => VoyageCosts.ShortageOf(errand) switch
            {
                Shortage.None => "default",
                Shortage.Sailors => "BUY_SAILORS",
                var goods => VoyageCosts.MissingState(goods),
            },
            _ => "PROGRESS_ON_THE_WAY",
        };
        lblTextSecond.Text = contractor.MilestoneLoc.Localized();
        _lines.Show(errand, errand.Objective);
        _costs.Show(errand, _opensBuySailors);
        var rewards = errand.Rewards;
        ContractRewards.ShowOne(rewards.ElementAtOrDefault(0), imgReward, lblRewardNumber);
        ContractRewards.ShowOne(rewards.ElementAtOrDefault(1), imgReward2, lblRewardNumber2);
    }

    /// <summary>The bar rises from the bottom, and however many chests there are, they share its height.</summary>
    private void ArrangeTrack(int milestones)
    {
        // Three milestones take the marks 104, 260 and 416, which gives a Max of 476. Counts below
        // 1 use one mark and counts above 5 use five, so marks[^1] exists.
        var marks = MilestonePositionsInUI[..Math.Clamp(milestones, 1, MilestonePositionsInUI.Length)];
        (pbProgress.Orientation, pbProgress.Reversed, pbProgress.Max) = (Axis.Vertical, true, marks[^1] + BehindTheLast);
        // Turns a step of the scale into height on the screen, so it needs the Max set just above.
        var unit = pbProgress.Height / pbProgress.Max;
        // Y counts down from the last chest, which sits at 0. With marks up to 416, the first
        // chest lies 312 steps lower.
        lstGlobal.RendererPositions = [.. marks.Select(mark => new Position { X = 0, Y = (marks[^1] - mark) * unit, PercentX = false, PercentY = false })];
    }

    private void OnBtnShare()
    {
        // The post comes before the claim, because claiming may end the state that CanClaim tests.
        // The click collects whether or not anything was posted.
        if (Errand.CanClaim)
            GameContext.FacebookService.PostGlobalContractObjectiveComplete(Data.DefId);
        OnBtnCollect();
    }

    private void OnBtnCollect()
    {
        PlayFx(FxKey.UiClicked);
        // The window stays open after a claim while the contractor has more objectives, and also
        // when the claim fails.
        if (Errand.Claim() && Data.Done)
            Close();
    }

    private void OnBtnOk()
    {
        PlayFx(FxKey.UiClicked);
        // The same button leads to the waiting chest or, with none waiting, just closes the
        // window.
        if (Data.MilestoneConfirmationPending)
            GameContext.UI.Show(UIView.GlobalContractorMilestoneReward, UILayerType.Popup, Data);
        else
            Close();
    }
}
