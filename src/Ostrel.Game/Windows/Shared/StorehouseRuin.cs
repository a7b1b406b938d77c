namespace Ostrel.Game.Windows;

/// <summary>Where windows send a player who has no storehouse yet.</summary>
public static class StorehouseRuin
{
    /// <summary>One that can be renovated, or whose work is done.</summary>
    public static BuildingModel? Building => GameContext.BuildablesModel.GetRenovableBuilding(BuildingType.Storage);

    /// <summary>Finished work is confirmed on the spot; otherwise the window gives way to that of the renovation.</summary>
    public static void Visit(BaseViewController from)
    {
        if (Building is not { } storehouse)
            return;
        if (storehouse.State == BuildingModel.UpgradeFinished)
        {
            new BuildingUpgradeCommand(storehouse).Execute();
            return;
        }
        from.Close();
        GameContext.ModelsController.GoToCity();
        GameContext.UI.Show(UIView.BuildingRenovation, UILayerType.Window, storehouse);
    }
}
