/*
 * Ties views of the game, among them windows, map infos and the main HUD, to the classes that
 * drive them. Init is a flat run of Map calls with the class as type argument; it has no
 * conditions and keeps nothing itself. A row takes effect only when Init has run, so that has to
 * come before its view is opened. The compiler checks that both names exist, not that the class
 * suits the view.
 */
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Which class drives which view. The rows stand in the order of the views' names.</summary>
public static class WindowBindings
{
    public static void Init()
    {
        UIView.AnimatedChest.Map<AnimatedChest>();
        UIView.BigWorkshopInfo.Map<BigWorkshopInfo>();
        UIView.BoatIdleInfo.Map<BoatIdleInfo>();
        // The class need not bear the view's name, so look here, not at the names, to learn what
        // drives a view.
        UIView.BuildingBuilder.Map<BuildingBuilderMobile>();
        UIView.BuyMoreSailors.Map<BuyMoreSailors>();
        UIView.BuySailors.Map<BuySailors>();
        // Both views of the sailors' purchase share one class, so a change to it must suit the two
        // layouts.
        UIView.BuySailors2.Map<BuySailors>();
        UIView.ChestRewardOpened.Map<ChestRewardOpened>();
        UIView.CollectCaptain.Map<CollectCaptain>();
        UIView.CollectResourceAndXp.Map<CollectResourceAndXp>();
        UIView.ConnectionInfo.Map<ConnectionInfo>();
        UIView.ContractorFinalReward.Map<ContractorFinalReward>();
        UIView.ContractorSendShip2.Map<ContractorSendShip2>();
        UIView.ContractorMapInfo.Map<ContractorMapInfo>();
        UIView.CrossroadMapInfo.Map<CrossroadMapInfo>();
        UIView.DealerMapInfo.Map<DealerMapInfo>();
        UIView.DestinationRefreshing.Map<DestinationRefreshing>();
        // Shared with DestinationRefreshing in the row above, so the class must work with either
        // view.
        UIView.DestinationRefreshing2.Map<DestinationRefreshing>();
        UIView.DestinationUnableToVisit.Map<DestinationUnableToVisit>();
        UIView.EndlessContractorMapInfo.Map<EndlessContractorMapInfo>();
        UIView.ErrorScreen.Map<ErrorScreenControl>();
        UIView.GemPaymentConfirmation.Map<GemPaymentConfirmation>();
        // One class again serves two views.
        UIView.GemPaymentConfirmation2.Map<GemPaymentConfirmation>();
        UIView.GlobalContractorMapInfo.Map<GlobalContractorMapInfo>();
        UIView.HometownMapInfo.Map<HometownMapInfo>();
        UIView.LevelUp.Map<Levelup>();
        UIView.LighthouseInfo.Map<LighthouseInfo>();
        UIView.MainHud.Map<MainHUDControl>();
        UIView.MapMaterialFlyer.Map<MapMaterialFlyerController>();
        UIView.MinifleetCollectAll.Map<MiniFleetCollectAll>();
        UIView.OfferwallBarrel.Map<OfferwallBarrelViewController>();
        UIView.MapEditorLocationMapInfo.Map<MapEditorLocationMapInfo>();
        UIView.MarketplaceMapInfo.Map<MarketplaceMapInfo>();
        UIView.OutOfGems.Map<OutOfGems>();
        // The same class as for OutOfGems; what it looks for must be found in both views or be
        // optional.
        UIView.OutOfGems2.Map<OutOfGems>();
        UIView.PaymentDisabled.Map<PaymentDisabled>();
        UIView.OutpostMapInfo.Map<OutpostMapInfo>();
        UIView.PushItem.Map<PushItem>();
        UIView.RefresheableMapInfo.Map<RefresheableMapInfo>();
        // View and class differ wholly in name here: a search for SelectDestinationHint does not
        // lead to SendShipHint except through this row.
        UIView.SelectDestinationHint.Map<SendShipHint>();
        UIView.SendShipInfo.Map<SendShipInfo>();
        UIView.ShipContextMenu.Map<ShipContextMenu>();
        UIView.ShipTokenUpgradeMenu.Map<ShipTokenUpgradeMenu>();
        UIView.ShiptreasureCargo.Map<ShiptreasureCargo>();
        UIView.ShipUpgradeMenu.Map<ShipUpgradeMenu>();
        // Unlike the shared pairs above, this second view has a class of its own, and so does
        // ShopShips2 below. Whoever changes one menu should look at the other too.
        UIView.ShipUpgradeMenu2.Map<ShipUpgradeMenu_2>();
        UIView.ShipwreckCargo.Map<ShipwreckCargo>();
        UIView.ShopMyShipDetail2.Map<ShopMyShipDetail_2>();
        UIView.ShopShipDetail2.Map<ShopShipDetail_2>();
        UIView.ShopShips.Map<ShopShips>();
        UIView.ShopShips2.Map<ShopShips_2>();
        UIView.SupportDialog.Map<SupportDialog>();
        UIView.TextHint.Map<TextHint>();
        UIView.TooltipBoatCargo.Map<TooltipBoatCargo>();
        UIView.TooltipBuilding.Map<TooltipBuilding>();
        UIView.TradeReport.Map<TradeReport>();
        UIView.VideoRewardBarrel.Map<VideoRewardBarrelViewController>();
        UIView.VideoRewardCollect.Map<VideoRewardCollect>();
        UIView.ShiptreasureMapInfo.Map<ShiptreasureMapInfo>();
        UIView.ShipwreckMapInfo.Map<ShipwreckMapInfo>();
        UIView.SocialContractorMapInfo.Map<SocialContractorMapInfo>();
        UIView.SupplierMapInfo.Map<SupplierMapInfo>();
        UIView.SupportDialog.Map<SupportDialog>();
        UIView.TextHint.Map<TextHint>();
        UIView.UpgradeableMapInfo.Map<UpgradeableMapInfo>();
    }
}
