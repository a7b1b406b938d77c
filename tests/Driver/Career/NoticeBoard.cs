namespace Ostrel.Tests;

/// <summary>The board's contracts in a career.</summary>
internal static class NoticeBoard
{
    /// <summary>Seconds. What he could not serve in a day he takes down.</summary>
    private const int Patience = 24 * 3600;

    private static IEnumerable<BoardContractData> Open => GameContext.BoardContracts.GetContracts().Where(static contract => contract is { WantsGoods: true, IsClaimed: false });

    /// <summary>The goods of the contract that is nearest to being served.</summary>
    public static IEnumerable<PriceData> NextOrder(Needs needs) => Open.Select(GoodsOf).MinBy(needs.Missing) ?? [];

    /// <returns>The number of things done.</returns>
    public static int Serve(Needs needs) =>
        Open.ToList().Count(contract => needs.CanSpare(GoodsOf(contract))
            ? new BoardContractSendCommand(contract).Do()
            : contract.GeneratedAt + Patience < Moves.Now && new BoardContractSkipConfirmCommand(contract).Do())
        + (GameContext.BoardContractsCycle.GetUnconfirmedCycle(Moves.Now) is { } cycle && new BoardContractCycleCollectCommand(cycle).Do() ? 1 : 0);

    private static PriceData[] GoodsOf(BoardContractData contract) => [.. contract.Requirements.Select(static wanted => new PriceData(wanted.DefId, wanted.Amount))];
}
