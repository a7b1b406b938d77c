/*
 * Switches between a neighbour's wish and a countdown to the next one, as the errand's stage
 * tells. While loading, Draw starts a trigger that updates the time each second and skips
 * everything about the wish. Once a wish is there, Draw stops the trigger and fills the neighbour,
 * bar and costs from the errand. Begin listens to the social contracts' model, so a new wish
 * causes the change without reopening the window.
 */
namespace Ostrel.Game.Windows;

/// <summary>A neighbour's wish or the time until the next one, in the older flow.</summary>
public sealed class SocialContractorSendShip : BaseSendShip<SocialContractorModel, SocialContractorErrand>
{
    private readonly OpensBuySailors _opensBuySailors;
    private NeighbourView _neighbour = null!;
    private DeliveryBar _bar = null!;
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!, lblProfit = null!, lblBonusAmount = null!, lblProgress = null!, lblTimeCountdown = null!;
    [Component] private Label? lblCapacity;
    [Component] private Image imgProfit = null!, imgProfit2 = null!, imgFriend = null!;
    [Component] private Button btnConfirm = null!, btnOk = null!;

    public SocialContractorSendShip()
    {
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new PositionToMapLocation());
    }

    /// <summary>
    /// A captain's use is marked only while the errand is open. In the other stages there is no
    /// voyage to prepare, so the mark is cleared.
    /// </summary>
    protected override string CaptainState => Errand.Stage == Stage.Open ? base.CaptainState : CaptainUse.None.State;

    protected override SocialContractorErrand CreateErrand(SocialContractorModel place) => new(place, olderFlow: true);

    protected override void Begin(SocialContractorErrand errand)
    {
        PlayFx(FxKey.SocialContractorOpen);
        (_neighbour, _bar, _costs) = (new NeighbourView(View), new DeliveryBar(View), new VoyageCosts(View));
        DeliveryLines.FillBonusTooltip(View);
        lblTitle.Text = errand.Place.NameLoc.Localized();
        MapButton(btnConfirm, OnConfirm);
        MapButton(btnOk, OnOk);
        // A wish can arrive while the countdown is showing, and these two events bring the window
        // up to date then.
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ActivateTrigger, OnModelChanged);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ContractorAdded, OnModelChanged);
    }

    protected override void Draw(SocialContractorErrand errand)
    {
        var objective = errand.Objective;
        // Loading, claiming and a fully covered wish are settled before the ship is looked at.
        // Without a ship, goods under way decide between progress and the missing ship. With one,
        // a shortage of sailors has its own state and every other shortage counts as missing
        // cargo.
        View.CurrentState = errand.Stage switch
        {
            Stage.Loading => "COUNTDOWN",
            Stage.ToClaim => "CONTRACTOR_COMPLETE",
            Stage.OnTheWay => "PROGRESS_ON_THE_WAY",
            _ when Ship is null => objective.OnTheWay < 1 ? "MISSING_SHIP" : "PROGRESS",
            _ => VoyageCosts.ShortageOf(errand) switch { Shortage.None => "default", Shortage.Sailors => "BUY_SAILORS", _ => "MISSING_CARGO" },
        };
        if (errand.Stage == Stage.Loading)
        {
            imgFriend.Picture.Show(Thumbnail.UI, NeighbourView.ContractPicture);
            MapTrigger(UpdateCountdown, 1, repeat: true);
            // Called at once, because the label would otherwise show old text until the trigger
            // first fires.
            UpdateCountdown();
            return;
        }
        // Ends the updates from an earlier loading stage, as the countdown no longer applies.
        UnmapTrigger(UpdateCountdown);
        _neighbour.Show(errand.Place);
        _neighbour.ShowAvatar(errand.Place);
        _bar.Show(objective, errand.Load);
        _costs.Show(errand, _opensBuySailors);
        imgProfit.Picture.ShowMaterial(objective.MaterialId);
        imgProfit2.Picture.ShowMaterial(objective.MaterialId);
        lblBonusAmount.Text = "x" + UIText.Of(objective.MaterialKoef);
        lblProgress.Text = DeliveryLines.ProgressText(objective);
        // A ship's load counts only while the errand is open. With 40 under way and a load of 25,
        // an open errand with a ship shows "+25", and the other cases show "+40".
        lblProfit.Text = "+" + Utils.FormatNumber(Ship is null || errand.Stage != Stage.Open ? objective.OnTheWay : errand.Load.Total);
        // A dash stands in for the capacity while no ship is chosen, and views without the label
        // skip it.
        lblCapacity?.Text = Ship is { } ship ? Utils.FormatNumber(ship.Capacity) : "–";
    }

    protected override void OnSending() => PlayFx(FxKey.UiClicked);

    /// <summary>It rests on the last second until the wish has come.</summary>
    private void UpdateCountdown() =>
        lblTimeCountdown.Text = Utils.CreateEventTimeString(0, Math.Max(1, Data.NextContractTime - GameContext.SynchronizedTime.Timestamp));

    /// <summary>
    /// Goes through OnOk for the sound and the closing, then claims, so the window is already
    /// closed when the claim is made.
    /// </summary>
    private void OnConfirm()
    {
        OnOk();
        Errand.Claim();
    }

    private void OnOk()
    {
        PlayFx(FxKey.UiClicked);
        Close();
    }
}
