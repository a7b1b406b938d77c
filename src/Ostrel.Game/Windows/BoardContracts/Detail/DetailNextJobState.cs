using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>An empty slot: how long it waits, and the two ways to end the wait.</summary>
public sealed class DetailNextJobState(IBoardContractsDelegate board) : BaseViewController, IDetailState
{
    private static readonly Logger Log = Logger.Of<DetailNextJobState>();

    [Component] private IHaveText lblCountdownNextJob = null!;
    [Component] private Button btnSpeedUpVideoReward = null!, btnSpeedUpGem = null!;
    [Component] private Image imgSpeedUpGem = null!;

    private BoardContractData _contract = null!;
    private VideoRewardWrapper _videoReward = null!;

    /// <summary>The slot whose video is running.</summary>
    private BoardContractData? _watched;

    public override void Start()
    {
        base.Start();
        _watched = null;
        _videoReward = Own(new VideoRewardWrapper(VideoRewardPlacement.BoardContractsSpeedup));
        _videoReward.Complete.Add(OnVideoComplete);
        btnSpeedUpVideoReward.Visible = _videoReward.IsEnabled();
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
        var isFree = !_contract.SpeedUpSent && _watched is null;
        btnSpeedUpGem.Enabled = isFree;
        imgSpeedUpGem.SetGrey(!isFree);
        btnSpeedUpVideoReward.Enabled = isFree && _videoReward.IsAvailable();
    }

    private void OnSpeedUpGem()
    {
        board.SpeedUpGem(_contract);
        Tick();
    }

    private void OnSpeedUpVideoReward()
    {
        _watched = _contract;
        _videoReward.Play(_contract.SlotId);
        Tick();
    }

    private void OnVideoComplete(bool result)
    {
        if (result)
            board.SpeedUpVideoReward(_watched!);
        else
            Log.Warn("Video reward not received.");
        _watched = null;
        Tick();
    }
}
