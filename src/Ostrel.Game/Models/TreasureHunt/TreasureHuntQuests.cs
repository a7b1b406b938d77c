using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The quests of the map that the player is on.</summary>
public sealed class TreasureHuntQuests : ContextEventDispatcher;

public sealed class TreasureHuntQuestEvent(EventType<TreasureHuntQuestEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntQuestEvent> QuestUpdated = new("TreasureHuntQuestEvent.QUEST_UPDATED");
}
