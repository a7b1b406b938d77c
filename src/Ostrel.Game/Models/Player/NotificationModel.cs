using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class NotificationModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
