/*
 * Shows a running cycle. Start wires the chest to the board's look inside, and Update fills chest,
 * bar and countdown from the cycle. Below the top chest the bar covers only the stretch from the
 * chest already reached to the next one.
 */
namespace Ostrel.Game.Windows;

/// <summary>A running cycle: the chest that is played for, the points between two chests, and the time that is left.</summary>
public sealed class CycleInProgressState(IBoardContractsCycleDelegate board) : BaseViewController, ICycleState
{
    [Component] private NestedView nvChest = null!;
    [Component] private ProgressBar pbPrestigeReward = null!;
    [Component] private IHaveText lblPrestigeRewardProgress = null!, lblCollectIn = null!, lblCollectInAssistiveText = null!;

    private ChestController _chest = null!;

    public override void Start()
    {
        base.Start();
        _chest = new ChestController(nvChest);
        MapButton(_chest.BtnTooltip, board.OpenChestContent);
    }

    public void Update(BoardContractCycleData? cycle)
    {
        if (cycle is null)
            return;
        var (current, next) = (cycle.CurrentChest, cycle.NextChest);
        // A prestige cycle shows the chest ahead. A timed one shows the chest already earned, or
        // the next one as locked while there is none.
        if (cycle.IsPrestigeType)
            _chest.Update(next, locked: next is null, isPrestigeType: true);
        else
            _chest.Update(current ?? next, locked: current is null, isPrestigeType: false);

        // There is no way from the top chest to another.
        var reached = current == next ? 0 : current?.PrestigePoints ?? 0;
        // With 160 points, a chest reached at 100 and the next at 250, this gives 60 of 150. At
        // the top chest nothing is subtracted.
        var (points, goal) = (cycle.PrestigePoints - reached, (next?.PrestigePoints ?? 0) - reached);
        pbPrestigeReward.Max = goal;
        pbPrestigeReward.Value = points;
        View.Fill(lblCollectInAssistiveText, (current is null ? "BOARD_CHEST_FILL" : "BOARD_CHEST_OPENS").Localized());
        lblPrestigeRewardProgress.Text = $"{Utils.FormatNumber(points)}/{Utils.FormatNumber(goal)}";
        CountdownOf(lblCollectIn).Start(cycle.EndTime);
    }
}
