/*
 * Fills in the story and the achievements of a planned city from its level and possessions. The
 * story is written first, then the city is copied into a view in which possessions are counted, so
 * whatever the achievements count must already be there. Achievements that do not count
 * possessions get a total worked out from the level.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>The story is at the latest chapter that the level allows, and no achievement has a reward waiting.</summary>
internal static class QuestPlan
{
    private const double LevelsOfAWholeCareer = 50;

    /// <summary>After all else that the city has.</summary>
    public static void Write(JsonObject city, int level)
    {
        var chapter = CityPlan.World.GetAll<QuestDefinition>(ObjectType.Quest).Where(quest => quest.Type == "story" && quest.FromLevel < level)
            .Select(static quest => quest.StageNumber).DefaultIfEmpty(1).Max();
        city["owned"]!["story"] = AtChapter(chapter);

        var saved = new JsonView(JsonSerializer.SerializeToElement(city));
        var accounts = new JsonObject();
        foreach (var achievement in CityPlan.World.GetAll<AchievementDefinition>(ObjectType.Achievement).Where(static found => !found.HasEvent && !found.Hide))
        {
            var goals = achievement.Levels.Select(step => step.GetAmount(level, new ServerPlayer(1, level, 0, CityPlan.World))).ToList();
            var total = Possessions.Count(achievement.Action, achievement.ObjectDefId, saved, CityPlan.World);
            if (!achievement.Action!.StartsWith("have_", StringComparison.Ordinal) && achievement.ReqAchievIds.Count == 0)
            {
                // At level 26, ten goals give 10 * 25 / 50 = 5 finished steps. Up to level 50,
                // goals[steps] exists whenever it is read.
                var steps = (int)(goals.Count * (level - 1) / LevelsOfAWholeCareer);
                total = goals.Take(steps).Sum() + (steps == 0 ? 0 : goals[steps] * (achievement.DefId % 4) / 5);
            }
            // Goals add up: 5, 10 and 20 with a total of 15 confirm two steps.
            var confirmed = Enumerable.Range(1, goals.Count).Count(steps => goals.Take(steps).Sum() <= total);
            accounts[$"{achievement.DefId}"] = new JsonObject { ["total"] = total, ["confirmed"] = confirmed };
        }
        city["owned"]!["achievements"] = accounts;
    }

    public static JsonObject AtChapter(int stage) => new() { ["stage_taken"] = stage - 1 };
}
