namespace Ostrel.Game.Windows;

/// <summary>The board's window, as its notes and its sheet of details see it.</summary>
public interface IBoardContractsDelegate
{
    /// <summary>Once a second.</summary>
    UISignal0 Ticked { get; }

    /// <summary>Contracts, stock or cycles have changed.</summary>
    UISignal0 Changed { get; }

    UISignal0 Selected { get; }

    bool HasActiveCycle { get; }

    void Choose(BoardContractData value);

    void Skip(BoardContractData value);

    void WatchAd(BoardContractData value, VideoRewardData vrData);

    void Send(BoardContractData value);

    void SpeedUpGem(BoardContractData value);

    void SpeedUpVideoReward(BoardContractData value);
}
