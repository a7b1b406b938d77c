/*
 * Shows the current story chapter with its tasks, or a preview of the next chapter while the
 * player's level is too low for it. The base class finds the quest and calls Show on each redraw,
 * which first folds the info text away. Later changes of the same quest reach OnUpdate, which
 * touches only the chest, as the task rows listen to their own tasks.
 */
namespace Ostrel.Game.Windows;

/// <summary>The chapter of the story in the older quest window.</summary>
public sealed class StoryQuestController() : QuestPanel(QuestModel.Story)
{
    [Component] private Label lblTitle = null!, lblInfo = null!;
    [Component] private BoundsImage imgStory = null!;
    [Component] private Button btnInfo = null!;
    [Component] private ListControl lstTasks = null!;

    public bool IsInfoShown => View.IsCurrentState("INFO_ON");

    public void HideInfo() => View.SetSwitch("INFO", false);

    protected override void Begin(QuestsModel quests)
    {
        base.Begin(quests);
        MapSignal(quests.OnStoryAnnounced, Redraw);
        MapButton(btnInfo, OnBtnInfo);
    }

    protected override void Show(QuestsModel quests, QuestModel? quest)
    {
        HideInfo();
        if (quest is not null && quests.Shows(quest))
        {
            ShowQuest(quest);
            ShowHead(quest.NameLoc, quest.StoryPic);
            lblInfo.Text = quest.InfoLoc.Localized();
            lstTasks.Show<QuestsWindowRenderer>(quest.Tasks);
        }
        else if (ShowNoQuest(quests.StoryUnavailable, quests.UpcomingStoryLevel)
            && GameContext.Definitions.GetDefinition<QuestDefinition>(ObjectType.Quest, quests.UpcomingStoryDefId) is { } next)
        {
            // Reached only while the level is missing: at level 7 with a chapter due at 10, the
            // next title and picture appear. At level 10 the old head stays until the quest comes.
            ShowHead(next.NameLoc, next.StoryPic);
        }
    }

    /// <summary>
    /// CurrentQuest cannot be null here, because ShowQuest maps this handler only for a quest that
    /// is being shown.
    /// </summary>
    protected override void OnUpdate() => UpdateChest(CurrentQuest!, CurrentQuest!.IsCollectable);

    private void OnBtnInfo() => View.SetSwitch("INFO", !IsInfoShown);

    private void ShowHead(string? nameLoc, string? picture)
    {
        lblTitle.Text = nameLoc.Localized();
        imgStory.Picture.Show(Thumbnail.Quests, picture);
    }
}
