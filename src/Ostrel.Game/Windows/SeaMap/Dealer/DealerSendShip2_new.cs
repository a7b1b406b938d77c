/*
 * Leads through a dealer's window in two steps, told apart by whether the errand has a trade.
 * Without one Draw shows the list of trades and stops; with one it shows the ships, price and
 * profit. Choosing in the lists and going back both change the errand and then redraw, so the
 * errand alone holds the step.
 */
namespace Ostrel.Game.Windows;

/// <summary>A dealer in the newer flow: first his goods, then one trade with the ships.</summary>
public sealed class DealerSendShip2_new : BaseSendShip2<DealerModel, DealerErrand>
{
    private DealerLists _lists = null!;

    [Component] private Label lblTitle = null!, lblFlavour = null!, lblInputName = null!, lblOutputName = null!, lblRatio = null!, lblProfit = null!;
    [Component] private Label? lblWho, lblStory;
    [Component] private Image imgDealer = null!, imgStorage = null!, imgInput = null!, imgOutput = null!, imgProfit = null!;
    [Component] private Button btnBack = null!;

    protected override DealerErrand CreateErrand(DealerModel place) => new(place, olderFlow: false);

    protected override void Begin(DealerErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        // Comes before the lists and the first drawing, which both work from the errand's state.
        errand.Resume();
        _lists = new DealerLists(this, errand, Redraw);
        View.Fill(lblTitle, Data.NameLoc.Localized());
        lblWho?.Text = Data.TitleLoc.Localized();
        lblStory?.Text = Data.FlavourLoc.LocalizedAnew();
        imgDealer.Picture.Show(Thumbnail.Contractor, Data.DealerTexture);
        MapWayToTrades(btnBack, OnBtnBack);
    }

    protected override void Draw(DealerErrand errand)
    {
        // Runs ahead of the trade check, so the payment list is brought up to date in both steps.
        _lists.Show();
        if (errand.Trade is not { } trade)
        {
            ShowTrades();
            return;
        }
        // A missing ship comes first: even with no storage the state is INFO, and the storage
        // matters only once a ship is chosen.
        var state = errand.Storage switch
        {
            _ when Ship is null => "INFO",
            StorageState.Missing => "STORAGE_MISSING",
            StorageState.Full => "STORAGE_FULL",
            _ => "SELECTED_SHIP",
        };
        var (price, output) = (errand.Price, Material.NameLoc(trade.OutputId).Localized());
        View.CurrentState = state;
        MiniFleet.ShowUsableShips();
        // The trade's bonus serves as the material factor for the ships shown.
        MiniFleet.SetMaterialKoef(trade.OutputBonus);
        // The sentence differs by state, so it is looked up with the same state that the view was
        // given, and the goods' name is put into it.
        View.UpdateLocalizedPropertyWithState(lblFlavour, "text", [output], state);
        // The ratio is that of one trade, such as 3 for 5, while the profit below is the total of
        // the load.
        View.Fill(lblRatio, price.Amount, trade.OutputAmount);
        View.Fill(lblInputName, Material.NameLoc(price.MaterialId).Localized());
        View.Fill(lblOutputName, output);
        View.Fill(lblProfit, Utils.FormatNumber(errand.Load.Total));
        imgInput.Picture.ShowMaterial(price.MaterialId);
        imgOutput.Picture.ShowMaterial(trade.OutputId);
        imgProfit.Picture.ShowMaterial(trade.OutputId);
        imgStorage.Picture.Show(Thumbnail.Building, GameContext.BuildablesModel.GetBuildingWithHighestLevel(BuildingType.Storage)?.Texture);
    }

    private void OnBtnBack()
    {
        PlayFx(FxKey.UiClicked);
        Errand.Back();
        Redraw();
    }
}
