namespace Ostrel.Game.Windows;

/// <summary>A wreck or a treasure in the newer flow. It shows the ship that fetches the chest until that is unloaded.</summary>
public abstract class BaseSalvageSendShip2<TPlace> : BaseSendShip2<TPlace, SalvageErrand>
    where TPlace : SalvageModel
{
    [Component] private Label lblTitle = null!, lblWhatIsIn = null!;
    [Component] private Image imgShipwreck = null!, imgChest = null!;

    protected BaseSalvageSendShip2() => Keyboard.CloseButton("btnOk");

    /// <summary>The place is gone as soon as the chest is aboard, and the ship has yet to bring it home.</summary>
    protected sealed override bool OutlivesPlace => GameContext.VesselsModel.HasShipFor(Data);

    protected sealed override SalvageErrand CreateErrand(TPlace place) => new(place, olderFlow: false);

    protected override void Begin(SalvageErrand errand)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        lblTitle.Text = Data.NameLoc.Localized();
        lblWhatIsIn.Text = "SEND_WHAT_IS_IN".LocalizedAnew();
        imgChest.Picture.ShowChest(Data.UiTexture, isOpen: false);
        imgShipwreck.Picture.Show(Thumbnail.MapLocation, Data.Texture);
    }

    protected sealed override void Draw(SalvageErrand errand)
    {
        ShowStage();
    }

    protected sealed override void OnShipCargoClaimed(VesselsModelEvent claimed)
    {
        if (claimed.MapLocation == Data)
            Close();
        else
            base.OnShipCargoClaimed(claimed);
    }

    protected sealed override void OnSending()
    {
        PlayFx(FxKey.UiClicked);
        Errand.ViewStates = string.Join(',', View.CurrentStates!);
    }
}
