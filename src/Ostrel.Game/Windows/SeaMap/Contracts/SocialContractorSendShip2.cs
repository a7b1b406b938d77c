/*
 * Shows a neighbour's wish and lets the player claim it once the errand allows that. Begin builds
 * the objective and neighbour parts and Draw refills them from the errand, so Begin has to run
 * first. Sending and claiming both go through the errand, which also decides which picture is
 * shown.
 */
namespace Ostrel.Game.Windows;

/// <summary>A neighbour's wish, in the newer flow.</summary>
public sealed class SocialContractorSendShip2 : BaseSendShip2<SocialContractorModel, SocialContractorErrand>
{
    private ObjectiveView _objective = null!;
    private NeighbourView _neighbour = null!;

    [Component] private Label lblTitle = null!;
    [Component] private Button btnConfirm = null!;
    [Component] private Image imgFriend = null!;

    protected override SocialContractorErrand CreateErrand(SocialContractorModel place) => new(place, olderFlow: false);

    protected override void Begin(SocialContractorErrand errand)
    {
        PlayFx(FxKey.SocialContractorOpen);
        (_objective, _neighbour) = (new ObjectiveView(View), new NeighbourView(View));
        lblTitle.Text = errand.Place.NameLoc.Localized();
        MapButton(btnConfirm, OnBtnConfirm);
    }

    protected override void Draw(SocialContractorErrand errand)
    {
        ShowStage();
        MiniFleet.SetMaterialKoef(errand.Place.MaterialKoef);
        _objective.Show(errand.Objective, errand.Load);
        _neighbour.Show(errand.Place);
        // A claimable wish shows the contract picture, any other the neighbour's avatar.
        if (errand.CanClaim)
            imgFriend.Picture.Show(Thumbnail.UI, NeighbourView.ContractPicture);
        else
            _neighbour.ShowAvatar(errand.Place);
    }

    protected override void OnSending() => PlayFx(FxKey.UiClicked);

    private void OnBtnConfirm()
    {
        PlayFx(FxKey.UiClicked);
        // A click that comes too early only plays the sound and leaves the window open.
        if (!Errand.CanClaim)
            return;
        Close();
        Errand.Claim();
    }
}
