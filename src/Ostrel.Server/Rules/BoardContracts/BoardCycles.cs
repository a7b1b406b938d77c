/*
 * Adds the renown of finished contracts to the cycle that counts and draws the contents of its
 * chest when the cycle is over or full. Each cycle has a row in the owned state with its points
 * and chest. A separate page remembers which cycle counted last and a queue of cycles whose rows
 * the game has yet to get. Tasks change rows and queue them, Close sends one queued row per turn,
 * and Login drops the queue because it sends the started cycles together.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// Counts the board's renown and fills its chests. One cycle counts: a timed one that runs, until it is over or full; else the
/// endless one.
/// </summary>
internal sealed class BoardCycles : Rule
{
    private const string List = TagName.BoardContractCycle;
    private const string Id = "cycle_id";
    private const string Points = "prestige_points";
    private const string Confirmed = "confirmed_chest";
    private const string Contents = "rewards";

    /// <summary>
    /// Holds the id of the cycle that Current chose last, so that a change can be noticed.
    /// </summary>
    private const string Counting = "counting";

    /// <summary>An answer has room for one cycle; the others wait here for the next.</summary>
    private const string Untold = "untold";

    /// <summary>The window of the opened chest has room for so many things.</summary>
    private const int MostInAChest = 5;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        var named = Cycles(turn).FirstOrDefault(cycle => cycle.DefId == task.Data.Int(Id));
        switch (task.Action)
        {
            // Without a cycle that counts, a finished contract adds no renown.
            case NoticeBoard.Finish when Current(turn) is { } current:
                var row = RowOf(turn, current);
                // PointsOf reads the contract still pinned in the slot, and NoticeBoard.OnTask
                // replaces it on the same task. This rule must therefore see the task first.
                row[Points] = row.Int(Points) + NoticeBoard.PointsOf(turn, task);
                Note(turn, current, isUrgent: true);
                break;
            case "confirm_board_contract_chest" when named is not null:
                Empty(turn, named);
                // An endless cycle goes on after its chest, so the game needs the row with the
                // points that are left. A timed one is finished once confirmed.
                if (!IsTimed(named))
                    Note(turn, named);
                break;
            case "activate_board_contract_cycle" when named is not null:
                Note(turn, named);
                break;
        }
    }

    public override void Close(Turn turn)
    {
        if (!FeatureFlags.IsOn(turn, NoticeBoard.Feature))
            return;
        FillChests(turn);
        // Called for its side effect: if another cycle counts now, such as the endless one after a
        // timed one ran out, it is queued.
        Current(turn);
        var untold = Page(turn).List(Untold);
        if (untold.Count == 0)
            return;
        // The copy is needed because a JSON node can have only one parent, and the row stays in
        // the owned state.
        if (Cycles(turn).FirstOrDefault(cycle => cycle.DefId == (int)untold[0]!) is { } first)
            turn.Push[List] = RowOf(turn, first).DeepClone();
        // Removed even when no definition matches the id, so that a cycle that no longer exists
        // cannot block the queue.
        untold.RemoveAt(0);
    }

    /// <summary>The dated cycles of a season that has ended begin anew in the next; a chest that was not collected is left on the quay.</summary>
    public override void ChangeSeason(Turn turn)
    {
        foreach (var cycle in Cycles(turn).Where(static cycle => cycle.EndTime != 0))
        {
            var row = RowOf(turn, cycle);
            foreach (var reward in row.List(Contents))
                Presents.Owe(turn, reward!.AsObject(), "BOARD_TITLE");
            // With the row gone, RowOf starts the cycle again at zero points and with an
            // unconfirmed chest.
            row.Parent!.AsArray().Remove(row);
        }
    }

    /// <summary>
    /// What this queues stays there until a Close sends it or a Login drops it.
    /// </summary>
    public override void Settle(Turn turn) => FillChests(turn);

    public override void Login(Turn turn)
    {
        if (!FeatureFlags.IsOn(turn, NoticeBoard.Feature))
            return;
        // Must come before the queue is cleared, since it may add the current cycle, which is sent
        // below anyway.
        var current = Current(turn);
        Page(turn).Remove(Untold);
        // The game takes the first that runs for the current one.
        foreach (var cycle in Cycles(turn).Where(cycle => cycle.StartTime <= turn.Now).OrderBy(cycle => cycle != current))
            turn.Push.AddRow(List, RowOf(turn, cycle).DeepClone());
    }

    private static JsonObject Page(Turn turn) => turn.Owned.Part("board_cycles");

    private static IEnumerable<BoardContractCycleDefinition> Cycles(Turn turn) => turn.Definitions.GetAll<BoardContractCycleDefinition>(ObjectType.BoardContractCycle);

    private static JsonObject? FindRow(Turn turn, BoardContractCycleDefinition cycle) => turn.Owned.Rows(List).FirstOrDefault(row => row.Int(Id) == cycle.DefId);

    /// <summary>
    /// Adds a row of zeros when there is none; code that only wants to look uses FindRow.
    /// </summary>
    private static JsonObject RowOf(Turn turn, BoardContractCycleDefinition cycle)
    {
        if (FindRow(turn, cycle) is { } known)
            return known;
        var row = new JsonObject { [Id] = cycle.DefId, [Points] = 0, [Confirmed] = 0, ["confirmed_time"] = 0, [Contents] = new JsonArray() };
        turn.Owned.AddRow(List, row);
        return row;
    }

    /// <param name="isUrgent">The player is waiting to see it.</param>
    private static void Note(Turn turn, BoardContractCycleDefinition cycle, bool isUrgent = false)
    {
        var untold = Page(turn).List(Untold).GetValues<int>();
        // Distinct keeps the first of two equal ids. With 7 and 9 waiting, an urgent 9 gives 9, 7,
        // while a plain 7 changes nothing.
        Page(turn)[Untold] = (isUrgent ? untold.Prepend(cycle.DefId) : untold.Append(cycle.DefId)).Distinct().Select(static id => (JsonNode)id).ToJsonArray();
    }

    private static bool IsTimed(BoardContractCycleDefinition cycle) => cycle.CycleType == BoardContractCycleType.Time;

    /// <summary>
    /// Picks the cycle that counts, a timed one before an endless one, and queues it when it
    /// differs from the last. A timed cycle drops out once its chest is confirmed or its top is
    /// reached; one without a row is still open. If nothing is open the result is null and the
    /// remembered id stays.
    /// </summary>
    private static BoardContractCycleDefinition? Current(Turn turn)
    {
        var open = Cycles(turn).Where(cycle => cycle.RunsAt(turn.Now)
            && !(IsTimed(cycle) && FindRow(turn, cycle) is { } row && (row.Int(Confirmed) == 1 || cycle.IsTopReached(row.Int(Points))))).ToList();
        var current = open.Find(IsTimed) ?? open.FirstOrDefault();
        if (current is not null && current.DefId != Page(turn).Int(Counting))
        {
            Page(turn)[Counting] = current.DefId;
            Note(turn, current);
        }
        return current;
    }

    private static void FillChests(Turn turn)
    {
        foreach (var cycle in Cycles(turn))
        {
            // Contents already drawn are left alone, or each turn would roll the chest anew. A
            // confirmed timed cycle gets no second chest.
            if (FindRow(turn, cycle) is not { } row || row.List(Contents).Count > 0 || (IsTimed(cycle) && row.Int(Confirmed) == 1))
                continue;
            if ((cycle.IsOverAt(turn.Now) || cycle.IsTopReached(row.Int(Points))) && cycle.ChestAt(row.Int(Points)) is { } chest)
            {
                row[Contents] = Draw(turn, chest);
                Note(turn, cycle, isUrgent: true);
            }
        }
    }

    private static JsonArray Draw(Turn turn, BoardContractCycleChestDefinition chest)
    {
        var (player, known) = (turn.Player, KnownGoods.Of(turn));
        // Goods the player does not know yet are left out; other rewards skip that test.
        return chest.Rewards
            .Where(reward => reward.ObjectType != ObjectType.Material || !KnownGoods.IsGood(turn, reward.DefId) || known.Contains(reward.DefId))
            .Where(reward => turn.Random.Next(100) < reward.Chance)
            .OrderBy(static reward => !reward.IsGuaranteed)
            .Take(MostInAChest)
            .Select(reward =>
            {
                var row = Rewards.Row(reward.ObjectType, reward.DefId, reward.AmountFor(player, player.XpOfLevel, turn.Definitions));
                row["source_type"] = SourceType.BoardContractChestReward;
                return row;
            })
            .ToJsonArray();
    }

    private static void Empty(Turn turn, BoardContractCycleDefinition cycle)
    {
        var row = RowOf(turn, cycle);
        // A chest confirmed twice, or never filled, must not cost points.
        if (row.List(Contents).Count == 0)
            return;
        // Only the price of the chest is taken off: 130 points and a chest of 100 leave 30 towards
        // the next.
        row[Points] = row.Int(Points) - (cycle.ChestAt(row.Int(Points))?.PrestigePoints ?? 0);
        (row[Confirmed], row["confirmed_time"], row[Contents]) = (1, turn.Now, new JsonArray());
    }
}
