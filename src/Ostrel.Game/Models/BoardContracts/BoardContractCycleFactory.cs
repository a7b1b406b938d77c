/*
 * Builds BoardContractCycleData either from server rows, with the player's progress, or from
 * definitions alone, with no points and nothing confirmed. Both ways finish in ResetCycleChests,
 * so a cycle leaves here with chests that match its points. A cycle that cannot be found comes
 * back as null rather than as an exception.
 */
namespace Ostrel.Game.Models;

/// <summary>Makes cycles of the server's rows, and fresh ones of the calendar.</summary>
public static class BoardContractCycleFactory
{
    private static readonly Logger Log = Logger.Of(typeof(BoardContractCycleFactory));

    /// <summary>
    /// OfType drops the nulls of unknown cycles, so the list can be shorter than the data; the
    /// order stays.
    /// </summary>
    public static List<BoardContractCycleData> CreateCycles(IEnumerable<JsonView> data, DefinitionsDatabase db) =>
        [.. data.Select(row => CreateCycle(row, db)).OfType<BoardContractCycleData>()];

    /// <summary>Null for a cycle that the game does not know.</summary>
    public static BoardContractCycleData? CreateCycle(JsonView data, DefinitionsDatabase db)
    {
        if (db.GetDefinition<BoardContractCycleDefinition>(ObjectType.BoardContractCycle, data.Int("cycle_id")) is not { } definition)
            return null;
        if (!data.Has("rewards"))
            Log.Debug("Rewards: no rewards available?");
        // The initializer sets PrestigePoints before ResetCycleChests reads them.
        return ResetCycleChests(new BoardContractCycleData(definition)
        {
            ConfirmedChest = (int)data.Number("confirmed_chest") == 1,
            ConfirmedTime = data.Int("confirmed_time"),
            PrestigePoints = data.Int("prestige_points"),
            Rewards = [.. data.Array("rewards").Select(ReadReward)],
        });
    }

    public static BoardContractCycleData? CreateCurrentCycleFromDefinition(int time, DefinitionsDatabase db) =>
        CreateCycleFromDefinition(All(db).FirstOrDefault(cycle => cycle.RunsAt(time)));

    /// <summary>
    /// Only a strictly later start counts: at time 100, with starts at 100, 150 and 300, the one at
    /// 150 is chosen. Null when none is left.
    /// </summary>
    public static BoardContractCycleData? CreateNextCycleFromDefinition(int time, DefinitionsDatabase db) =>
        CreateCycleFromDefinition(All(db).Where(cycle => cycle.StartTime > time).MinBy(static cycle => cycle.StartTime));

    /// <summary>Chooses the chests by the points.</summary>
    public static BoardContractCycleData ResetCycleChests(BoardContractCycleData cycle)
    {
        // Both chests are stored, not computed on reading, so this must run again whenever
        // PrestigePoints changes. CurrentChest is null while the points reach no chest.
        cycle.CurrentChest = cycle.Definition.ChestAt(cycle.PrestigePoints);
        cycle.NextChest = cycle.Definition.NextOrTopChest(cycle.PrestigePoints);
        return cycle;
    }

    private static BoardContractCycleData? CreateCycleFromDefinition(BoardContractCycleDefinition? definition) =>
        definition is null ? null : ResetCycleChests(new BoardContractCycleData(definition));

    private static IEnumerable<BoardContractCycleDefinition> All(DefinitionsDatabase db) => db.GetAll<BoardContractCycleDefinition>(ObjectType.BoardContractCycle);

    private static BoardContractCycleReward ReadReward(JsonView row) =>
        new(row.ObjectType("type"), row.Int("id"), row.Amount("amount"), row.Text("source_type"));
}
