namespace Ostrel.Game.Windows;

/// <param name="Duration">Milliseconds in which the list scrolls to the product.</param>
public sealed record BuildingMenuSignalData(int ProductIndex, int Duration = 500);

/// <summary>One product in the menu of a factory.</summary>
public sealed class BuildingMenuRenderer : Row<BuildingProductionDefinition>
{
    [Component] private Button btnTrigger = null!;
    [Component] private Image imgStamp = null!;
    [Component] private Label lblAmount = null!, lblTime = null!;

    /// <summary>The one whose inputs lie on the other side of the building.</summary>
    public void ShowChosen(bool isChosen) => View.SetSwitch("CHOSEN", isChosen);

    protected override void Begin(BuildingProductionDefinition product) => MapButton(btnTrigger, () => Tell(new BuildingMenuSignalData(Index)));

    protected override void Draw(BuildingProductionDefinition product)
    {
        imgStamp.Picture.ShowMaterial(product.MaterialDefId);
        lblAmount.Text = Utils.FormatNumber(product.Amount);
        lblTime.Text = Utils.CreateTimeString(0, product.Time);
    }
}
