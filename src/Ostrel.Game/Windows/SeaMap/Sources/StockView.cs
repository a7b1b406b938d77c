/*
 * Shows the stock of one material beside the state of the storehouse. The constructor wires the
 * warehouse button through the owning window, and Show is then called from that window's Draw with
 * the material, the amount under way, the storage state and the load. It keeps none of these, so
 * each call has to bring current values.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the player has of the material that a place gives, and how the chosen ship's load would fill his storehouse.</summary>
public sealed class StockView : ViewPart
{
    private readonly StorageBar _storage;

    [Component] private Label lblInStock = null!, lblOnTheWay = null!;
    [Component] private Group grpOnTheWay = null!;
    [Component] private ProgressBar pbShipDeliver = null!;
    [Component] private Button btnWarehouse = null!;

    public StockView(BaseViewController window)
        : base(window.View)
    {
        _storage = new StorageBar(View);
        window.MapButton(btnWarehouse, OnBtnWarehouse);
    }

    public void Show(int materialId, double onTheWay, StorageState storage, Load load)
    {
        var owned = GameContext.MaterialModel.GetAmount(materialId);
        // Stock and storehouse are two separate questions, each answered with state names of its
        // own.
        View.CurrentState = owned > 0 ? "IN_STOCK" : "ZERO_STOCK";
        View.CurrentState = storage switch { StorageState.Missing => "STORAGE_MISSING", StorageState.Full => "STORAGE_FULL", _ => "STORAGE_OK" };
        View.Fill(lblInStock, Utils.FormatNumber(owned));
        grpOnTheWay.Visible = onTheWay > 0;
        View.Fill(lblOnTheWay, Utils.FormatNumber(onTheWay));
        _storage.Show();
        // At least 1, so that a capacity of 0 does not give the bar an empty range.
        pbShipDeliver.Max = Math.Max(1, StorageRoom.Capacity);
        // The bar shows the storehouse as it would be after the delivery: with 200 taken and a
        // load of 50 it stands at 250. Without a load, or without capacity, it is empty and leaves
        // out what is already stored.
        pbShipDeliver.Value = load.Total < 1 || StorageRoom.Capacity < 1 ? 0 : StorageRoom.Taken + load.Total;
    }

    private static void OnBtnWarehouse()
    {
        GameContext.SoundService?.PlayFx(FxKey.UiClicked);
        GameContext.UI.ShowView(UIView.Storage, UILayerType.Window);
    }
}
