using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

/// <summary>Plays the video that a contract wants, and hands the contract in when it was watched to its end.</summary>
public sealed class BoardContractWatchAdCommand(BoardContractData? contract, VideoRewardData vrData) : BoardCommand
{
    private static readonly Logger Log = Logger.Of<BoardContractWatchAdCommand>();

    /// <summary>The renown that the video earns.</summary>
    public static double PointsOf(BoardContractData contract) =>
        GameContext.VideoService.GetRewardMultiplierFor(VideoRewardPlacement.BoardContracts) * contract.PrestigePoints;

    protected override void Run()
    {
        if (contract is null)
            Log.Error("contract is null");
        else
            GameContext.VideoService.Play(vrData, OnVideoComplete);
    }

    private void OnVideoComplete(bool result)
    {
        if (!result)
        {
            Log.Warn("Video reward not received.");
            return;
        }
        GameContext.VideoService.MarkWatched(vrData);
        // A long video may outlast its contract.
        if (Contracts.StillOpen(contract!) is null)
            return;
        GameContext.UI.Show(UIView.BoardContractsCollectVideoReward, UILayerType.Alert, PointsOf(contract!));
        new BoardContractSendCommand(contract).Execute();
    }
}
