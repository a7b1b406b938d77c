/*
 * Holds what the older dealer windows share: costs, view state and the numbers of the chosen
 * trade. Begin resumes the errand and builds the costs part, which Draw then needs. Each Draw
 * derives the state anew from storage, trade, ship and shortage, so a change to the errand shows
 * only after a redraw.
 */
namespace Ostrel.Game.Windows;

/// <summary>A dealer in the older flow: his goods, or one trade with what it takes and gives.</summary>
public abstract class BaseDealerSendShip<TErrand> : BaseSendShip<DealerModel, TErrand>
    where TErrand : BaseDealerErrand
{
    private readonly OpensBuySailors _opensBuySailors;
    private VoyageCosts _costs = null!;

    [Component] private Label lblMaterialNumber = null!, lblProfitNumber = null!;
    [Component] private Label? lblRatio;
    [Component] private Image imgMaterial = null!, imgProfit = null!, imgCost = null!, imgMissing = null!, imgMissing2 = null!;
    [Component] private Button btnBack = null!;

    protected BaseDealerSendShip()
    {
        Keyboard.CloseButton("btnOk");
        // The errand is fetched through a lambda because it is made from a place, which the
        // constructor does not have.
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
    }

    protected override void Begin(TErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        errand.Resume();
        _costs = new VoyageCosts(View);
        imgCost.Picture.ShowIcon("sailor");
        MapWayBack(btnBack, OnBtnBack);
    }

    protected override void Draw(TErrand errand)
    {
        var storage = errand.Storage;
        // Buying sailors is offered only when a trade is chosen and the storage can take the
        // goods.
        var shortage = _costs.Show(errand, errand.Trade is not null && storage == StorageState.Ok ? _opensBuySailors : null);
        // The first arm that fits wins, so the order is the priority. Without a ship a full
        // storage still gives MISSING_SHIP_TRADE, and a missing storage beats everything, even
        // when no trade is chosen.
        View.CurrentState = shortage switch
        {
            _ when storage == StorageState.Missing => "BUILD_STORAGE",
            _ when errand.Trade is null => "default",
            _ when Ship is null => "MISSING_SHIP_TRADE",
            _ when storage == StorageState.Full => "STORAGE_FULL_TRADE",
            Shortage.Both => "MISSING_MATERIALS_SAILOR",
            Shortage.Goods => "MISSING_MATERIALS",
            Shortage.Sailors => "BUY_SAILORS",
            _ => "TRADE",
        };
        if (Ship is null || errand.Trade is null)
            _costs.ShowUnknownAmount();
        if (errand.Trade is not { } trade)
            return;
        var price = errand.Price;
        if (shortage == Shortage.Goods)
        {
            imgMissing.Picture.Clear();
            imgMissing2.Picture.ShowMaterial(price.MaterialId);
        }
        // A price of 3 for 5 pieces reads "3:5".
        lblRatio?.Text = $"{price.Amount}:{trade.OutputAmount}";
        imgMaterial.Picture.ShowReward(price.Type, price.MaterialId);
        imgProfit.Picture.ShowReward(trade.OutputType, trade.OutputId);
        // Without a ship both numbers are those of a single trade; with one they are those of the
        // whole load.
        lblMaterialNumber.Text = Utils.FormatNumber(Ship is null ? price.Amount : errand.InputAmount);
        lblProfitNumber.Text = Utils.FormatNumber(Ship is null ? trade.OutputAmount : errand.Load.Total);
    }

    private void OnBtnBack()
    {
        PlayFx(FxKey.UiClicked);
        Errand.Back();
        Redraw();
    }
}
