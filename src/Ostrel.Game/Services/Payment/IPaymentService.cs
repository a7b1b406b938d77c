using Ostrel.Game.Foundation;

namespace Ostrel.Game.Services;

/// <summary>Purchases for real money.</summary>
public interface IPaymentService : IContextEventDispatcher, IDisposable
{
    /// <summary>Opens the gem shop. The id is that of the window that said how many were missing.</summary>
    void BuyGemsWindow(int popUpId = 0);

    /// <summary>The product is paid for and has not arrived yet.</summary>
    bool WaitingToDelivery(string productId, string? storeId);
}
