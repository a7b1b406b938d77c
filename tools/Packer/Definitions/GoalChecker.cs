/*
 * Compares the goals written in the definitions with the constants of ProgressTypes and hands each
 * mismatch to the fault callback, so one run can report many. Achievements and leaderboards are
 * judged by the name of their goal alone. Quest tasks go further: SubjectOf tells which kind of
 * definition the task's ObjectId must name, and Check looks that definition up in the world.
 */
using Ostrel.Game.Definitions;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Packer;

/// <summary>Quests, achievements and competitions ask only for what the server counts, and a task names what its text speaks of.</summary>
public sealed class GoalChecker(DefinitionsDatabase world, Action<Definition, string> fault)
{
    /// <summary>
    /// Filled by reflection, so a new public constant in ProgressTypes counts here at once.
    /// GetRawConstantValue throws on a field that is no constant, so that class may hold no other
    /// public field.
    /// </summary>
    private static readonly HashSet<string?> Counted =
        [.. typeof(ProgressTypes).GetFields().Select(field => (string?)field.GetRawConstantValue()).Where(type => type != Videoadd)];

    public void Check()
    {
        foreach (AchievementDefinition achievement in world.GetAll<AchievementDefinition>(ObjectType.Achievement).Where(a => !Counted.Contains(a.Action)))
            fault(achievement, $"nobody counts \"{achievement.Action}\"");
        foreach (LeaderBoardDefinition board in world.GetAll<LeaderBoardDefinition>(ObjectType.Leaderboard).Where(b => b.GoalType != LeaderBoardDefinition.MaterialGoal))
            fault(board, $"nobody counts \"{board.GoalType}\"");
        foreach (QuestDefinition quest in world.GetAll<QuestDefinition>(ObjectType.Quest))
        {
            foreach (QuestTaskDefinition task in quest.Tasks)
            {
                // The three tests form one chain: a task gets one fault at most, and each test can
                // build on the ones before it.
                if (!Counted.Contains(task.ProgressType))
                    fault(quest, $"task {task.DefId}: nobody counts \"{task.ProgressType}\"");
                else if (SubjectOf(task) is { } kind && world.GetDefinition(kind, task.ObjectId, logMissingDefinition: false) is null)
                    fault(quest, $"task {task.DefId}: its text needs {kind} {task.ObjectId}, which does not exist");
                else if (task.ProgressType == CollectTimesAnythingFromBuildingX && world.GetDefinition<BuildingDefinition>(ObjectType.Building, task.ObjectId, false)?.Levels is [{ Production: [] }, ..])
                    fault(quest, $"task {task.DefId}: its text needs a product, and building {task.ObjectId} has none");
            }
            // The smaller number is the limit: with a TaskCount of 3, five tasks listed and
            // MinTasks 4, the quest is reported.
            if (quest.MinTasks > Math.Min(quest.TaskCount, quest.Tasks.Count)) fault(quest, "its reward needs more tasks than it has");
        }
    }

    /// <summary>
    /// The order of the arms matters. Those above the zero test need a definition even for ObjectId
    /// 0; those below it take 0 as no particular subject and give null, which skips the lookup.
    /// </summary>
    private static ObjectType? SubjectOf(QuestTaskDefinition task) => task.ProgressType switch
    {
        HaveTotalBoughtBuildingX or HaveBuildingXUpgradedOnLevel => ObjectType.Building,
        HaveTotalBoughtShipX or HaveShipXUpgradedOnLevel or HaveFullyUpgradedShipX => ObjectType.Ship,
        CollectTimesOfMaterialXFromShip or CollectAmountOfMaterialXFromShip or CollectAmountOfMaterialXAnywhere or CollectTimesMaterialXFromAnyBuilding => ObjectType.Material,
        HaveFinishedOutpostX => ObjectType.Outpost,
        SendShipToMarketplaceX => ObjectType.Marketplace,
        UseAnyCaptainOfRarityX => ObjectType.CaptainRarity,
        _ when task.ObjectId == 0 => null,
        StartProductionInBuildingX or CollectTimesAnythingFromBuildingX => ObjectType.Building,
        FinishAnyQuestOfContractorX or HaveFinishedContractorQuestX => ObjectType.Contractor,
        SendShipToUpgradeableX => ObjectType.Upgradeable,
        _ => null,
    };
}
