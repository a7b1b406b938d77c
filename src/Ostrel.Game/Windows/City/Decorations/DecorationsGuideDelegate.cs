namespace Ostrel.Game.Windows;

/// <summary>The views of the decorations that a guide may point at; null while they are not shown.</summary>
public static class DecorationsGuideDelegate
{
    public static DecorationRenovationInfoController? GetFirstRenovableInfoView() =>
        GameContext.UI.ControllerFor(UIView.DecorationRenovationInfo) as DecorationRenovationInfoController;

    public static DecorationRenovatedInfoController? GetFirstRenovatedInfoView() =>
        GameContext.UI.ControllerFor(UIView.DecorationRenovatedInfo) as DecorationRenovatedInfoController;

    public static DecorationShopController? GetDecorationShopList() =>
        GameContext.UI.ControllerFor(UIView.DecorationShop) as DecorationShopController;

    public static DecorationShopControlsController? GetDecorationShopControls() =>
        GameContext.UI.ControllerFor(UIView.DecorationShopControls) as DecorationShopControlsController;
}
