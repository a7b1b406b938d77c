using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>A line of quests, of which one at most is active: hands them out, counts their tasks and tells the game.</summary>
/// <param name="type">Of its quests. Its page of the owned state has the same name.</param>
internal abstract class QuestBook(string type) : Rule
{
    private const string Quest = "quest";

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (Active(turn) is not { } quest)
            return;
        var isMeant = task.Data.Int("quest_def_id") == quest.DefId;
        switch (task.Action)
        {
            case "seen_quests":
                quest.MarkSeen();
                break;
            case "quest_videoad_task_watched" when isMeant:
                quest.MarkVideoWatched();
                break;
            // The game has booked the reward by now: to refuse the claim would be to offer it once more.
            case "finish_quest" when isMeant:
            case "instafinish_quest" when isMeant && turn.World.Options.Tester:
                quest.MarkTaken();
                OnTaken(turn, quest);
                Renew(turn);
                break;
            default:
                if (Count(turn, quest, task))
                    turn.Ask(type);
                break;
        }
    }

    public override void Close(Turn turn)
    {
        Update(turn);
        // The entry of a quest that is over would make the game list it a second time.
        if (turn.TakeAsked(type) > 0)
            Tell(turn, Active(turn));
    }

    public override void Login(Turn turn)
    {
        Update(turn);
        turn.TakeAsked(type);
        Tell(turn, Latest(turn));
    }

    /// <summary>A task of the notice board would hold its quest up for ever where there is no board.</summary>
    protected static bool HasItsFeature(Turn turn, QuestTaskDefinition task) =>
        task.ProgressType is not (ProgressTypes.FinishAnyBoardContract or ProgressTypes.CollectPrestigePoints) || FeatureFlags.IsOn(turn, NoticeBoard.Feature);

    protected JsonObject Page(Turn turn) => turn.Owned.Part(type);

    protected IEnumerable<QuestDefinition> Quests(Turn turn) => turn.Definitions.GetAll<QuestDefinition>(ObjectType.Quest).Where(quest => quest.Type == type);

    protected QuestEntry? Active(Turn turn) => Latest(turn) is { IsTaken: false } quest ? quest : null;

    /// <inheritdoc cref="QuestEntry.Count"/>
    protected bool Count(Turn turn, QuestEntry quest, PlayerTask task) => quest.Count(turn, task, type);

    protected void Drop(Turn turn) => Page(turn).Remove(Quest);

    /// <summary>Begins the next quest if one is due, so that it counts from this very moment, and lets the game hear how things stand.</summary>
    protected void Renew(Turn turn)
    {
        BeginIfDue(turn);
        turn.Ask(type);
    }

    /// <summary>The quest that begins now that none is active; null when the player has to wait.</summary>
    protected abstract QuestEntry? BeginNext(Turn turn);

    protected virtual void OnTaken(Turn turn, QuestEntry quest)
    {
    }

    /// <summary>Writes what the game must know besides the quest itself.</summary>
    protected abstract void Describe(Turn turn, JsonObject questSystem);

    protected JsonObject Announce(JsonObject questSystem, int level)
    {
        var row = new JsonObject { ["quest_type"] = type, ["at_level"] = level };
        questSystem.AddRow("upcoming_quests", row);
        return row;
    }

    private QuestEntry? Latest(Turn turn) => Page(turn)[Quest] is JsonObject quest ? new QuestEntry(quest) : null;

    private void Update(Turn turn)
    {
        // A newer version of the game may have done away with a quest, which could then never be finished.
        if (Latest(turn) is { } latest && Quests(turn).All(quest => quest.DefId != latest.DefId))
            Drop(turn);
        BeginIfDue(turn);
        if (Active(turn)?.CountPossessions(turn) == true)
            turn.Ask(type);
    }

    private void BeginIfDue(Turn turn)
    {
        if (Active(turn) is not null || BeginNext(turn) is not { } next)
            return;
        Page(turn)[Quest] = next.Json;
        turn.Ask(type);
    }

    private void Tell(Turn turn, QuestEntry? quest)
    {
        var questSystem = turn.Push.Part(TagName.QuestSystem);
        Describe(turn, questSystem);
        if (quest is not null)
            questSystem.Part("quests").List(Quest).Add(quest.Json.DeepClone());
    }
}
