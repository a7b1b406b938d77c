using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class SailorsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
