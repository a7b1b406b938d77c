namespace Ostrel.Game.Commands;

/// <summary>
/// One action of the player. It changes the models at once to what the server will make of it, queues its task, and never waits
/// for the answer. The constructor only stores; <see cref="Execute"/> acts.
/// </summary>
public abstract class BaseCommand
{
    private static readonly Logger RunLog = Logger.Of<BaseCommand>();

    protected static PlayerModel Player => GameContext.PlayerModel;

    protected static MaterialModel Materials => GameContext.MaterialModel;

    protected static CommunicationStack Tasks => GameContext.CommunicationStack;

    /// <summary>Server time in seconds.</summary>
    protected static int Now => GameContext.SynchronizedTime.Timestamp;

    public void Execute()
    {
        var name = GetType().Name;
        RunLog.Info(name);
        using (Ledger.Open(name))
            Run();
    }

    /// <inheritdoc cref="PendingRewards.Book"/>
    protected static bool Book(ObjectType? objectType, int defId, double amount) => PendingRewards.Book(objectType, defId, amount);

    protected abstract void Run();
}
