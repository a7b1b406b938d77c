/*
 * Reads the bought goods from the message, adds them to the player's belongings, and shows the
 * same list in a confirmation.
 */
using System.Text.Json;

namespace Ostrel.Game.Commands;

/// <summary>Hands over what the player has bought for money.</summary>
public sealed class TreasureHuntPaymentConfirmationUpdate(JsonView data) : TreasureHuntCommand
{
    protected override void Act()
    {
        // A message that is not a JSON object grants nothing and opens no window.
        if (data.Element.ValueKind != JsonValueKind.Object)
            return;
        var rewards = TreasureHuntShopItem.ReadRewards(data.Array("item"));
        new AddRewardsCommand(rewards).Execute();
        UI?.Show(UIView.TreasureHuntPaymentConfirmation, UILayerType.PaymentAlert, new TreasureHuntPaymentConfirmationData(true, rewards, Hunt.ShipModelShop));
        Shop.DispatchChanged();
    }
}
