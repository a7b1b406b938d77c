namespace Ostrel.Game.Windows;

/// <content>The tab of the story: the chapter's tasks, a picture of the last, and the track of chests.</content>
public sealed partial class QuestsAndDailyTasks : IQuestTaskRenderer
{
    /// <summary>Of the way from the flag to the present chapter, so much lies behind the one before it.</summary>
    private const double BehindLastChapter = 0.62;

    private readonly QuestsWindowImageTool _imageTool;

    [Component] private Image imgQuestBack = null!, imgQuestFront = null!;
    [Component] private Label lblTextFirstQuest = null!, lblTextSecondQuest = null!, lblUnlockQuests = null!;
    [Component] private ListControl lstStages = null!;
    [Component] private ProgressBar pbStory = null!;

    Image IQuestTaskRenderer.ImgBackRef => imgQuestBack;

    Image IQuestTaskRenderer.ImgFrontRef => imgQuestFront;

    void IQuestTaskRenderer.SetText(string mainPart, string? extPart)
    {
    }

    void IQuestTaskRenderer.SetState(string name)
    {
    }

    private void SetQuestsState()
    {
        View.ChangeStateToDefault();
        if (_currentQuest is { } story && _allQuests.Shows(story))
        {
            ShowQuest(story);
            (lblTextFirstQuest.Text, lblTextSecondQuest.Text) = (story.NameLoc.Localized(), story.SubtitleLoc.Localized());
            lstTasks.Show<QuestsAndDailyTasksRenderer>(story.Tasks);
            lstTasks.ScrollToItem(0);
            if (story.Tasks is [.., var last])
                _imageTool.Update(last);
        }
        else
        {
            ShowNoQuest(_allQuests.StoryUnavailable, _allQuests.UpcomingStoryLevel, lblUnlockQuests);
        }
        ShowWayToChest();
        var stages = _currentQuest is null ? [] : StagesAround(_currentQuest.StageNumber);
        lstStages.Show<QuestsAndDailyTasksStageRenderer>(stages);
        // The track ends with the last chapter.
        View.CurrentState = $"STAGES_{(stages.Count == 0 ? 5 : stages.Count)}";
    }

    /// <summary>The bar reaches the chapter's chest with its last task.</summary>
    private void ShowWayToChest()
    {
        var done = _currentQuest switch
        {
            null or { Tasks.Count: 0 } => 0,
            { IsCollectable: true } => 1,
            var story => story.Tasks.Average(static task => Math.Min(1.0, (double)task.Progress / task.RequiredProgress)),
        };
        var start = _currentQuest is { StageNumber: > 1 } ? BehindLastChapter : 0;
        pbStory.Value = pbStory.Max * (start + ((1 - start) * done));
    }

    /// <summary>Before the first chapters there are empty places.</summary>
    private static List<QuestDefinition?> StagesAround(int current)
    {
        const int Neighbours = QuestsAndDailyTasksStageRenderer.Neighbours;
        return
        [
            .. new QuestDefinition?[Math.Max(0, Neighbours + 1 - current)],
            .. GameContext.Definitions.GetAll<QuestDefinition>(ObjectType.Quest)
                .Where(quest => quest.Type == QuestModel.Story && Math.Abs(quest.StageNumber - current) <= Neighbours)
                .OrderBy(static quest => quest.StageNumber),
        ];
    }
}
