namespace Ostrel.Game.Models;

public sealed class GameValue : IDisposable
{
    public void Dispose()
    {
    }
}
