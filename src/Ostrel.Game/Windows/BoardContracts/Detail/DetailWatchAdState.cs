/*
 * Runs the sheet of a contract that is fulfilled by watching a video. Update shows the points and
 * decides whether the button can be pressed. A press notes the time and the reward data, which
 * later calls of Update check before they offer the button again.
 */
namespace Ostrel.Game.Windows;

/// <summary>A contract that wants a video watched.</summary>
public sealed class DetailWatchAdState(IBoardContractsDelegate board) : BaseViewController, IDetailState
{
    /// <summary>Seconds after a press.</summary>
    private const int WatchDisabledDuration = 30;

    [Component] private IHaveText lblPrestigeStarAmountWatchAd = null!;
    [Component] private Button btnWatchAd = null!;

    private BoardContractData _contract = null!;
    private VideoRewardData? _videoRewardData;
    private int _watchStartedAt;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public override void Start()
    {
        base.Start();
        _videoRewardData = null;
        MapButton(btnWatchAd, OnWatchAd);
    }

    public void Update(BoardContractData contract)
    {
        _contract = contract;
        var videos = GameContext.VideoService;
        lblPrestigeStarAmountWatchAd.Text = Utils.FormatNumber(BoardContractWatchAdCommand.PointsOf(contract));
        // Needs an available video, no earlier one that counts as watched, and the pause to be
        // over: after a press at 100, an Update enables the button from 131 on, as the comparison
        // is strict.
        btnWatchAd.Enabled = videos.IsAvailable(VideoRewardPlacement.BoardContracts)
            && !(_videoRewardData is not null && videos.IsWatched(_videoRewardData))
            && _watchStartedAt + WatchDisabledDuration < Now;
    }

    private void OnWatchAd()
    {
        _watchStartedAt = Now;
        _videoRewardData = new VideoRewardData(VideoRewardPlacement.BoardContracts, _contract.SlotId, 0, Now);
        board.WatchAd(_contract, _videoRewardData);
    }
}
