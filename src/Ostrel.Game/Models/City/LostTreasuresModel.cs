/*
 * Keeps the treasures a player has met and decides when the next is offered. Init restores the
 * saved ones and then looks for a new one that fits the player's level and absence. StartUnlocking
 * sets a chest's clock going and registers UpdateTreasures, which turns the treasure collectable
 * when the time is over; Collect moves on to the next chest and sinks the treasure after the last.
 * Dispose takes the trigger away again.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>What is washed up for a player who comes back after some days: one treasure at a time, and each only once.</summary>
public sealed class LostTreasuresModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private readonly SynchronizedTime _time = GameContext.SynchronizedTime;
    private readonly SavedList _saved = new("lost_treasure");

    /// <summary>The emptied ones stay, or they would be found again.</summary>
    private readonly OrderedDictionary<int, LostTreasureModel> _treasures = [];

    public void Init(JsonView data)
    {
        // Must come before the offer: the restored treasures tell which are used up and whether
        // one still floats.
        _saved.Read(data, ReadTreasure);
        AddTreasureByLevel(GameContext.PlayerModel.Level);
    }

    public void Write(Utf8JsonWriter json)
    {
        using var list = _saved.Write(json);
        foreach (var (defId, treasure) in _treasures)
        {
            json.WriteStartObject();
            json.WriteNumber("def_id", defId);
            json.WriteNumber("seed", treasure.Seed);
            json.WriteNumber("unlock_started", treasure.UnlockStarted);
            json.WriteNumber("claimed_chests", treasure.ClaimedChests);
            json.WriteEndObject();
        }
    }

    /// <param name="seed">0 makes one that differs from player to player.</param>
    public LostTreasureModel? AddTreasure(int defId, double seed = 0, int unlockStarted = 0, int claimedChests = 0, bool dispatchAdded = true)
    {
        if (GameContext.Definitions.GetDefinition<LostTreasureDefinition>(ObjectType.LostTreasure, defId) is not { } definition)
            return null;
        // Joins the digits of both ids: treasure 7 for player 123 gets 7123 * 3 = 21369. The same
        // player thus gets the same seed again.
        if (seed <= 0)
            seed = NumberText.ParseNumber($"{defId}{GameContext.PlayerModel.Pid}") * 3;
        var position = definition.Positions is [var first, ..] ? first : default;
        // Stored before the unlocking starts, because StartUnlocking looks the treasure up by its
        // id.
        var treasure = _treasures[defId] = new LostTreasureModel(definition, position, seed, claimedChests);
        if (unlockStarted > 0)
            StartUnlocking(defId, unlockStarted);
        if (dispatchAdded)
            DispatchEvent(new LostTreasuresModelEvent(LostTreasuresModelEvent.Added, treasure));
        return treasure;
    }

    /// <summary>Offers the first treasure that the player has been away long enough for, unless one still floats.</summary>
    public void AddTreasureByLevel(int playerLevel)
    {
        if (GetTreasure() is not null)
            return;
        // Only whole days count: 2.9 days become 2, which is too few for a treasure that asks for
        // 3.
        var daysAway = Math.Floor((_time.Timestamp - GameContext.PlayerModel.LastRegen) / SynchronizedTime.OneDayInSeconds);
        // The first match in the order of the definitions wins. An emptied treasure still has its
        // key here and is passed over; a MaxLevel of 0 sets no upper limit.
        var due = GameContext.Definitions.GetAll<LostTreasureDefinition>(ObjectType.LostTreasure).FirstOrDefault(definition =>
            !_treasures.ContainsKey(definition.DefId)
            && daysAway >= definition.ReqUnplayedDays
            && playerLevel >= definition.ReqLevel
            && (definition.MaxLevel == 0 || playerLevel <= definition.MaxLevel));
        if (due is not null)
            AddTreasure(due.DefId);
    }

    /// <summary>The one that still has chests.</summary>
    public LostTreasureModel? GetTreasure()
    {
        foreach (var (_, treasure) in _treasures)
        {
            if (!treasure.CollectedAll())
                return treasure;
        }
        return null;
    }

    /// <summary>
    /// Does nothing for an unknown or emptied treasure. A restored one whose time ran out meanwhile
    /// also starts as Unlocking, and turns collectable at the next update.
    /// </summary>
    public void StartUnlocking(int defId, int timestamp)
    {
        if (Unfinished(defId) is not { } treasure)
            return;
        treasure.StartUnlocking(timestamp);
        _time.AddTrigger(UpdateTreasures, 1, repeat: true);
    }

    public void UpdateTreasures()
    {
        // By index: a listener may add a treasure.
        for (var i = _treasures.Count - 1; i >= 0; i--)
        {
            // Started at 1000 with an UnlockTime of 60, the chest is still locked at 1059 and
            // collectable at 1060.
            if (_treasures.GetAt(i).Value is { State: LostTreasureModel.Unlocking, CurrentChest: { } chest } treasure
                && _time.Timestamp - treasure.UnlockStarted >= chest.UnlockTime)
            {
                treasure.SetState(LostTreasureModel.Collectable);
            }
        }
    }

    /// <summary>
    /// Looks at neither the state nor the lock; LostTreasureModel.CanBeOpened answers that. Rewards
    /// have to be drawn before this call, since afterwards CurrentChest is the next chest or null.
    /// </summary>
    public void Collect(int defId)
    {
        if (Unfinished(defId) is not { } treasure)
            return;
        treasure.Collect();
        // The emptied treasure stays in the list, but GetTreasure skips it, so another can be
        // offered.
        if (treasure.CollectedAll())
            treasure.Sink();
    }

    public void Dispose() => _time.RemoveTrigger(UpdateTreasures);

    private LostTreasureModel? Unfinished(int defId) => _treasures.TryGetValue(defId, out var treasure) && !treasure.CollectedAll() ? treasure : null;

    /// <summary>
    /// A negative count rejects the row before anything is added. No Added event is raised for
    /// restored treasures.
    /// </summary>
    private bool ReadTreasure(JsonView row) => row.SavedInt("claimed_chests") is >= 0 and var claimed
        && AddTreasure(row.SavedInt("def_id"), row.SavedNumber("seed"), row.SavedInt("unlock_started"), claimed, dispatchAdded: false) is not null;
}

public sealed class LostTreasuresModelEvent(EventType<LostTreasuresModelEvent> type, LostTreasureModel treasure) : ContextEvent(type.Name)
{
    public static readonly EventType<LostTreasuresModelEvent> Added = new("LostTreasuresModelEvent.ADDED");

    public LostTreasureModel Treasure { get; } = treasure;
}
