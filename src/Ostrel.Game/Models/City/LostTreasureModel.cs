namespace Ostrel.Game.Models;

/// <summary>A row of chests in the harbour, which are unlocked and opened one after the other.</summary>
public sealed class LostTreasureModel(LostTreasureDefinition definition, Vector2D pos, double seed, int claimedChests)
    : ContextEventDispatcher, IInteractable
{
    public const string Idle = "LostTreasureModel.IDLE";
    public const string Unlocking = "LostTreasureModel.UNLOCKING";
    public const string Collectable = "LostTreasureModel.COLLECTABLE";

    private const double RewardGrowth = 1.7;

    public string State { get; private set; } = Idle;

    /// <summary>Of the next draw.</summary>
    public double Seed { get; private set; } = seed;

    public int ClaimedChests { get; private set; } = claimedChests;

    /// <summary>0 while the present chest is not being unlocked.</summary>
    public int UnlockStarted { get; private set; }

    public int DefId => definition.DefId;

    public string? ModelName => definition.ModelName;

    public GVector3D MaxBounds => definition.MaxBounds;

    public IReadOnlyList<LostTreasureChestDefinition> Chests => definition.Chests;

    public LostTreasureChestDefinition? CurrentChest => CollectedAll() ? null : Chests[ClaimedChests];

    public ObjectType ObjectType => ObjectType.LostTreasure;

    public double IsoX => pos.X;

    public double IsoY => pos.Y;

    public double Scale => 1;

    public GRectangle Bounds => new(IsoX + 30, IsoY + 30, 0, 0);

    public bool CollectedAll() => ClaimedChests >= Chests.Count;

    /// <summary>The present chest has no lock, or the time for its lock is over.</summary>
    public bool CanBeOpened(int now) => CurrentChest is { } chest && (chest.UnlockTime < 1 || (UnlockStarted > 0 && now - UnlockStarted >= chest.UnlockTime));

    public void SetState(string state)
    {
        if (State == state)
            return;
        State = state;
        DispatchEvent(new LostTreasureModelEvent(LostTreasureModelEvent.StateChange));
    }

    public void StartUnlocking(int timestamp)
    {
        UnlockStarted = timestamp;
        SetState(Unlocking);
    }

    public void Collect()
    {
        ClaimedChests++;
        UnlockStarted = 0;
        // Also from idle to idle: a chest without a lock never left that state.
        State = Idle;
        DispatchEvent(new LostTreasureModelEvent(LostTreasureModelEvent.StateChange));
    }

    public void Sink() => DispatchEvent(new LostTreasureModelEvent(LostTreasureModelEvent.Sink));

    /// <summary>Draws what the present chest holds. A server repeats these steps, so their order is binding.</summary>
    public IReadOnlyList<IReward> GenerateRewards(int playerLevel, double xpNext)
    {
        if (CurrentChest is not { } chest)
            return [];
        PseudoRandom.Seed = Seed;
        Seed = PseudoRandom.NextInt();
        var koeficient = Math.Pow(PseudoRandom.NextDoubleRange(chest.KoefMin, chest.KoefMax) * playerLevel, RewardGrowth);
        return GameContext.PlayerModel.Earns(GeneratedReward.GenerateRewards(chest.RewardCount, koeficient, xpNext, chest.Rewards, null));
    }
}

/// <summary>Its target is the treasure.</summary>
public sealed class LostTreasureModelEvent(EventType<LostTreasureModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<LostTreasureModelEvent> Sink = new("LostTreasureModelEvent.SINK");
    public static readonly EventType<LostTreasureModelEvent> StateChange = new("LostTreasureModelEvent.STATE_CHANGE");
}
