/*
 * Drives the newer send window of an outpost. Begin sets the fixed texts and the picture and
 * creates the objective view, which Draw then fills from the errand on each drawing, together with
 * the stage and the prize. The confirm button closes the window and claims through the errand.
 */
namespace Ostrel.Game.Windows;

/// <summary>An outpost that waits for sailors, in the newer flow. Only its button discovers it; closing does not.</summary>
public sealed class OutpostSendShip2 : BaseSendShip2<OutpostModel, OutpostErrand>
{
    private ObjectiveView _objective = null!;

    [Component] private Label lblTitle = null!, lblFlavour = null!, lblXp = null!;
    [Component] private Label? lblXpEarned;
    [Component] private Image imgOutpost = null!;
    [Component] private Button btnConfirm = null!;

    public OutpostSendShip2()
    {
        Keyboard.CloseButton("btnOk");
        AddTrait(new CountdownTrait());
    }

    protected override OutpostErrand CreateErrand(OutpostModel place) => new(place, olderFlow: false);

    protected override void Begin(OutpostErrand errand)
    {
        PlayFx(FxKey.OutpostDestinationOpen);
        _objective = new ObjectiveView(View);
        lblTitle.Text = Data.TitleLoc.Localized();
        lblFlavour.Text = Data.FlavourLoc.Localized();
        imgOutpost.Picture.Show(Thumbnail.MapLocation, Data.UiTexture);
        MapButton(btnConfirm, OnBtnConfirm);
    }

    protected override void Draw(OutpostErrand errand)
    {
        ShowStage();
        _objective.Show(errand.Objective, errand.Load);
        // One number serves both labels, and the layout may lack the second.
        var prize = Utils.FormatNumber(Data.GetXp());
        View.Fill(lblXp, prize);
        View.Fill(lblXpEarned, prize);
    }

    protected override void OnSending() => PlayFx(FxKey.UiClicked);

    private void OnBtnConfirm()
    {
        // The sound is picked first, while CanClaim still describes the errand before the claim.
        PlayFx(Errand.CanClaim ? FxKey.OutpostDiscover : FxKey.UiClose);
        Close();
        Errand.Claim();
    }
}
