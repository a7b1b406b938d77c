using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>The tab of the story: the chapter's tasks, a picture of the last, and the track of chests.</content>
public sealed partial class QuestsAndDailyTasks : IQuestTaskRenderer
{
    private readonly QuestsWindowImageTool _imageTool;

    [Component] private Image imgQuestBack = null!, imgQuestFront = null!;
    [Component] private Label lblTextFirstQuest = null!, lblTextSecondQuest = null!, lblUnlockQuests = null!;
    [Component] private ListControl lstStages = null!;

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
        lstStages.Show<QuestsAndDailyTasksStageRenderer>(_currentQuest is null ? [] : StagesAround(_currentQuest.StageNumber));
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
