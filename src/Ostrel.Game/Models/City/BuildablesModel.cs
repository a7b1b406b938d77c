using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class BuildablesModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
