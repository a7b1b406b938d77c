using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class PlayerModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
