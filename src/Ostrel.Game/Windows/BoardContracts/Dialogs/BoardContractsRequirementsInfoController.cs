using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>How much there is of a wanted material, how much is coming, and the way to more of it.</summary>
public sealed class BoardContractsRequirementsInfoController : Window<BoardContractRequirement>
{
    [Component] private Label lblName = null!, lblOwnAmount = null!, lblInProdAmount = null!, lblEnRoute = null!, lblMoreHere = null!, lblGoTo = null!;
    [Component] private Image imgRequirement = null!;
    [Component] private Button btnGoTo = null!;

    private BuildingModel? _buildingModel;
    private MapLocationModel? _mapLocation;

    public BoardContractsRequirementsInfoController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BoardContractRequirement wanted)
    {
        var (material, city) = (wanted.DefId, GameContext.BuildablesModel);
        var enRoute = GameContext.VesselsModel.CountCommoditiesOnTheWay(material);
        var inProduction = city.CommoditesCountInProduction(material) + city.CommoditesCountInProductionQueues(material);
        View.CurrentState = (enRoute > 0, inProduction > 0) switch
        {
            (true, false) => "EN_ROUTE",
            (false, true) => "IN_PRODUCTION",
            _ => "default",
        };
        imgRequirement.Picture.ShowMaterial(material);
        lblName.Text = Material.NameLoc(material).Localized();
        lblOwnAmount.Text = Utils.FormatNumber(wanted.CurrentAmount);
        lblEnRoute.Text = Utils.FormatNumber(enRoute);
        lblInProdAmount.Text = Utils.FormatNumber(inProduction);
        SetGoTo(material);
        MapButton(btnGoTo, OnBtnGoTo);
    }

    private static void GoToMapLocation(MapLocationModel place)
    {
        GameContext.ModelsController.GoToMap(null);
        GameContext.MapScreen!.SetCameraToPosition(place.IsoX, place.IsoY, 1);
        GameContext.Control.Map!.HandleClick(place);
    }

    private static void GoToProductionBuilding(BuildingModel building)
    {
        if (GameContext.UI.ViewHasTarget(UIView.BuildingMenuNew, building))
            return;
        GameContext.UI.HideAll(UIView.BuildingMenuNew);
        var city = GameContext.CityScreen!;
        if (!city.IsRendered)
            GameContext.ModelsController.GoToCity();
        // A menu that closes zooms out over its own building, and holds the camera meanwhile.
        city.StopTween();
        city.CameraLock = false;
        city.SetCameraToPosition(building.HorizontalCenter, building.VerticalCenter, 1);
        GameContext.Control.City!.HandleUp(building);
    }

    /// <summary>The port's own workshops come first, their ruins only when no place has it.</summary>
    private void SetGoTo(int material)
    {
        var workshops = GameContext.BuildablesModel.GetBuildingByOutputMaterial(material);
        _buildingModel = workshops.Find(static building => !building.IsRuin);
        if (_buildingModel is null)
            _mapLocation = BoardContractsLocationsUtil.GetLocationByOutputMaterial(material);
        if (_mapLocation is null)
            _buildingModel ??= workshops.LastOrDefault();
        if (_buildingModel is null)
            _mapLocation ??= BoardContractsLocationsUtil.GetRequiredLocationToUnlockLocationByOutputMaterial(material);
        if ((_buildingModel?.NameLoc ?? _mapLocation?.NameLoc) is { } name)
            lblGoTo.Text = name.Localized();
        else
            lblMoreHere.Visible = false;
    }

    private void OnBtnGoTo()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.UI.HideAll(UIView.BoardContracts);
        Close();
        if (_mapLocation is not null)
            GoToMapLocation(_mapLocation);
        else if (_buildingModel is not null)
            GoToProductionBuilding(_buildingModel);
    }
}
