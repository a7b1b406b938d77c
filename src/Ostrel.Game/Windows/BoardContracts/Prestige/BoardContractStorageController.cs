/*
 * Shows the fill of the store, or a button to the ruin when there is no capacity; the owner calls
 * Update whenever stock or capacity changes.
 */
namespace Ostrel.Game.Windows;

/// <summary>How full the store is, or the way to a first storehouse.</summary>
public sealed class BoardContractStorageController(IView view) : ViewPart(view)
{
    [Component] private Image imgStorage = null!;
    [Component] private Button btnStorage = null!, btnVisitShop = null!;

    public IHaveInteraction BtnStorage => btnStorage;

    public IHaveInteraction BtnVisitShop => btnVisitShop;

    public void Update()
    {
        if (GameContext.BuildablesModel.GetBuildingWithHighestLevel(BuildingType.Storage) is { } storehouse)
            imgStorage.Picture.Show(Thumbnail.Building, storehouse.Texture);
        // Capacity decides, not the building found above: at 0 the fill bar is skipped.
        if (GameContext.GameValue.StorageCapacityTotal <= 0)
        {
            View.CurrentState = "NO_STORAGE";
            btnVisitShop.Enabled = StorehouseRuin.Building is not null;
            return;
        }
        View.ChangeStateToDefault();
        new StorageBar(View).Show();
    }
}
