using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class MuseumModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
