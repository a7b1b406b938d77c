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
        UIView.BuildingBuilder.Map<BuildingBuilderMobile>();
        UIView.BuyMoreSailors.Map<BuyMoreSailors>();
        UIView.BuySailors.Map<BuySailors>();
        UIView.BuySailors2.Map<BuySailors>();
        UIView.ChestRewardOpened.Map<ChestRewardOpened>();
        UIView.CollectCaptain.Map<CollectCaptain>();
        UIView.CollectResourceAndXp.Map<CollectResourceAndXp>();
        UIView.ConnectionInfo.Map<ConnectionInfo>();
        UIView.ContractorFinalReward.Map<ContractorFinalReward>();
        UIView.ContractorSendShip2.Map<ContractorSendShip2>();
        UIView.DestinationRefreshing.Map<DestinationRefreshing>();
        UIView.DestinationRefreshing2.Map<DestinationRefreshing>();
        UIView.DestinationUnableToVisit.Map<DestinationUnableToVisit>();
        UIView.ErrorScreen.Map<ErrorScreenControl>();
        UIView.GemPaymentConfirmation.Map<GemPaymentConfirmation>();
        UIView.GemPaymentConfirmation2.Map<GemPaymentConfirmation>();
        UIView.LevelUp.Map<Levelup>();
        UIView.LighthouseInfo.Map<LighthouseInfo>();
        UIView.MainHud.Map<MainHUDControl>();
        UIView.MapMaterialFlyer.Map<MapMaterialFlyerController>();
        UIView.MinifleetCollectAll.Map<MiniFleetCollectAll>();
        UIView.OfferwallBarrel.Map<OfferwallBarrelViewController>();
        UIView.OutOfGems.Map<OutOfGems>();
        UIView.OutOfGems2.Map<OutOfGems>();
        UIView.PaymentDisabled.Map<PaymentDisabled>();
        UIView.PushItem.Map<PushItem>();
        UIView.SelectDestinationHint.Map<SendShipHint>();
        UIView.SendShipInfo.Map<SendShipInfo>();
        UIView.ShiptreasureCargo.Map<ShiptreasureCargo>();
        UIView.ShipwreckCargo.Map<ShipwreckCargo>();
        UIView.SupportDialog.Map<SupportDialog>();
        UIView.TextHint.Map<TextHint>();
        UIView.TooltipBoatCargo.Map<TooltipBoatCargo>();
        UIView.TooltipBuilding.Map<TooltipBuilding>();
        UIView.TradeReport.Map<TradeReport>();
        UIView.VideoRewardBarrel.Map<VideoRewardBarrelViewController>();
        UIView.VideoRewardCollect.Map<VideoRewardCollect>();
    }
}
