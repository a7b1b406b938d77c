using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class SocialContractsModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
