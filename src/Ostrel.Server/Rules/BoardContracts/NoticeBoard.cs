/*
 * Keeps a contract in each slot of the board and decides which slots the game is told about.
 * OnTask swaps the contract of the slot that a task names and asks for that slot to be sent. Close
 * then fills missing or expired slots and sends those that were asked for or changed, while Login
 * sends them all. BoardOrders makes the contracts; this class only places them in the owned rows,
 * one for each slot id.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Keeps every slot of the board filled. Only slots that have changed or were asked about are sent: the player may be busy with the others.</summary>
internal sealed class NoticeBoard : Rule
{
    public const string Feature = "board_contracts";
    public const string Finish = "finish_board_contract";

    private const string List = TagName.BoardContract;
    private const string SlotId = "slot_id";

    /// <summary>The renown for the contract that a task hands in.</summary>
    public static int PointsOf(Turn turn, PlayerTask task)
    {
        var slot = SlotOf(turn, task);
        var points = slot?.Int("prestige_points") ?? 0;
        if (slot?.Text("type") != BoardContractKind.VideoReward)
            return points;
        var video = turn.Definitions.GetAll<VideoRewardDefinition>(ObjectType.Videoreward).FirstOrDefault(static video => video.PlacementType == Feature);
        // The cast drops the fraction: 5 points at a multiplier of 1.5 give 7. Without a matching
        // definition the points stay as they are.
        return (int)(points * (video?.RewardMultiplier ?? 1));
    }

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "board_contracts_update")
        {
            // Only asks; the rows go out when Tell runs in Close.
            foreach (var asked in turn.Owned.Rows(List))
                turn.Ask(PushOf(asked.Int(SlotId)));
        }
        if (SlotOf(turn, task) is not { } slot)
            return;
        // An empty slot still has a row, of the cooldown type, that holds the wait after a skip.
        var (id, isEmpty) = (slot.Int(SlotId), slot.Text("type") == BoardContractKind.Cooldown);
        switch (task.Action)
        {
            case Finish:
                // A pause cannot be handed in or exchanged, so such a task leaves the slot
                // unchanged.
                Answer(isEmpty ? null : BoardOrders.Next(turn, id));
                break;
            case "exchange_board_contract":
                Answer(isEmpty ? null : BoardOrders.Pause(turn, id));
                break;
            case "speedup_board_contract_cd_by_gems" or "speedup_board_contract_cd_by_videoreward":
                // The other way round: only a pause can be shortened, and a slot that already
                // holds a contract keeps it.
                Answer(isEmpty ? BoardOrders.Next(turn, id) : null);
                break;
        }

        // The game waits for its slot also when the task came too late to change it.
        void Answer(JsonObject? contract)
        {
            if (contract is not null)
                Pin(turn, contract);
            turn.Ask(PushOf(id));
        }
    }

    public override void Close(Turn turn) => Tell(turn, all: false);

    public override void Login(Turn turn) => Tell(turn, all: true);

    private static string PushOf(int slotId) => $"{List} {slotId}";

    private static JsonObject? SlotOf(Turn turn, PlayerTask task) => Slot(turn, task.Data.Int(SlotId));

    private static JsonObject? Slot(Turn turn, int id) => turn.Owned.Rows(List).FirstOrDefault(slot => slot.Int(SlotId) == id);

    private static void Pin(Turn turn, JsonObject contract)
    {
        // Replaced at its own index, so the order of the rows stays and no slot id appears twice.
        if (Slot(turn, contract.Int(SlotId)) is { } old)
            old.Parent![old.GetElementIndex()] = contract;
        else
            turn.Owned.AddRow(List, contract);
    }

    /// <summary>
    /// A pause made at 1000 with a duration of 300 is over from 1300 on. Standard and guide
    /// contracts do not expire and wait for a task.
    /// </summary>
    private static bool IsOver(Turn turn, JsonObject slot) => slot.Text("type") switch
    {
        BoardContractKind.Cooldown or BoardContractKind.TimeLimited => turn.Now >= slot.Int("generated_at") + slot.Int("duration"),
        BoardContractKind.VideoReward => !turn.World.Options.Tester,
        _ => false,
    };

    private static void Tell(Turn turn, bool all)
    {
        if (turn.Level < BoardOrders.Tuned.FromLevel || !FeatureFlags.IsOn(turn, Feature))
            return;
        for (var id = 1; id <= BoardOrders.Tuned.Slots; id++)
        {
            var isAsked = turn.TakeAsked(PushOf(id)) > 0;
            var slot = Slot(turn, id);
            // A task still open is about the contract that the player has seen.
            if (slot is null || (IsOver(turn, slot) && !turn.StillOpen.Any(task => SlotOf(turn, task) == slot)))
            {
                // The guide's contract is made only while its slot has no row at all; after that
                // the slot gets ordinary ones.
                slot = slot is null && id == BoardOrders.Tuned.GuideSlot ? BoardOrders.ForTheGuide(turn, id) : BoardOrders.Next(turn, id);
                Pin(turn, slot);
                // The game has not seen the new contract, so it is sent even if nobody asked.
                isAsked = true;
            }
            if (all || isAsked)
                turn.Push.AddRow(List, slot.DeepClone());
        }
    }
}
