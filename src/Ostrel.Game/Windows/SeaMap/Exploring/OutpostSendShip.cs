/*
 * Drives the older send window of an outpost, from its progress and the load of a chosen ship to
 * claiming the finished place. Begin fills in what stays the same while the window is open and
 * creates _costs, which Draw depends on. Draw works out everything else anew from the errand's
 * stage, the player's level and the chosen ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>An outpost that waits for sailors, in the older flow.</summary>
public sealed class OutpostSendShip : BaseSendShip<OutpostModel, OutpostErrand>
{
    private readonly OpensBuySailors _opensBuySailors;
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!, lblFlavour = null!, lblXp = null!, lblTime = null!, lblMissingLevel = null!;
    [Component] private Label lblProgressValue = null!, lblDeliver = null!, lblDeliverValue = null!;
    [Component] private Image? imgIsland;
    [Component] private Button btnDiscover = null!;

    public OutpostSendShip()
    {
        Keyboard.CloseButton("btnOk");
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new PositionToMapLocation());
    }

    protected override OutpostErrand CreateErrand(OutpostModel place) => new(place, olderFlow: true);

    protected override void Begin(OutpostErrand errand)
    {
        PlayFx(FxKey.OutpostDestinationOpen);
        _costs = new VoyageCosts(View);
        lblTitle.Text = Data.TitleLoc.Localized();
        lblFlavour.Text = Data.FlavourLoc.Localized();
        lblMissingLevel.Text = "DST089".Localized(Data.ReqPlayerLevel);
        imgIsland?.Picture.Show(Thumbnail.MapLocation, Data.UiTexture);
        MapButton(btnDiscover, OnBtnDiscover);
    }

    protected override void Draw(OutpostErrand errand)
    {
        var objective = errand.Objective;
        var tooEarly = GameContext.PlayerModel.Level < Data.ReqPlayerLevel;
        // Below the required level the cost display gets null in place of the trait, but the
        // shortage it returns still counts here.
        var noSailors = _costs.Show(errand, tooEarly ? null : _opensBuySailors) == Shortage.Sailors;
        // The first match wins. A voyage under way or ready to claim keeps its state even below
        // the required level, and a shortage of sailors only decides once the level is reached and
        // a ship is chosen.
        View.CurrentState = errand.Stage switch
        {
            Stage.ToClaim => "OUTPOST_COMPLETE",
            Stage.OnTheWay or Stage.Done => "PROGRESS_ON_THE_WAY",
            _ when tooEarly => "PLAYER_LEVEL",
            _ when Ship is null => "INFO",
            _ => noSailors ? "BUY_SAILORS" : "default",
        };
        // Goes by the shortage alone, so the time is blanked under INFO or PLAYER_LEVEL too.
        if (noSailors)
            lblTime.Text = "";
        View.Fill(lblXp, Utils.FormatNumber(Data.GetXp()));
        lblProgressValue.Text = $"{Utils.FormatNumber(objective.Covered)}/{Utils.FormatNumber(objective.Goal)}";
        lblDeliver.Text = (Ship is null ? "DST031" : "DST011").Localized();
        // Without a ship this is the amount already sailing; with one, what its load would add, so
        // a total of 40 reads "+40".
        lblDeliverValue.Text = Ship is null ? Utils.FormatNumber(objective.OnTheWay) : "+" + Utils.FormatNumber(errand.Load.Total);
    }

    protected override void Send(bool force)
    {
        PlayFx(FxKey.UiClicked);
        base.Send(force);
    }

    private void OnBtnDiscover()
    {
        if (!Errand.CanClaim)
            return;
        PlayFx(FxKey.OutpostDiscover);
        // Claim runs after Close, so the errand must stay usable once the window is closed.
        Close();
        Errand.Claim();
    }
}
