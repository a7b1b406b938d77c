/*
 * Follows a career through calls in a fixed order: BeginVisit, Look repeatedly, EndVisit, after
 * the day's last visit EndDay, and Close at the end. Look gathers levels and novelties, EndVisit
 * and EndDay compare running totals with those kept from the last visit or day, and what breaks a
 * promise goes to Fault. The state of the game is read from GameContext at the moment of the call,
 * so a late call judges a later state.
 */
namespace Ostrel.Tests;

/// <summary>Writes a line for each day of a career, and holds the career against what the game promises a player.</summary>
public sealed class Diary(TextWriter report)
{
    /// <summary>Up to this level something new comes at least every third day.</summary>
    private const int YoungUntil = 30, DaysWithoutNews = 3;

    /// <summary>To wait for something is part of the game. To wait so many days without a way to it is to be stuck.</summary>
    private const int DaysUntilStuck = 4;

    /// <summary>A pleasure every few days: such as a building that is done at once instead of in four hours.</summary>
    private const int DaysPerPleasure = 4, PleasureSeconds = 4 * 3600;

    /// <summary>Whoever sees half the game on his first day has no reason to come back for the rest.</summary>
    private const int MostOnTheFirstDay = 12;

    /// <summary>
    /// A chapter open from level 4 counts as stuck from level 11 on, since 4 + 6 must be less than
    /// the level.
    /// </summary>
    private const int LevelsToEndAChapter = 6;

    /// <summary>
    /// The level due by the end of each day given. The highest number stands for the last level, to
    /// which EndDay limits it.
    /// </summary>
    private static readonly (int Level, int Day)[] Pace = [(10, 2), (20, 14), (int.MaxValue, 120)];

    private readonly HashSet<string> _known = [];

    /// <summary>The guide's tour fills the first two.</summary>
    private readonly HashSet<int> _levelsWithNews = [1, 2];
    private readonly List<string> _newToday = [];
    /// <summary>
    /// The balance at the end of each day, not the gain.
    /// </summary>
    private readonly List<double> _gemsByDay = [];
    /// <summary>
    /// Maps the text of each present obstacle to the day on which it was first met.
    /// </summary>
    private Dictionary<string, int> _stuckSince = [];
    /// <summary>
    /// Career totals at the end of the last day; EndDay subtracts them to get the day's own
    /// numbers.
    /// </summary>
    private (int Voyages, int Purchases) _yesterday;
    /// <summary>
    /// _undertakings holds voyages plus purchases as of the last completed visit; _visits counts
    /// over the whole career, not the day.
    /// </summary>
    private int _day, _visits, _lastNewsDay, _shipsWithoutCrew, _undertakings;

    /// <summary>Each different one once.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>The day on which each level was reached.</summary>
    public Dictionary<int, int> Reached { get; } = [];

    private static int Level => GameContext.PlayerModel.Level;

    private static int LastLevel => GameContext.Definitions.GetAll<LevelupDefinition>(ObjectType.LevelUp).Max(static record => record.DefId);

    /// <summary>
    /// Changes nothing in the diary. Goods below one unit are left out, and without a goal its name
    /// and price stay empty.
    /// </summary>
    internal static string Details(SensiblePlayer sensible) =>
        $"    level {Level} and {GameContext.PlayerModel.Xp:0} of {GameContext.PlayerModel.XpNext:0}, sailors {GameContext.SailorsModel.SailorsCount:0} of {GameContext.SailorsModel.SailorsCapacity}, store {StorageRoom.Taken:0} of {StorageRoom.Capacity}: "
        + string.Join(' ', GameContext.MaterialModel.GetAllPlayerMaterials().Values.Where(static good => good.Amount >= 1).Select(static good => $"{good.Id}:{good.Amount:0}"))
        + $"\n      saves for {sensible.Goal?.Name} ({string.Join(' ', sensible.Goal?.Price.Select(static good => $"{good.DefId}:{good.Amount}") ?? [])})"
        + $"; orders {string.Join(", ", sensible.Orders.Select(static order => $"{order.Place.Name} {order.Objective.MaterialId}:{order.Objective.Remaining}"))}"
        + $"; tasks {string.Join(", ", Moves.OpenTasks.Select(static task => $"{task.ProgressType} {task.ObjectId} {task.Progress}/{task.RequiredProgress}"))}"
        + $"; hunt {string.Join(' ', GameContext.TreasureHuntQuests.Quests.Select(static quest => $"{quest.MapDefId}:{quest.ConfirmedLevel}/{quest.TotalLevels}"))}"
        + $"\n      sources {string.Join(", ", GameContext.MapModel.GetLocations(ObjectType.Upgradeable).OfType<UpgradeableModel>().Select(static source => $"{source.Name} {source.Level}: {source.Progress}/{source.GoalProgress}"))}"
        + $"\n      fleet {string.Join(", ", Moves.Fleet.Select(static ship => $"{ship.Definition.Name} {ship.Level} > {ship.MapLocation?.Name}"))}";

    internal void Fault(string fault, string? story = null)
    {
        // The fault is the key and the story just the text, so a story may name the level without
        // the same fault being written again at the next one.
        if (Faults.Contains(fault))
            return;
        Faults.Add(fault);
        report.WriteLine($"Fault on day {_day}: {story ?? fault}");
    }

    internal void BeginVisit(int day) => (_day, _visits) = (day, _visits + 1);

    /// <summary>Notes what the player can see for the first time.</summary>
    internal void Look(GamePlayer player)
    {
        // Levels are entered from 1 without gaps, so the count is the highest level known before
        // this look.
        var before = Reached.Count;
        for (var level = 1; level <= Level; level++)
            Reached.TryAdd(level, _day);
        // Add is true for a name not seen before. If the level went from 4 to 6, news of level 5
        // is credited to 5, while news of level 3, found late, is credited to 6. News without a
        // level counts for the day alone.
        foreach (var (name, level) in Novelties.Of(player).Where(thing => _known.Add(thing.Name)))
        {
            _newToday.Add(name);
            _lastNewsDay = _day;
            // He may have passed a level since he last looked.
            if (level is { } own)
                _levelsWithNews.Add(own > before ? own : Level);
        }
    }

    internal void EndVisit(GamePlayer player, SensiblePlayer sensible)
    {
        const int FirstSittingsLevel = 6;
        if (_visits == 1 && Level < FirstSittingsLevel)
            Fault($"The first sitting ends at level {Level}.");
        // To pick up what floats by is not enough.
        if (sensible.Voyages + sensible.Purchases == _undertakings)
            Fault($"At level {Level} a visit had nothing to do.");
        _undertakings = sensible.Voyages + sensible.Purchases;
        // Free ships count as lacking crew when there are fewer sailors than the median crew;
        // otherwise they are idle for other reasons. The day's visits are added up.
        var withoutCrew = GameContext.SailorsModel.SailorsCount < GameContext.PlayerModel.MedianCrew ? Shipping.FreeShips.Count() : 0;
        _shipsWithoutCrew += withoutCrew;

        // The new dictionary is built from the old one before it replaces it: an obstacle still
        // present keeps its first day, and one that vanished is forgotten and starts afresh if it
        // returns. Distinct is needed, as ToDictionary throws on a repeated key.
        _stuckSince = Obstacles(player, sensible, withoutCrew).Distinct().ToDictionary(static obstacle => obstacle, obstacle => _stuckSince.GetValueOrDefault(obstacle, _day));
        // An obstacle first met on day 3 becomes a fault on day 7.
        foreach (var (obstacle, _) in _stuckSince.Where(stuck => _day - stuck.Value >= DaysUntilStuck))
            Fault($"Stuck: {obstacle}.", $"Stuck at level {Level}: {obstacle}.");
    }

    internal void EndDay(SensiblePlayer sensible)
    {
        var (fleet, gems) = (Moves.Fleet, GameContext.MaterialModel.Gems);
        report.WriteLine(
            $"day {_day,3}  level {Level,2}  hall {GameContext.BuildablesModel.GetBuildingByType(BuildingType.TownHall)!.Level}  ships {fleet.Count,2} of {fleet.Sum(static ship => ship.Capacity),5}  gems {gems - _gemsByDay.LastOrDefault(),3:+0}  "
            + $"voyages {sensible.Voyages - _yesterday.Voyages,3}  without crew {_shipsWithoutCrew,2}  bought {sensible.Purchases - _yesterday.Purchases,2}  {string.Join(", ", _newToday)}".TrimEnd());
        // Must come after the report, which compares with the day before, and before the check of
        // gems below, which counts today's entry.
        _gemsByDay.Add(gems);
        (_yesterday, _shipsWithoutCrew) = ((sensible.Voyages, sensible.Purchases), 0);
        _newToday.Clear();

        if (_day == 1 && Level > MostOnTheFirstDay)
            Fault($"The first day ends at level {Level}.");
        // On day 120 the limit turns the highest number into the last level, for the test as for
        // the text.
        foreach (var (level, _) in Pace.Where(promise => promise.Day == _day && Level < Math.Min(promise.Level, LastLevel)))
            Fault($"Level {Math.Min(level, LastLevel)} is not reached on day {_day}.");
        if (Level < YoungUntil && _day - _lastNewsDay >= DaysWithoutNews)
            Fault($"Nothing new for {DaysWithoutNews} days at level {Level}.");
        if (Purchase.All.All(purchase => sensible.Needs.Missing(purchase.Price) == 0))
            Fault($"At level {Level} nothing is left to save for.");
        // On day 5 the list has five entries and the fifth from the end is day 1, so this is the
        // gain of four days. The check on the day keeps the index within the list.
        if (_day > DaysPerPleasure && gems - _gemsByDay[^(DaysPerPleasure + 1)] < BussinessEquation.GetBuildingSpeedupCost(PleasureSeconds))
            Fault($"At level {Level} the gems of {DaysPerPleasure} days buy no pleasure.");
    }

    internal void Close(int days, int level)
    {
        // Matches when at least one level is left over; all of them go into a single fault.
        if (Enumerable.Range(1, level).Except(_levelsWithNews).ToList() is [_, ..] dull)
            Fault($"Nothing new comes with level {string.Join(", ", dull)}.");
        report.WriteLine($"level {level} after {days} days, {Faults.Count} faults");
    }

    /// <summary>
    /// The texts are the keys of _stuckSince, so they must read the same on each visit: a changing
    /// amount in one would restart its count of days.
    /// </summary>
    private static IEnumerable<string> Obstacles(GamePlayer player, SensiblePlayer sensible, int withoutCrew)
    {
        var fleet = Moves.Fleet;
        // More than half: 3 of 5 ships count, 2 of 4 do not.
        if (2 * withoutCrew > fleet.Count)
            yield return "most ships lie idle for want of sailors";
        foreach (var (place, objective) in sensible.Orders.Where(order => !order.Objective.OfSailors && !sensible.Needs.CanGet(order.Objective.MaterialId)))
            yield return $"{place.Name} asks for material {objective.MaterialId}, which cannot be had";
        // While a store can still be bought, a price that is too bulky is no obstacle.
        foreach (var purchase in sensible.TooBulky.Where(_ => Purchase.All.All(static other => other.Workshop?.Type != BuildingType.Storage)))
            yield return $"no store holds the price of {purchase.Name}";
        // A large ship is something to save for; a place that none could serve is not.
        foreach (var place in player.OpenPlaces().Where(place => place is { Slots: <= 1 } and not (OutpostModel or CrossroadModel) && !fleet.Exists(place.CanBeServedBy)))
            yield return $"no ship has the crew for {place.Name}";
        if (GameContext.Quests.GetQuestByType(QuestModel.Story) is { IsActive: true } chapter
            && GameContext.Definitions.GetDefinition<QuestDefinition>(ObjectType.Quest, chapter.DefId)!.FromLevel + LevelsToEndAChapter < Level)
            yield return $"chapter {chapter.StageNumber} does not end";
    }
}
