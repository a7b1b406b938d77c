namespace Ostrel.Game.Models;

/// <summary>The quests of the map that the player is on.</summary>
public sealed class TreasureHuntQuests : ContextEventDispatcher
{
    /// <summary>0 while they belong to no map.</summary>
    public int MapDefId { get; private set; }

    /// <summary>Those that pay first, then the nearest to paying, the completed ones last.</summary>
    public IReadOnlyList<TreasureHuntQuest> Quests { get; private set; } = [];

    public bool HasQuestNotification { get; private set; }

    /// <summary>What they have earned and the player has not taken, as it is paid after the hunt.</summary>
    public IReadOnlyList<IReward> Untaken
    {
        get
        {
            if (!HasQuestNotification || Map is not { } map)
                return [];
            var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
            foreach (var reward in Quests.SelectMany(static quest => quest.GetClaimableLevels()).SelectMany(static level => level.Rewards))
            {
                var (defId, amount) = reward.ObjectType == ObjectType.Material
                    ? map.PaidAfterwards(reward.DefId, reward.Amount, GameContext.PlayerFigures)
                    : (reward.DefId, reward.Amount);
                sum.AddSingle(new TreasureHuntQuestReward { ObjectType = reward.ObjectType, DefId = defId, Amount = amount, SourceType = reward.SourceType });
            }
            return sum.Sum();
        }
    }

    /// <summary>The presents that the player gets when the hunt has gone.</summary>
    public IEnumerable<PushItemData> Leftovers => Untaken is { Count: > 0 } rewards ? PushItemData.LeftAt(Map?.NameLoc, rewards) : [];

    private TileMapDefinition? Map => GameContext.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, MapDefId, logMissingDefinition: false);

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
