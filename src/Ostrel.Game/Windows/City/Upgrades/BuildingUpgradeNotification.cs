namespace Ostrel.Game.Windows;

/// <summary>At the foot of a building whose next level the player can afford.</summary>
public sealed class BuildingUpgradeNotification : BuildingBubble<BuildingModel>
{
    [Component] private Button? btnUpgrade;

    protected override void Begin(BuildingModel building)
    {
        Follow(building);
        Id.TargetRelativeX = GetPosition(building);
        GameContext.UI.UpdatePosition(Id);
        MapButton(btnUpgrade, () => GameContext.UI.Show(UIView.BuildingUpgrade, UILayerType.Window, building));
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsStateChanged, OnBuildingUpdate);
    }

    /// <summary>Where the front corner of the building lies, as a share of its width.</summary>
    private static double GetPosition(BuildingModel building) => building switch
    {
        { IsOnGrid: true } => (double)building.PivotX / building.IsoWidth,
        { Type: BuildingType.BigWorkshop } => 0.52,
        { Type: BuildingType.Lighthouse } => 0.45,
        { Type: BuildingType.SmallWorkshop } => 0.6,
        _ => 0.5,
    };

    private void OnBuildingUpdate(BuildablesModelEvent changed)
    {
        if (changed.Buildings.Contains(Data) && DTOUtil.GetUpgradeBuildingDTO(Data) is not { UpgradePossible: true })
            Close();
    }
}
