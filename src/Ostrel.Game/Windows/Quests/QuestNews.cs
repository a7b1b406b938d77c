namespace Ostrel.Game.Windows;

/// <summary>What the badges of the quests stand for, and what their window opens on.</summary>
internal readonly struct QuestNews(QuestsModel quests)
{
    private readonly QuestModel? _story = quests.GetQuestByType(QuestModel.Story);
    private readonly QuestModel? _daily = quests.GetQuestByType(QuestModel.Daily);

    public bool StoryEarned => _story is { IsCollectable: true };

    public bool StoryUnseen => _story is { Seen: false };

    /// <summary>A token of the day, or its chest.</summary>
    public bool DayEarned => _daily is { GotCollectableTask: true } or { IsCollectable: true };

    public bool DailyUnseen => _daily is { Seen: false };
}
