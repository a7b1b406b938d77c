/*
 * Runs the sheet of an empty slot. Update takes the contract, starts its countdown and shows the
 * price in gems. Tick then decides which buttons can be pressed; it runs on each tick of the
 * board, after each action and when the video object calls back.
 */
namespace Ostrel.Game.Windows;

/// <summary>An empty slot: how long it waits, and the two ways to end the wait.</summary>
public sealed class DetailNextJobState(IBoardContractsDelegate board) : BaseViewController, IDetailState
{
    private static readonly Logger Log = Logger.Of<DetailNextJobState>();

    [Component] private IHaveText lblCountdownNextJob = null!;
    [Component] private Button btnSpeedUpVideoReward = null!, btnSpeedUpGem = null!;
    [Component] private Image imgSpeedUpGem = null!;

    private BoardContractData _contract = null!;
    private RewardVideo _video = null!;

    public override void Start()
    {
        base.Start();
        // Has to exist before Update runs, because Tick asks it whether a video plays or is
        // available.
        _video = Own(new RewardVideo(VideoRewardPlacement.BoardContractsSpeedup, Tick));
        btnSpeedUpVideoReward.Visible = _video.IsEnabled;
        MapButton(btnSpeedUpGem, OnSpeedUpGem);
        MapButton(btnSpeedUpVideoReward, OnSpeedUpVideoReward);
        MapSignal(board.Ticked, Tick);
    }

    public void Update(BoardContractData contract)
    {
        _contract = contract;
        CountdownOf(lblCountdownNextJob).Start(contract.GetCooldownEndTime());
        btnSpeedUpGem.Text = Utils.FormatNumber(contract.SpeedUpGemCost);
        Tick();
    }

    private void Tick()
    {
        // Both ways are closed while a video plays, so that gems are not spent on a wait that the
        // video may end.
        var isFree = _contract.CanSpeedUp(GameContext.SynchronizedTime.Timestamp) && !_video.IsPlaying;
        btnSpeedUpGem.Enabled = isFree;
        imgSpeedUpGem.SetGrey(!isFree);
        btnSpeedUpVideoReward.Enabled = isFree && _video.IsAvailable;
    }

    private void OnSpeedUpGem()
    {
        board.SpeedUpGem(_contract);
        // Refreshes the buttons at once, rather than leaving them as they were until the board's
        // next tick.
        Tick();
    }

    private void OnSpeedUpVideoReward()
    {
        // The player may choose another empty slot while the video plays.
        var contract = _contract;
        _video.Play(watched => OnVideoComplete(contract, watched), contract.SlotId);
    }

    private void OnVideoComplete(BoardContractData contract, bool watched)
    {
        if (watched)
            board.SpeedUpVideoReward(contract);
        else
            Log.Warn("Video reward not received.");
        Tick();
    }
}
