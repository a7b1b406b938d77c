using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The chapters of the story. Each follows the one before at once, if the player has the level that its tasks ask for.</summary>
internal sealed class StoryQuests() : QuestBook("story")
{
    private const string StageTaken = "stage_taken";
    private const int None = -1;

    protected override QuestEntry? BeginNext(Turn turn) =>
        Chapter(turn) is { } chapter && chapter.FromLevel <= turn.Level
            ? QuestEntry.Begin(turn, chapter, chapter.Tasks.Where(task => HasItsFeature(turn, task)).Take(chapter.TaskCount))
            : null;

    protected override void OnTaken(Turn turn, QuestEntry quest) => Page(turn)[StageTaken] = Quests(turn).First(chapter => chapter.DefId == quest.DefId).StageNumber;

    protected override void Describe(Turn turn, JsonObject questSystem)
    {
        var chapter = Chapter(turn);
        Announce(questSystem, chapter?.FromLevel ?? None)["def_id"] = chapter?.DefId ?? None;
        if (chapter is null)
            questSystem["no_more_story_quests"] = 1;
    }

    /// <summary>The first whose reward is not taken.</summary>
    private QuestDefinition? Chapter(Turn turn) =>
        Quests(turn).Where(chapter => chapter.StageNumber > Page(turn).Int(StageTaken)).MinBy(static chapter => chapter.StageNumber);
}
