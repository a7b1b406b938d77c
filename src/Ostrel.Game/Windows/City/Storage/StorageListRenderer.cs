/*
 * Draws one storehouse row from the material's own stock and from the amounts StorageList gives
 * for the same id, and lets the player start removing stock. Begin wires the button, Draw sets
 * states, texts and picture, and OnRemove hands the row's Item to the RemoveFromStorage popup.
 */
namespace Ostrel.Game.Windows;

/// <summary>One material in the storehouse, with what is still to come of it.</summary>
public sealed class StorageListRenderer : Row<MaterialVO>
{
    [Component] private IHaveText lblAmount = null!, lblAmountOnWay = null!, lblName = null!;
    [Component] private Label lblId = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Button btnRemove = null!;

    protected override void Begin(MaterialVO material) => MapButton(btnRemove, OnRemove);

    protected override void Draw(MaterialVO material)
    {
        var inWork = StorageList.InWork(material.Id);
        // Work under way outranks stock: 5 in work gives ON_WAY even with 0 in stock, and DISABLED
        // is left for a material with neither.
        View.CurrentState = inWork > 0 ? "ON_WAY" : material.Amount > 0 ? "default" : "DISABLED";
        View.SetSwitch("AT_SEA", StorageList.AtSea(material.Id) > 0);
        View.SetSwitch("MADE", StorageList.InWorkshops(material.Id) > 0);
        lblName.Text = material.NameLoc.Localized();
        lblAmount.Text = Utils.FormatNumber(material.Amount);
        lblAmountOnWay.Text = Utils.FormatNumber(inWork);
        imgMaterial.Picture.ShowMaterial(material.Id);
        btnRemove.Visible = material.Amount >= 1;
        lblId.Visible = GameContext.SessionData.IsTester;
        lblId.Text = UIText.Of(material.Id);
    }

    private void OnRemove()
    {
        if (Item.Amount >= 1)
            GameContext.UI.Show(UIView.RemoveFromStorage, UILayerType.Popup, Item);
    }
}
