namespace Ostrel.Game.Windows;

/// <summary>No neighbour has a wish: counts down to the next, and then lets the map open what fits.</summary>
public sealed class SocialContractorRefreshing : Window<SocialContractorModel>
{
    private SocialContractorErrand _errand = null!;

    /// <summary>False while the time is over and no wish has come: handing back then would only open this window again.</summary>
    private bool _counting;

    [Component] private BoundsImage imgThumb = null!;
    [Component] private Label lblTimeCountdown = null!;
    [Component] private Button btnOk = null!;

    public SocialContractorRefreshing()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new LeavesWithPlace(this, () => Data));
    }

    private int SecondsLeft => Data.NextContractTime - GameContext.SynchronizedTime.Timestamp;

    protected override void Begin(SocialContractorModel place)
    {
        PlayFx(FxKey.SocialContractorOpen);
        _errand = new SocialContractorErrand(place, olderFlow: false);
        imgThumb.Picture.Show(Thumbnail.UI, NeighbourView.ContractPicture);
        MapButton(btnOk, OnBtnOk);
        MapTrigger(UpdateCountdown, 1, repeat: true);
    }

    protected override void Draw(SocialContractorModel place)
    {
        _counting = SecondsLeft >= 0;
        lblTimeCountdown.Text = Utils.CreateEventTimeString(0, Math.Max(0, SecondsLeft));
    }

    private void UpdateCountdown()
    {
        if (_errand.Stage == Stage.Loading && !(_counting && SecondsLeft < 0))
        {
            Redraw();
            return;
        }
        Close();
        GameContext.Control.Map?.HandleClick(Data);
    }

    private void OnBtnOk()
    {
        PlayFx(FxKey.UiClicked);
        Close();
    }
}
