using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The challenges, each in a slot of its kind.</summary>
public sealed class ChallengesModel : ContextEventDispatcher
{
    private readonly HashSet<int> _changedSlotIds = [];

    /// <summary>A slot holds a challenge that the player has not seen yet.</summary>
    public bool HasChangedSlots => _changedSlotIds.Count > 0;
}

public sealed class ChallengesModelEvent(EventType<ChallengesModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<ChallengesModelEvent> Updated = new("CHALLENGES_MODEL_UPDATED");
    public static readonly EventType<ChallengesModelEvent> Replaced = new("CHALLENGES_MODEL_REPLACED");
}
