/*
 * Lets the player pick a supplier's material and send a ship for it, all in one view. A click in
 * the list reaches SetIndex, which stores the choice in the errand and redraws; Draw then derives
 * costs, states and labels from the errand. The list rows read the same errand as their context,
 * so the window and the highlighted row agree on the choice.
 */
namespace Ostrel.Game.Windows;

/// <summary>A supplier in the older flow. A player without a storehouse is shown the way to one.</summary>
public sealed class SupplierSendShip : BaseSendShip<SupplierModel, SupplierErrand>
{
    private readonly OpensBuySailors _opensBuySailors;
    private VoyageCosts _costs = null!;
    private StorageBar _storage = null!;
    private ChosenShipView _ship = null!;

    [Component] private Label lblProfitNumber = null!, lblBonusAmount = null!, lblLowLevel = null!;
    [Component] private Image imgMaterial = null!, imgCost = null!;
    [Component] private ListControl lstCommodities = null!;
    [Component] private Button btnVisitShop = null!;

    public SupplierSendShip()
    {
        Keyboard.CloseButton("btnOk");
        // No errand is needed yet in the constructor: the delegate asks for it only when the trait
        // wants it.
        _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
    }

    protected override SupplierErrand CreateErrand(SupplierModel place) => new(place, olderFlow: true);

    protected override void Begin(SupplierErrand errand)
    {
        PlayFx(FxKey.UiOpen);
        (_costs, _storage, _ship) = (new VoyageCosts(View), new StorageBar(View), new ChosenShipView(View));
        imgCost.Picture.ShowIcon("sailor");
        // Set before Show, because the rows cast their context to SupplierErrand to find the
        // chosen material.
        lstCommodities.RendererContext = errand;
        this.MapChoice(lstCommodities, SetIndex);
        lstCommodities.Show<SupplierRenderer>(Data.Materials);
        MapButton(btnVisitShop, () => StorehouseRuin.Visit(from: this));
    }

    protected override void Draw(SupplierErrand errand)
    {
        var (material, storage) = (errand.Chosen, errand.Storage);
        var locked = material is not null && SupplierErrand.IsLocked(material);
        // The way to buy sailors is handed over only when a material is chosen and the storehouse
        // has room. The call also returns the shortage that the state below needs.
        var shortage = _costs.Show(errand, material is not null && storage == StorageState.Ok ? _opensBuySailors : null);
        // The first match wins, so the player is told of one obstacle at a time: with no ship
        // chosen and a full storehouse it is NO_SHIP_SELECTED.
        View.CurrentState = storage == StorageState.Missing ? "BUILD_STORAGE"
            : Ship is null ? "NO_SHIP_SELECTED"
            : material is null ? "NO_COMMODITY_SELECTED"
            : storage == StorageState.Full ? "STORAGE_FULL"
            : shortage == Shortage.Sailors ? "BUY_SAILORS"
            : "default";
        // Without a choice, locked is false and the level counts as sufficient.
        View.CurrentState = locked ? "LOW_LEVEL" : "OK_LEVEL";
        _storage.Show(errand.RoomTaken);
        _ship.Show(Ship);
        // A missing storehouse alone does not enable the button; there must also be a building to
        // visit.
        btnVisitShop.Enabled = storage == StorageState.Missing && StorehouseRuin.Building is not null;
        // The rest describes the chosen material. Without one, these controls keep what they had.
        if (material is null)
            return;
        imgMaterial.Picture.ShowMaterial(material.OutputId);
        lblProfitNumber.Text = "+" + Utils.FormatNumber(errand.Load.Total);
        View.Fill(lblBonusAmount, material.MaterialKoef);
        View.Fill(lblLowLevel, material.PlayerLevel);
    }

    private void SetIndex(int index)
    {
        // Without a ship the click is dropped, and the earlier choice stays.
        if (Ship is null)
            return;
        Errand.Choose(index, lstCommodities.ScrollPosition);
        Redraw();
    }
}
