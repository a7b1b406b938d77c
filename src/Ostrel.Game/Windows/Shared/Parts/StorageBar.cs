namespace Ostrel.Game.Windows;

/// <summary>How full the storehouses are, with the picture of the best of them, in those of the controls that the layout has.</summary>
public sealed class StorageBar(IView view) : ViewPart(view)
{
    [Component] private ProgressBar? pbStorage, pbNumberEnRoute, pbNumberStorage, pbNumberWarehouse;
    [Component] private IHaveText? lblStorage, lblProgressNumber, lblComing;
    [Component] private Image? imgWarehouse, imgWarehouse2;

    public void Show() => Show(StorageRoom.Taken);

    public void Show(double total)
    {
        var (capacity, owned) = (StorageRoom.Capacity, StorageRoom.Stored);
        ShowIn(pbStorage ?? pbNumberEnRoute, total);
        ShowIn(pbNumberStorage ?? pbNumberWarehouse, owned);
        // Apart, so that the first number is the sum of what the player sees above the window.
        var coming = total > owned ? "+" + Utils.FormatNumber(total - owned) : "";
        lblComing?.Text = coming;
        var beside = lblComing is null && coming.Length > 0 ? " " + coming : "";
        View.Fill(lblStorage ?? lblProgressNumber, Utils.FormatNumber(owned) + beside, Utils.FormatNumber(capacity));
        if (GameContext.BuildablesModel.GetBuildingWithHighestLevel(BuildingType.Storage) is { } storehouse)
        {
            imgWarehouse?.Picture.Show(Thumbnail.Building, storehouse.Texture);
            imgWarehouse2?.Picture.Show(Thumbnail.Building, storehouse.Texture);
        }

        void ShowIn(ProgressBar? bar, double amount)
        {
            // Without a storehouse the bar is empty, not full.
            bar?.Max = Math.Max(1, capacity);
            bar?.Value = amount;
        }
    }
}
