namespace Ostrel.Game.Commands;

/// <summary>Plays the video that a contract wants, and hands the contract in when it was watched to its end.</summary>
public sealed class BoardContractWatchAdCommand(BoardContractData? contract, VideoRewardData vrData) : BoardSlotCommand(contract, "contract is null")
{
    private static readonly Logger Log = Logger.Of<BoardContractWatchAdCommand>();

    /// <summary>The renown that the video earns.</summary>
    public static double PointsOf(BoardContractData contract) =>
        GameContext.VideoService.GetRewardMultiplierFor(VideoRewardPlacement.BoardContracts) * contract.PrestigePoints;

    protected override void Act() => GameContext.VideoService.Play(vrData, OnVideoComplete);

    private void OnVideoComplete(bool result)
    {
        if (!result)
        {
            Log.Warn("Video reward not received.");
            return;
        }
        GameContext.VideoService.MarkWatched(vrData);
        // A long video may outlast its contract.
        if (new BoardContractSendCommand(Contract).TryExecute())
            GameContext.UI.Show(UIView.BoardContractsCollectVideoReward, UILayerType.Alert, PointsOf(Contract!));
    }
}
