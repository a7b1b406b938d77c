using Ostrel.Game.Foundation;

namespace Ostrel.Game.Services;

/// <summary>Purchases for real money.</summary>
public interface IPaymentService : IContextEventDispatcher, IDisposable
{
    /// <summary>The product is paid for and has not arrived yet.</summary>
    bool WaitingToDelivery(string productId, string? storeId);
}
