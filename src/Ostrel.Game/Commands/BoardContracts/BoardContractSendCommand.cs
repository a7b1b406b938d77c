/*
 * Looks the contract up on the board again, marks it claimed, takes its materials, books its
 * rewards and queues the task.
 */
namespace Ostrel.Game.Commands;

/// <summary>Hands a contract in that can be served. Its renown comes with the server's answer.</summary>
public sealed class BoardContractSendCommand(BoardContractData? contract) : BoardSlotCommand(contract, "Error: No contract to send.")
{
    /// <summary>
    /// A video contract passes without being completed, because BoardContractWatchAdCommand sends
    /// it only after the video was watched.
    /// </summary>
    public override bool IsAllowed => Pinned is { } open && (open.GetIsCompleted() || open.Type == BoardContractType.VideoReward);

    protected override void Act()
    {
        var open = Pinned!;
        open.IsClaimed = true;
        Materials.SubstractMaterials(ToPriceData(open.Requirements));
        new AddRewardsCommand(open.Rewards).Execute();
        Tasks.AddTask(new BoardContractSendTask(open.SlotId), triggerUpdate: true);
        Contracts.DispatchChanged();
    }

    /// <summary>
    /// Amounts lose their fraction, so a requirement of 12.9 takes 12.
    /// </summary>
    private static IEnumerable<PriceData> ToPriceData(IEnumerable<BoardContractRequirement> requirements) =>
        requirements.Select(static wanted => new PriceData(wanted.DefId, Math.Truncate(wanted.Amount)));
}
