using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Services;

/// <summary>The game's side of a store. Without one behind it nothing is sold.</summary>
public class BasePaymentService : ContextEventDispatcher, IPaymentService
{
    /// <summary>Our ids and the store's of what is paid for and not yet delivered.</summary>
    protected HashSet<string?> Consumed { get; } = [];

    public void BuyGemsWindow(int popUpId = 0) => GameContext.UI.Show(UIView.ProductPurchase, UILayerType.ProductPurchase, popUpId);

    public bool WaitingToDelivery(string productId, string? storeId) => Consumed.Contains(productId) || Consumed.Contains(storeId);

    public void Dispose() => Clear();
}
