namespace Ostrel.Game.Models;

public sealed class CaptainsNewController : IDisposable
{
    public void Dispose()
    {
    }
}
