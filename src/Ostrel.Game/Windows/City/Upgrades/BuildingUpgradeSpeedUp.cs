namespace Ostrel.Game.Windows;

/// <summary>The storehouse and the museum stay open while they are enlarged, so their bubble leads into them too.</summary>
public sealed class BuildingUpgradeSpeedUp() : SpeedUpBubble(BuildingModel.Upgrading)
{
    [Component] private Button btnStorage = null!, btnMuseum = null!;

    protected override void Begin(BuildingModel building)
    {
        base.Begin(building);
        View.CurrentState = building.Type is BuildingType.Storage or BuildingType.Museum ? BuildingWindows.KindState(building) : "default";
        MapButton(btnStorage, OnOpen);
        MapButton(btnMuseum, OnOpen);
    }

    private void OnOpen()
    {
        PlayFx(FxKey.UiClicked);
        BuildingWindows.OpenOwnWindow(Data);
    }
}
