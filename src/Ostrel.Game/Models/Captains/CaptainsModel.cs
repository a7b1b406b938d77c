using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class CaptainsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
