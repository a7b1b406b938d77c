/*
 * Lets the player send a ship for a source's material and claims what she has brought. Begin fills
 * in what depends on the place alone; Draw works out costs, view state and amounts from the errand
 * and the chosen ship. OnClosing reads that same view state to decide on the claim, so a change to
 * the states in Draw also changes when work is confirmed.
 */
namespace Ostrel.Game.Windows;

/// <summary>A source in the older flow. Once it shows its work done it confirms that, however the player leaves.</summary>
public abstract class BaseSourceSendShip<TPlace, TErrand> : BaseSendShip<TPlace, TErrand>
    where TPlace : MapLocationModel
    where TErrand : FetchErrand<TPlace>
{
    private const string Complete = "COMPLETE";

    private readonly OpensBuySailors _opensBuySailors;
    /// <summary>
    /// Made in Begin, because it needs the view; Draw relies on it.
    /// </summary>
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!, lblProfit = null!, lblBonusAmount = null!, lblCapacity = null!, lblFlavourText = null!;
    [Component] private Label? lblProgress;
    [Component] private Image imgDestination = null!, imgProfit = null!;
    [Component] private Image? imgBigProfit, imgIsland;
    [Component] private Button btnConfirm = null!;

    protected BaseSourceSendShip()
    {
        Keyboard.CloseButton("btnOk").ClosingSound = FxKey.DestinationClose;
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new PositionToMapLocation());
    }

    protected override void Begin(TErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        _costs = new VoyageCosts(View);
        DeliveryLines.FillBonusTooltip(View);
        lblTitle.Text = Data.NameLoc.Localized();
        imgIsland?.Picture.Show(Thumbnail.MapLocation, Data.Texture);
        imgDestination.Picture.ShowMaterial(Data.MaterialId);
        imgProfit.Picture.ShowMaterial(Data.MaterialId);
        imgBigProfit?.Picture.ShowMaterial(Data.MaterialId);
        lblFlavourText.Text = "DST040".Localized(Material.NameLoc(Data.MaterialId).Localized());
        MapButton(btnConfirm, OnBtnConfirm);
    }

    protected override void Draw(TErrand errand)
    {
        var storage = errand.Storage;
        // The offer to buy sailors is handed over only when the storage is in order, since more
        // crew would not help against a full or missing one.
        var shortage = _costs.Show(errand, storage == StorageState.Ok ? _opensBuySailors : null);
        // The first match wins, so the order ranks the obstacles: finished work, a voyage under
        // way, no ship, storage, then crew. With a full storage and too few sailors the player
        // sees STORAGE_FULL; without a ship he sees MISSING_SHIP, whatever the storage.
        View.CurrentState = errand.Stage switch
        {
            Stage.ToClaim or Stage.Done => Complete,
            Stage.OnTheWay => "PROGRESS_ON_THE_WAY",
            _ when Ship is null => "MISSING_SHIP",
            _ when storage == StorageState.Full => "STORAGE_FULL",
            _ when storage == StorageState.Missing => "BUILD_STORAGE",
            _ => shortage == Shortage.None ? "default" : "BUY_SAILORS",
        };
        lblBonusAmount.Text = "x" + UIText.Of(errand.MaterialKoef);
        lblCapacity.Text = Ship is { } ship ? Utils.FormatNumber(ship.Capacity) : "";
        lblProfit.Text = "+" + Utils.FormatNumber(errand.Load.Total);
        // Rounded down, so that 99.7 of 100 does not read as full.
        View.Fill(lblProgress, Math.Floor(StorageRoom.Taken), StorageRoom.Capacity);
    }

    protected sealed override void OnSending() => PlayFx(FxKey.UiClicked);

    protected sealed override void OnClosing()
    {
        // Goes by the state last drawn, not by the errand's present stage: only a result that the
        // window has shown is claimed.
        if (View.CurrentState == Complete)
            Errand.Claim();
    }

    /// <summary>
    /// Does not claim by itself; closing does, through OnClosing, so a claim here would be a second
    /// one.
    /// </summary>
    private void OnBtnConfirm()
    {
        PlayFx(FxKey.UiClicked);
        Close();
    }
}
