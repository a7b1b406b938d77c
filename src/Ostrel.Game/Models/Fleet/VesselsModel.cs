using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class VesselsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
