namespace Ostrel.Game.Windows;

/// <summary>Chooses between the two quest windows, and holds what they share.</summary>
public static class QuestWindows
{
    /// <summary>The one that this player has.</summary>
    public static UIView Current => IsNewer ? UIView.QuestsAndDailyTasks : UIView.Quests;

    private static bool IsNewer => GameContext.Features.IsEnabled(Feature.NewQuests);

    /// <param name="tab">A wish to the newer window, which prefers the tab that the player saw last.</param>
    public static void Open(string tab = QuestsAndDailyTasksState.Quests)
    {
        if (IsNewer)
            GameContext.UI.Show(UIView.QuestsAndDailyTasks, UILayerType.Window, tab);
        else
            GameContext.UI.ShowView(UIView.Quests, UILayerType.Window);
    }

    /// <summary>A chapter that is over gives way as soon as the next one is announced, or the end of the story.</summary>
    internal static bool Shows(this QuestsModel quests, QuestModel chapter) =>
        !quests.NoMoreStoryQuests && (chapter.IsActive || quests.UpcomingStoryDefId <= 0);

    /// <summary>What stands in the place of a day's tasks once its chest is taken. After yesterday's chest there is a new list at once.</summary>
    internal static string EndOfDay(this QuestModel daily) => (daily.AwaitsNext ? "QUEST_TURNING" : "QUEST_DAY_DONE").Localized();

    internal static void ShowChest(this Picture picture, int chestId, bool isOpen) =>
        picture.ShowChest(GameContext.Definitions.GetDefinition<ChestDefinition>(ObjectType.Chest, chestId)?.UiTexture, isOpen);
}
