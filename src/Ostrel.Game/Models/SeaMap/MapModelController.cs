namespace Ostrel.Game.Models;

public sealed class MapModelController : IDisposable
{
    public void Dispose()
    {
    }
}
