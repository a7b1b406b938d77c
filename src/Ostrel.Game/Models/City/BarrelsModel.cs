using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class BarrelsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
