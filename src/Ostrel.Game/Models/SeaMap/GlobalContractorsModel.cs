using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class GlobalContractorsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
