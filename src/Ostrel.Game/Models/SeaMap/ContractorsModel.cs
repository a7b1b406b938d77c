using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class ContractorsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
