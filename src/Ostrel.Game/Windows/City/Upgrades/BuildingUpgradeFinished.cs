namespace Ostrel.Game.Windows;

/// <summary>Over a site whose work is done. A tap on it, or on the building, gives the building its level.</summary>
public sealed class BuildingUpgradeFinished : BuildingBubble<BuildingModel>
{
    [Component] private Button btnApply = null!;
    [Component] private IHaveText lblLevel = null!;

    public Button BtnApply => btnApply;

    protected override void Begin(BuildingModel building)
    {
        Follow(building, BuildingModel.UpgradeFinished);
        View.Fill(lblLevel, building.Level + 1);
        MapButton(btnApply, OnBtnApply);
        MapTapOn(building, OnBtnApply);
    }

    private void OnBtnApply()
    {
        PlayFx(FxKey.BuildingUpgradeClicked);
        new BuildingUpgradeCommand(Data).Execute();
        Close();
    }
}
