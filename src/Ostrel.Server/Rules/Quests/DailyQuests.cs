using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Server;

/// <summary>
/// One quest a day, of tasks drawn for the player's level. A reward that is earned waits for him, and the next quest with it; but that
/// counts from the beginning of its day.
/// </summary>
internal sealed class DailyQuests() : QuestBook("daily")
{
    private const string ResetAt = "reset_at";
    private const string Collected = "collected";
    private const string LastQuest = "last_def_id";

    /// <summary>The quests of later days, while the reward of an earlier one is not taken: all earned but the last, and unknown to the game.</summary>
    private const string Waiting = "waiting";

    /// <summary>Set once the quest of this day has been drawn.</summary>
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
            foreach (var quest in WaitingQuests(turn))
            {
                if (Count(turn, quest, task))
                    Renew(turn);
            }
        }
    }

    /// <summary>The points in a chest are for the pass that has ended, and not for the next.</summary>
    public override void ChangeSeason(Turn turn)
    {
        foreach (var quest in WaitingQuests(turn).Prepend(Active(turn)))
            quest?.Json.List("reward").RemoveAll(reward => IsPoints(turn, reward!));
    }

    public override void Login(Turn turn)
    {
        if (Page(turn).Int(ResetAt) <= turn.Now)
            BeginDay(turn);
        else
            DrawForToday(turn);
        base.Login(turn);
    }

    protected override QuestEntry? BeginNext(Turn turn)
    {
        DrawForToday(turn);
        if (WaitingQuests(turn) is not [var next, ..])
            return null;
        var page = Page(turn);
        page.List(Waiting).RemoveAt(0);
        (page[LastQuest], page[Collected]) = (next.DefId, new JsonArray());
        return next;
    }

    protected override void Describe(Turn turn, JsonObject questSystem)
    {
        questSystem["daily_quest"] = new JsonObject
        {
            [ResetAt] = Page(turn).Int(ResetAt),
            ["seen_completed_task_ids"] = string.Join(',', CollectedIds(turn)),
            ["waiting_points"] = WaitingQuests(turn).Where(quest => IsEarned(turn, quest)).SelectMany(static quest => quest.Json.List("reward"))
                .Where(reward => IsPoints(turn, reward!)).Sum(static reward => reward!.AsObject().Int("amount")),
        };
        if (Quests(turn).Min(static quest => (int?)quest.FromLevel) is { } level)
            Announce(questSystem, level);
    }

    private static bool IsPoints(Turn turn, JsonNode reward) =>
        new QuestReward(reward.Freeze()) is var prize && turn.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Any(pass => pass.IsPoints(prize));

    /// <summary>With the town and the islanders as they are today.</summary>
    private static bool CanBeDone(Turn turn, QuestTaskDefinition task)
    {
        if (turn.Level < task.FromLevel || turn.Level > task.ToLevel)
            return false;
        if (new Goal(task.ProgressType).IsAboutMaterial && KnownGoods.IsGood(turn, task.ObjectId) && !KnownGoods.Of(turn).Contains(task.ObjectId))
            return false;
        return task.ProgressType switch
        {
            ProgressTypes.CollectTimesMaterialXFromAnyBuilding => Town.Makes(turn, task.ObjectId),
            ProgressTypes.FinishAnyQuestOfContractorX => Islanders.HaveContracts(turn),
            ProgressTypes.CollectSocialContracts => SocialContracts.OpenPlaces(turn).Any(),
            ProgressTypes.UseChargeOfCaptainX => Town.LevelOf(turn, BuildingType.Tavern) is not null,
            _ => HasItsFeature(turn, task),
        };
    }

    private List<int> CollectedIds(Turn turn) => [.. Page(turn).List(Collected).GetValues<int>()];

    private List<QuestEntry> WaitingQuests(Turn turn) => [.. Page(turn).List(Waiting).Select(static quest => new QuestEntry(quest!.AsObject()))];

    private bool IsEarned(Turn turn, QuestEntry entry) => Quests(turn).Any(quest => quest.DefId == entry.DefId && entry.FinishedTasks >= quest.MinTasks);

    private void DrawForToday(Turn turn)
    {
        var page = Page(turn);
        // The game takes an entry with the id of the quest that it still holds for news of that one.
        var before = WaitingQuests(turn).LastOrDefault()?.DefId ?? page.Int(LastQuest);
        if (page.Int(Given) == 1 || turn.Draw(Quests(turn).Where(quest => quest.DefId != before), 1) is not [var next])
            return;
        var tasks = turn.Draw(next.Tasks.Where(task => CanBeDone(turn, task)), next.TaskCount);
        if (tasks.Length == 0 || tasks.Length < next.MinTasks)
            return;
        page[Given] = 1;
        var quest = QuestEntry.Begin(turn, next, tasks);
        foreach (var pass in turn.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Where(pass => Events.RunsBefore(turn, pass.EventId, page.Int(ResetAt))))
            quest.Json.List("reward").Add(Rewards.OfMaterial(pass.CollectedMaterialId, Tuned.PassPoints));
        page.List(Waiting).Add(quest.Json);
    }

    /// <summary>The next reset lies ahead in every answer: the game asks again for one that has passed.</summary>
    private void BeginDay(Turn turn)
    {
        var page = Page(turn);
        page[ResetAt] = (Math.Max(turn.Now, page.Int(ResetAt)) / ServerClock.SecondsPerDay + 1) * ServerClock.SecondsPerDay;
        page[Given] = 0;
        page.List(Waiting).RemoveAll(quest => !IsEarned(turn, new QuestEntry(quest!.AsObject())));
        if (Active(turn) is not { } active || !IsEarned(turn, active))
            Drop(turn);
        DrawForToday(turn);
    }

    private sealed record Figures(int PassPoints);
}
