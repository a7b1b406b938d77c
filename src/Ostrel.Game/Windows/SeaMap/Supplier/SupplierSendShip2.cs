/*
 * Leads through two steps in one window, and the errand's choice decides which is shown. SetIndex
 * stores a choice and redraws; Draw shows the list of materials if there is no usable choice, and
 * otherwise the chosen material with stock, load and ships. The back button takes the same path
 * with an index that fits no row.
 */
namespace Ostrel.Game.Windows;

/// <summary>A supplier in the newer flow: first his materials, then the chosen one with the ships.</summary>
public sealed class SupplierSendShip2 : BaseSendShip2<SupplierModel, SupplierErrand>
{
    /// <summary>
    /// Created in Begin, before Draw can use it.
    /// </summary>
    private StockView _stock = null!;

    [Component] private Label lblProfit = null!;
    [Component] private Label? lblPlace, lblChosen;
    [Component] private Image imgSupplier = null!, imgProfit = null!;
    [Component] private ListControl lstCommodities = null!;
    [Component] private Button btnBack = null!;

    public SupplierSendShip2()
    {
        Keyboard.CloseButton("btnOk");
        AddTrait(new CountdownTrait());
    }

    protected override SupplierErrand CreateErrand(SupplierModel place) => new(place, olderFlow: false);

    protected override void Begin(SupplierErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        _stock = new StockView(this);
        lblPlace?.Text = Data.NameLoc.Localized();
        this.MapChoice(lstCommodities, SetIndex);
        lstCommodities.Show<SupplierRenderer2>(Data.Materials);
        MapWayToTrades(btnBack, OnBtnBack);
    }

    protected override void Draw(SupplierErrand errand)
    {
        // The choice may be that of another player, who had a higher level.
        if (errand.Chosen is not { } material || SupplierErrand.IsLocked(material))
        {
            ShowTrades();
            imgSupplier.Picture.Show(Thumbnail.UI, "boxes");
            return;
        }
        var load = errand.Load;
        // A material may be chosen before any ship: INFO shows it alone until one is picked.
        View.CurrentState = Ship is null ? "INFO" : "SELECTED_SHIP";
        MiniFleet.ShowUsableShips();
        // The fleet gets the chosen material's factor at each draw, since another choice may bring
        // another one.
        MiniFleet.SetMaterialKoef(material.MaterialKoef);
        // The amount under way is counted for the chosen material, not for the supplier as a
        // whole.
        _stock.Show(material.OutputId, GameContext.VesselsModel.CountCommoditiesOnTheWay(material.OutputId), errand.Storage, load);
        imgSupplier.Picture.ShowMaterial(material.OutputId);
        imgProfit.Picture.ShowMaterial(material.OutputId);
        lblChosen?.Text = Material.NameLoc(material.OutputId).Localized();
        lblProfit.Text = "+" + Utils.FormatNumber(load.Total);
    }

    private void SetIndex(int index)
    {
        // Works without a ship, as the material comes first in this flow. The scroll position goes
        // along with the choice.
        Errand.Choose(index, lstCommodities.ScrollPosition);
        Redraw();
    }

    private void OnBtnBack()
    {
        PlayFx(FxKey.UiClicked);
        // No row has the index -1, so this takes the choice back and the redraw returns to the
        // materials.
        SetIndex(-1);
    }
}
