using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class EventsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
