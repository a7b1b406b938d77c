namespace Ostrel.Game.Windows;

/// <summary>Over a ruin that may be rebuilt. A tap on it, or on the ruin, opens the renovation.</summary>
public sealed class BuildingRenovationInfo : BuildingBubble<BuildingModel>
{
    [Component] private Button btnRenovate = null!;

    public Button BtnRenovate => btnRenovate;

    public int GetBuildingDefId() => Data.DefId;

    protected override void Begin(BuildingModel ruin)
    {
        Follow(ruin, BuildingModel.Idle);
        MapButton(btnRenovate, OpenRenovation);
        MapTapOn(ruin, OpenRenovation);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsStateChanged, OnCityChanged);
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingPlacementFinished, OnCityChanged);
    }

    protected override void Draw(BuildingModel ruin) => View.CurrentState = DTOUtil.GetRenovationDTO(ruin).MissingMaterials ? "MAT_MISSING" : "default";

    /// <summary>A building from the shop may have taken its place, or been the last one that the town hall allows.</summary>
    private void OnCityChanged(BuildablesModelEvent changed)
    {
        if (GameContext.BuildablesModel.GetRuinsBefore(Data) >= 0)
            Close();
    }

    private void OpenRenovation() => GameContext.UI.Show(UIView.BuildingRenovation, UILayerType.Window, Data);
}
