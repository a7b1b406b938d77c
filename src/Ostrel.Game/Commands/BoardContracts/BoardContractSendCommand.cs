using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Hands a contract in, if it is still open and can be served. Its renown comes with the server's answer.</summary>
public sealed class BoardContractSendCommand(BoardContractData? contract) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractSendCommand>();

    protected override void Run()
    {
        if (contract is null)
        {
            Log.Error("Error: No contract to send.");
            return;
        }
        if (Contracts.StillOpen(contract) is not { } open || !(open.GetIsCompleted() || open.Type == BoardContractType.VideoReward))
            return;
        open.IsClaimed = true;
        Materials.SubstractMaterials(ToPriceData(open.Requirements));
        new AddRewardsCommand(open.Rewards).Execute();
        Tasks.AddTask(new BoardContractSendTask(open.SlotId), triggerUpdate: true);
        Contracts.DispatchChanged();
    }

    private static IEnumerable<PriceData> ToPriceData(IEnumerable<BoardContractRequirement> requirements) =>
        requirements.Select(static wanted => new PriceData(wanted.DefId, Math.Truncate(wanted.Amount)));
}
