using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class OutpostsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
