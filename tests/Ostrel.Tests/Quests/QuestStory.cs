/*
 * Gives quest tests a saved city with a chosen set of daily tasks, and one way to reach the quest
 * panel whichever of two windows the NewQuests feature selects. WithDaily edits the save, so it
 * belongs before the game is started from that city. Once the game runs, OpenQuests returns the
 * panel that TaskRow then searches, while Chapter, Today and IsNewer ask the GameContext anew on
 * each access.
 */
using System.Text.Json;

namespace Ostrel.Tests;

/// <summary>What the stories of the quests share. The steps are those of whichever quest window the city has.</summary>
public abstract class QuestStory : TradingStory
{
    protected const int FirstDaily = 101;
    protected const int DailyGems = 7;

    protected static QuestModel? Chapter => GameContext.Quests.GetQuestByType(QuestModel.Story);

    protected static QuestModel? Today => GameContext.Quests.GetQuestByType(QuestModel.Daily);

    protected static bool IsNewer => GameContext.Features.IsEnabled(Feature.NewQuests);

    protected static UIView Chest => IsNewer ? UIView.QuestsAndDailyTasksChest : UIView.QuestsRewardCollect;

    /// <summary>The server has handed out a quest of the day with just these tasks, whose ids count from 1.</summary>
    protected static City WithDaily(City city, params (string Type, int ObjectId, int Progress, int Goal)[] tasks) => city.Edit(saved =>
        saved["owned"]!["daily"] = JsonSerializer.SerializeToNode(new
        {
            reset_at = new DateTimeOffset(city.Start.Date.AddDays(1), TimeSpan.Zero).ToUnixTimeSeconds(),
            given = 1,
            last_def_id = FirstDaily,
            quest = new
            {
                def_id = FirstDaily,
                reward = new[] { new { type = "material", id = Material.Gem, amount = DailyGems } },
                task = tasks.Select(static (task, index) => new
                {
                    def_id = index + 1,
                    id = index + 1,
                    progress_type = task.Type,
                    object_id = task.ObjectId,
                    progress = task.Progress,
                    required_progress = task.Goal,
                    is_progressive = 1,
                }),
            },
        }));

    /// <summary>
    /// The older window keeps the two quests in separate controls, so one of them is returned; the
    /// newer one switches by button and is returned whole.
    /// </summary>
    protected static ScreenPart OpenQuests(GamePlayer player, bool daily)
    {
        // Pressing the HUD button only when no quest window is up lets a test call this again to
        // change between daily and story.
        if (!player.Sees(Game.Windows.QuestWindows.Current))
            player.In(UIView.MainHud).Press("btnQuest");
        if (!IsNewer)
            return player.In(UIView.Quests).Control(daily ? "nvDailyQuest" : "nvStoryQuest");
        var window = player.In(UIView.QuestsAndDailyTasks);
        window.Press(daily ? "btnDailyTasks" : "btnQuests");
        return window;
    }

    /// <summary>
    /// Matches the model's DefId, so the order of the rows does not matter.
    /// </summary>
    protected static ScreenPart TaskRow(ScreenPart panel, int defId) => panel.Row<QuestTaskModel>("lstTasks", task => task.DefId == defId);

    /// <summary>
    /// Waits out AppearTime before the tap, and for the server afterwards, so that a caller can
    /// check the count at once.
    /// </summary>
    protected static void FishOutABarrel(GamePlayer player)
    {
        var barrel = player.Barrel(ObjectType.Barrel);
        player.Wait(seconds: BarrelModel.AppearTime);
        player.TapOn(barrel);
        player.WaitForServer();
    }
}
