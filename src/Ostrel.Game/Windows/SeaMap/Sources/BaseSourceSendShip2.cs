namespace Ostrel.Game.Windows;

/// <summary>A source in the newer flow. Once it shows its work done it confirms that, however the player leaves.</summary>
public abstract class BaseSourceSendShip2<TPlace, TErrand> : BaseSendShip2<TPlace, TErrand>
    where TPlace : MapLocationModel
    where TErrand : FetchErrand<TPlace>
{
    [Component] private Label lblTitle = null!;
    [Component] private Image imgProfit = null!;
    [Component] private Image? imgIsland;
    [Component] private Button btnConfirm = null!;

    protected BaseSourceSendShip2()
    {
        Keyboard.CloseButton("btnOk").ClosingSound = FxKey.DestinationClose;
        AddTrait(new CountdownTrait());
    }

    protected override void Begin(TErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        lblTitle.Text = Data.NameLoc.Localized();
        imgIsland?.Picture.Show(Thumbnail.MapLocation, Data.Texture);
        imgProfit.Picture.ShowMaterial(Data.MaterialId);
        MapButton(btnConfirm, OnBtnConfirm);
    }

    protected override void Draw(TErrand errand)
    {
        ShowStage();
        MiniFleet.SetMaterialKoef(errand.MaterialKoef);
    }

    protected sealed override void OnSending() => PlayFx(FxKey.UiClicked);

    protected sealed override void OnClosing()
    {
        if (View.CurrentState == "COMPLETE")
            Errand.Claim();
    }

    /// <summary>Whoever has taken the prize goes on where he stands, if the place has more to give.</summary>
    private void OnBtnConfirm()
    {
        PlayFx(FxKey.UiClicked);
        if (Errand.Claim() && !Data.Done)
            BeginAnew();
        else
            Close();
    }
}
