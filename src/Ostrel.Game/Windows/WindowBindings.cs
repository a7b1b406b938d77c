using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Which class drives which view. The rows stand in the order of the views' names.</summary>
public static class WindowBindings
{
    public static void Init()
    {
        UIView.BuyMoreSailors.Map<BuyMoreSailors>();
        UIView.BuySailors.Map<BuySailors>();
        UIView.BuySailors2.Map<BuySailors>();
        UIView.ConnectionInfo.Map<ConnectionInfo>();
        UIView.DestinationRefreshing.Map<DestinationRefreshing>();
        UIView.DestinationRefreshing2.Map<DestinationRefreshing>();
        UIView.DestinationUnableToVisit.Map<DestinationUnableToVisit>();
        UIView.ErrorScreen.Map<ErrorScreenControl>();
        UIView.GemPaymentConfirmation.Map<GemPaymentConfirmation>();
        UIView.GemPaymentConfirmation2.Map<GemPaymentConfirmation>();
        UIView.LevelUp.Map<Levelup>();
        UIView.MainHud.Map<MainHUDControl>();
        UIView.OutOfGems.Map<OutOfGems>();
        UIView.OutOfGems2.Map<OutOfGems>();
        UIView.PushItem.Map<PushItem>();
        UIView.SelectDestinationHint.Map<SendShipHint>();
        UIView.SendShipInfo.Map<SendShipInfo>();
        UIView.SupportDialog.Map<SupportDialog>();
        UIView.TextHint.Map<TextHint>();
    }
}
