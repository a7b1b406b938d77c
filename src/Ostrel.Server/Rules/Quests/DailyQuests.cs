using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Server;

/// <summary>One quest a day, of tasks drawn for the player's level. A reward that is earned waits for him, and the next quest with it.</summary>
internal sealed class DailyQuests() : QuestBook("daily")
{
    private const string ResetAt = "reset_at";
    private const string Collected = "collected";
    private const string LastQuest = "last_def_id";

    /// <summary>Set once the quest of this day has been handed out.</summary>
    private const string Given = "given";

    private static readonly Figures Tuned = Tuning.Section<Figures>("daily");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "refresh_daily_quest")
        {
            // Also a moment too early: the game, whose clock may be ahead, has given up the old quest.
            BeginDay(turn);
            Renew(turn);
        }
        else if (task.Action == "seen_daily_quest_tasks")
        {
            var id = task.Data.Int("task_def_id");
            if (Active(turn)?.HasReached(id) == true && !CollectedIds(turn).Contains(id))
                Page(turn).List(Collected).Add(id);
        }
        else
        {
            base.OnTask(turn, task);
        }
    }

    /// <summary>The points in its chest were counted when their pass ended, and are not for the next.</summary>
    public override void ChangeSeason(Turn turn)
    {
        foreach (var pass in turn.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass))
            Active(turn)?.Json.List("reward").RemoveAll(reward => pass.IsPoints(new QuestReward(reward!.Freeze())));
    }

    public override void Login(Turn turn)
    {
        if (Page(turn).Int(ResetAt) <= turn.Now)
            BeginDay(turn);
        base.Login(turn);
    }

    protected override QuestEntry? BeginNext(Turn turn)
    {
        var page = Page(turn);
        // The game takes an entry with the id of the quest that it still holds for news of that one.
        if (page.Int(Given) == 1 || turn.Draw(Quests(turn).Where(quest => quest.DefId != page.Int(LastQuest)), 1) is not [var next])
            return null;
        var tasks = turn.Draw(next.Tasks.Where(task => CanBeDone(turn, task)), next.TaskCount);
        if (tasks.Length == 0 || tasks.Length < next.MinTasks)
            return null;
        (page[Given], page[LastQuest], page[Collected]) = (1, next.DefId, new JsonArray());
        var quest = QuestEntry.Begin(turn, next, tasks);
        foreach (var pass in turn.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Where(pass => Events.RunsBefore(turn, pass.EventId, page.Int(ResetAt))))
            quest.Json.List("reward").Add(Rewards.OfMaterial(pass.CollectedMaterialId, Tuned.PassPoints));
        return quest;
    }

    protected override void Describe(Turn turn, JsonObject questSystem)
    {
        questSystem["daily_quest"] = new JsonObject
        {
            [ResetAt] = Page(turn).Int(ResetAt),
            ["seen_completed_task_ids"] = string.Join(',', CollectedIds(turn)),
        };
        if (Quests(turn).Min(static quest => (int?)quest.FromLevel) is { } level)
            Announce(questSystem, level);
    }

    private static bool CanBeDone(Turn turn, QuestTaskDefinition task)
    {
        if (turn.Level < task.FromLevel || turn.Level > task.ToLevel)
            return false;
        if (new Goal(task.ProgressType).IsAboutMaterial && KnownGoods.IsGood(turn, task.ObjectId))
            return KnownGoods.Of(turn).Contains(task.ObjectId);
        return HasItsFeature(turn, task);
    }

    private List<int> CollectedIds(Turn turn) => [.. Page(turn).List(Collected).GetValues<int>()];

    /// <summary>The next reset lies ahead in every answer: the game asks again for one that has passed.</summary>
    private void BeginDay(Turn turn)
    {
        var page = Page(turn);
        page[ResetAt] = (Math.Max(turn.Now, page.Int(ResetAt)) / ServerClock.SecondsPerDay + 1) * ServerClock.SecondsPerDay;
        page[Given] = 0;
        var isEarned = Active(turn) is { } active
            && Quests(turn).Any(quest => quest.DefId == active.DefId && active.FinishedTasks >= quest.MinTasks);
        if (!isEarned)
            Drop(turn);
    }

    private sealed record Figures(int PassPoints);
}
