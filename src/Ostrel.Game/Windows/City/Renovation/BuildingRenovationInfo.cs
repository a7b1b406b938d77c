using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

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
        MapListener(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsStateChanged, Redraw);
    }

    protected override void Draw(BuildingModel ruin)
    {
        // The last one that the town hall allows may have been bought in the shop.
        if (GameContext.BuildablesModel.GetRenovableCount(ruin.DefId) < 1)
            Close();
        else
            View.CurrentState = DTOUtil.GetRenovationDTO(ruin).MissingMaterials ? "MAT_MISSING" : "default";
    }

    private void OpenRenovation() => GameContext.UI.Show(UIView.BuildingRenovation, UILayerType.Window, Data);
}
