/*
 * Pairs opened chests with rewards that arrive later. CreateWaitingProvider makes a provider that
 * its caller can use at once and, while there is room, puts it at the end of the queue;
 * AddChestSetRewards takes the one at the front and fills it. So providers must be created in the
 * order in which their rewards will come.
 */
namespace Ostrel.Game.Models;

/// <summary>Opened chests of the hunt that wait for the server to say what is in them. Only their order tells which is which.</summary>
public sealed class TreasureHuntRewardsModel : ContextEventDispatcher
{
    private const int Capacity = 100;

    private static readonly Logger Log = Logger.Of<TreasureHuntRewardsModel>();

    private readonly Queue<ChestRewardProvider> _waiting = new();

    public bool IsWaiting => _waiting.Count > 0;

    public ChestRewardProvider CreateWaitingProvider(int defId, ObjectType objectType)
    {
        var provider = new ChestRewardProvider();
        provider.SetUIFromDef(defId, objectType);
        if (_waiting.Count < Capacity)
            _waiting.Enqueue(provider);
        return provider;
    }

    public void AddChestSetRewards(IReadOnlyList<IReward> rewards)
    {
        // With an empty queue the rewards are dropped here, before PendingRewards is told to hold
        // them.
        if (!_waiting.TryDequeue(out var provider))
        {
            Log.Warn("Unwanted treasure hunt chest rewards. Nobody is waiting.");
            return;
        }
        GameContext.PendingRewards.HoldChest(rewards);
        provider.SetRewards(rewards);
    }
}

public sealed class TreasureHuntRewardsModelEvent(EventType<TreasureHuntRewardsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntRewardsModelEvent> Changed = new("TreasureHuntRewardsModelEvent.CHANGED");
}
