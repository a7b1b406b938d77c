/*
 * Adds only an empty Dispose to the event dispatching it inherits.
 */
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class LostTreasuresModel : ContextEventDispatcher, IDisposable
{
    public void Dispose()
    {
    }
}
