namespace Ostrel.Game.Models;

public sealed class ContractorsModelController : IDisposable
{
    public void Dispose()
    {
    }
}
