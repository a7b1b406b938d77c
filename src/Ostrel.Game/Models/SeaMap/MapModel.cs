using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class MapModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
