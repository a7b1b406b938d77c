namespace Ostrel.Game.Models;

/// <summary>The quests of the map that the player is on.</summary>
public sealed class TreasureHuntQuests : ContextEventDispatcher
{
    /// <summary>0 while they belong to no map.</summary>
    public int MapDefId { get; private set; }

    /// <summary>Those that pay first, then the nearest to paying, the completed ones last.</summary>
    public IReadOnlyList<TreasureHuntQuest> Quests { get; private set; } = [];

    public bool HasQuestNotification { get; private set; }

    public void SetQuests(int mapDefId, IEnumerable<TreasureHuntQuest> value)
    {
        MapDefId = mapDefId;
        Quests =
        [
            .. value.OrderByDescending(static quest => quest.ClaimReward)
                .ThenBy(static quest => quest.Completed)
                .ThenBy(static quest => quest.ProgressRatio)
                .ThenBy(static quest => quest.OrderId),
        ];
        HasQuestNotification = HasClaimableQuests();
    }

    /// <summary>After any change of a quest: sorts them anew and tells of it.</summary>
    public void DispatchUpdated()
    {
        SetQuests(MapDefId, Quests);
        DispatchEvent(new TreasureHuntQuestEvent(TreasureHuntQuestEvent.QuestUpdated));
    }

    public bool HasAllQuestsAllLevelsFinished() => Quests.All(static quest => quest.HasAllLevelsFinished());

    public bool HasClaimableQuests() => Quests.Any(static quest => quest.ClaimReward);

    public List<TreasureHuntQuest> FindClaimableQuests() => [.. Quests.Where(static quest => quest.ClaimReward)];
}

public sealed class TreasureHuntQuestEvent(EventType<TreasureHuntQuestEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntQuestEvent> QuestUpdated = new("TreasureHuntQuestEvent.QUEST_UPDATED");
}
