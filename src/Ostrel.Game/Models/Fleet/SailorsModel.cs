using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class SailorsModel : ContextEventDispatcher, IDisposable
{
    public double Sailors { get; private set; }

    public double SailorsRegen { get; private set; }

    public double SailorsCapacity { get; private set; }

    public void AddSailors(double amount) => Sailors += amount;

    public void Dispose()
    {
    }
}
