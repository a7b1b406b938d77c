/*
 * Keeps one AchievementModel per definition id and moves it along as progress arrives and rewards
 * are collected. InitAchievements comes first: it reads the server's rows, then adds visible
 * definitions whose requirements are done. UpdateAchievementProgress takes later counts and
 * creates notifications for what is collectable. ConfirmAchievement advances a level or finishes
 * the achievement, which may unlock others, and removes the notification when nothing is left to
 * collect. Both tell listeners through AchievementsModelEvent.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The player's achievements. The server counts and keeps them; here they are shown and collected.</summary>
public sealed class AchievementsModel : ContextEventDispatcher
{
    private static readonly Logger Log = Logger.Of<AchievementsModel>();

    private readonly Dictionary<int, AchievementModel> _allAchievements = [];

    /// <summary>The tab at which the player left their window.</summary>
    public int LastSelectedCategory { get; set; }

    /// <summary>Goals do not grow with the player while he works on them.</summary>
    private static int GoalLevel => GameContext.EventsModel.PlayerStartLevel;

    /// <summary>What can be collected first, then what is nearest to its goal, and what is done last.</summary>
    public static int SortAchievements(AchievementModel a, AchievementModel b)
    {
        var level = GoalLevel;
        // The operands are crossed where true or the larger ratio has to come first. If only a is
        // collectable, false is compared with true, the result is negative and a goes first. The
        // id breaks ties, lower ids first.
        return (b.IsCollectable(level), a.IsDone, b.GetProgressRatio(level), a.DefId)
            .CompareTo((a.IsCollectable(level), b.IsDone, a.GetProgressRatio(level), b.DefId));
    }

    public void InitAchievements(JsonView login)
    {
        foreach (var row in login.List(TagName.Achievement, "item", static row => row))
            ReadAchievement(row);
        // The rows must be read before this, since the filter skips the ids they brought and the
        // requirements look at their IsDone. What is left out here can be added later by
        // ConfirmAchievement.
        AddAchievement(
            [
                .. GameContext.Definitions.GetAll<AchievementDefinition>(ObjectType.Achievement)
                    .Where(definition => !definition.Hide && !_allAchievements.ContainsKey(definition.DefId))
                    .Select(static definition => definition.DefId),
            ],
            dispatch: false);
    }

    /// <summary>Adds those whose forerunners are all done.</summary>
    public void AddAchievement(IReadOnlyList<int> defIds, bool dispatch)
    {
        var added = new List<AchievementModel>();
        foreach (var defId in defIds)
        {
            // An empty list of requirements passes, while a required id that is not held counts as
            // not done.
            if (FindDefinition(defId) is { } definition && definition.ReqAchievIds.All(id => _allAchievements.GetValueOrDefault(id)?.IsDone == true))
                added.Add(_allAchievements[defId] = new AchievementModel(definition));
        }
        if (dispatch)
            Dispatch(AchievementsModelEvent.AchievementAdded, added);
    }

    /// <summary>A hidden one shows itself only with a reward to collect.</summary>
    public List<AchievementModel> GetAchievements(bool sort = true)
    {
        var shown = _allAchievements.Values.Where(static achievement => !achievement.IsHidden || achievement.IsCollectable(GoalLevel)).ToList();
        if (sort)
            shown.Sort(SortAchievements);
        return shown;
    }

    /// <summary>Whether the player has done that often enough for a first reward, collected or not.</summary>
    public bool HasReachedGoal(string action) =>
        _allAchievements.Values.Any(achievement => achievement.Definition.Action == action && (achievement.Level > 1 || achievement.IsDone || achievement.IsCollectable(GoalLevel)));

    /// <summary>The reward of the present level has been collected.</summary>
    public void ConfirmAchievement(int defId)
    {
        if (!_allAchievements.TryGetValue(defId, out var achievement))
            return;
        if (achievement.Level < achievement.TotalLevels)
        {
            // With a goal of 10 and 14 counted on this level, the next one starts at 4.
            achievement.SetLevel(achievement.Level + 1, GoalLevel);
        }
        else
        {
            // Set before the unlocked ones are tried, because AddAchievement admits them only when
            // their forerunners are done.
            achievement.IsDone = true;
            AddAchievement(achievement.Definition.UnlocksAchievs, dispatch: true);
        }
        // The next level may be collectable at once, and then the notification stays.
        if (!achievement.IsCollectable(GoalLevel))
            GameContext.NotificationModel.RemoveNotification(achievement);
        Dispatch(AchievementsModelEvent.AchievementConfirmed, [achievement]);
    }

    public void UpdateAchievementProgress(JsonElement rows)
    {
        if (rows.ValueKind != JsonValueKind.Array)
            return;
        var updated = new List<AchievementModel>();
        foreach (var row in rows.EnumerateArray().Select(static row => new JsonView(row)))
        {
            if (!_allAchievements.TryGetValue(row.Int("def_id"), out var achievement))
                continue;
            // The level goes first, since the setter of Progress stores under ReachedLevel. For an
            // unfinished achievement at Level 1 and a row for level 3, the count is kept for 3 and
            // the reward of level 1 is collectable.
            achievement.ReachedLevel = row.Int("level");
            achievement.Progress = row.Amount("progress");
            if (achievement.IsCollectable(GoalLevel))
                GameContext.NotificationModel.CreateNotification(achievement);
            updated.Add(achievement);
        }
        Dispatch(AchievementsModelEvent.AchievementUpdated, updated);
    }

    /// <summary>
    /// A definition without levels is treated like a missing one, because Init could not clamp a
    /// level into an empty range.
    /// </summary>
    private static AchievementDefinition? FindDefinition(int defId) =>
        GameContext.Definitions.GetDefinition(ObjectType.Achievement, defId, logMissingDefinition: false)
            is AchievementDefinition { TotalLevels: > 0 } definition
            ? definition
            : null;

    private void ReadAchievement(JsonView row)
    {
        var defId = row.Int("def_id");
        if (FindDefinition(defId) is not { } definition)
        {
            Log.Verbose(LogLevel.Warn, $"initAchievements: Achievement defId {defId} doesn't exist", tags: ["AchievementsModel.initAchievements"]);
            return;
        }
        // Of five levels, a done row at level 2 becomes level 3 with no progress and not done,
        // while one at level 5 stays done. A confirmed_level of 1 then leaves the reward of level
        // 2 to collect.
        var (level, progress, done) = (row.Int("level"), row.Amount("progress"), row.Flag("done"));
        // The server's flag speaks of the level in the row, which need not be the last.
        if (done && level < definition.TotalLevels)
            (level, progress, done) = (level + 1, 0, false);
        (_allAchievements[defId] = new AchievementModel(definition)).Init(level, progress, done, row.Int("confirmed_level"));
    }

    private void Dispatch(EventType<AchievementsModelEvent> type, IReadOnlyList<AchievementModel> achievements) =>
        DispatchEvent(new AchievementsModelEvent(type) { Achievements = achievements });
}

/// <summary>
/// Carries the achievements that one change touched. A confirmation names exactly one; the lists
/// for updates and additions can be empty.
/// </summary>
public sealed class AchievementsModelEvent(EventType<AchievementsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<AchievementsModelEvent> AchievementConfirmed = new("AchievementsModelEvent.ACHIEVEMENT_CONFIRMED");
    public static readonly EventType<AchievementsModelEvent> AchievementUpdated = new("AchievementsModelEvent.ACHIEVEMENT_UPDATED");
    public static readonly EventType<AchievementsModelEvent> AchievementAdded = new("AchievementsModelEvent.ACHIEVEMENT_ADDED");

    public IReadOnlyList<AchievementModel> Achievements { get; init; } = [];
}
