namespace Ostrel.Game.Models;

public sealed class OutpostsModelController : IDisposable
{
    public void Dispose()
    {
    }
}
