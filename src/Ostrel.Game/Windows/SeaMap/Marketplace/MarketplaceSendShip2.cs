/*
 * Drives the newer send window of a marketplace. The lists hold the choosing and call back into
 * Draw, which shows either the goods on offer or, once the errand has a trade, that trade with its
 * stock, ratio and profit. When sending has used up the goods, the window returns to the choice by
 * the same way as the back button.
 */
namespace Ostrel.Game.Windows;

/// <summary>A marketplace in the newer flow: first the goods that it takes, then one trade with the ships.</summary>
public sealed class MarketplaceSendShip2 : BaseSendShip2<MarketplaceModel, MarketplaceErrand>
{
    private const int GoodsInARow = 4;

    private MarketplaceLists _lists = null!;

    [Component] private Label lblTitle = null!, lblInputName2 = null!, lblInputInStock = null!, lblRatio = null!;
    [Component] private IHaveText lblFlavour = null!, lblInputName = null!, lblOutputName = null!, lblProfit = null!;
    [Component] private IHaveSkin imgMarketplace = null!, imgInStock = null!, imgInput = null!, imgOutput = null!, imgProfit = null!;
    [Component] private ListControl lstInput = null!, lstOutput = null!;
    [Component] private Button btnBack = null!;

    protected override MarketplaceErrand CreateErrand(MarketplaceModel place) => new(place, olderFlow: false);

    protected override void Begin(MarketplaceErrand errand)
    {
        PlayFx(FxKey.MarketplaceOpen);
        lblTitle.Text = Data.NameLoc.Localized();
        imgMarketplace.Picture.Show(Thumbnail.MapLocation, Data.Texture);
        _lists = Own(new MarketplaceLists(this, errand, lstInput, lstOutput, Redraw));
        MapWayToTrades(btnBack, _lists.Back);
    }

    protected override void Draw(MarketplaceErrand errand)
    {
        _lists.Show();
        // Four goods still make ONE_ROW, five make MANY_ROWS. With a trade chosen, this state is
        // replaced further down.
        View.CurrentState = errand.Offer.Inputs.Count > GoodsInARow ? "MANY_ROWS" : "ONE_ROW";
        // Set before the early return, so the fleet gets the current factor without a trade as
        // well.
        MiniFleet.SetMaterialKoef(errand.InputKoef);
        if (errand.Trade is not { } trade)
        {
            ShowTrades();
            return;
        }
        var state = Ship is null ? "INFO" : "SELECTED_SHIP";
        var name = Material.NameLoc(trade.InputId).Localized();
        View.CurrentState = state;
        MiniFleet.ShowUsableShips();
        // The flavour text depends on the state too, so both take the same value.
        View.UpdateLocalizedPropertyWithState(lblFlavour, "text", [name], state);
        View.Fill(lblInputName, name);
        View.Fill(lblInputName2, name);
        View.Fill(lblInputInStock, Utils.FormatNumber(errand.Owned));
        View.Fill(lblRatio, "1", errand.Ratio);
        View.Fill(lblProfit, Utils.FormatNumber(errand.ProfitOf(trade)));
        imgInput.Picture.ShowMaterial(trade.InputId);
        imgInStock.Picture.ShowMaterial(trade.InputId);
        // For an unknown kind of output the number above is already drawn, while the name and both
        // pictures keep what they had.
        if (MarketplaceLists.OutputName(trade) is not { } output)
            return;
        lblOutputName.Text = output;
        imgOutput.Picture.ShowReward(trade.OutputType, trade.OutputId);
        imgProfit.Picture.ShowReward(trade.OutputType, trade.OutputId);
    }

    protected override void OnSending() => PlayFx(FxKey.UiClicked);

    protected override void OnSent()
    {
        // With 1 unit left the trade stays open; with 0 there is nothing more to load. Back also
        // plays its click. Started keeps a window that is no longer running from being redrawn.
        if (Started && Errand.Owned <= 0)
            _lists.Back();
    }
}
