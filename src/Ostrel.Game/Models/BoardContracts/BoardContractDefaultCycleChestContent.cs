/*
 * Turns a chest definition into reward items with worked-out amounts, split by whether a reward is
 * guaranteed. Both lists are empty until Initialize runs, and each further call replaces them.
 */
namespace Ostrel.Game.Models;

/// <summary>The chest of a timed cycle, with amounts: what is surely in it, and what may be.</summary>
public sealed class BoardContractDefaultCycleChestContent(BoardContractCycleChestDefinition? definition) : IBoardContractCycleChestContent
{
    public IReadOnlyList<IReward> Guaranteed { get; private set; } = [];

    public IReadOnlyList<IReward> Random { get; private set; } = [];

    public BoardContractCycleChestDefinition? Definition => definition;

    public bool IsPrestigeType => false;

    public void Initialize(double xpNext)
    {
        // A lookup gives an empty group for a key without entries, so neither index below throws
        // when one kind is absent.
        var bySureness = (definition?.PossibleRewards ?? []).ToLookup(
            static reward => reward.IsGuaranteed,
            reward => new BoardContractCycleChestContentRewardItem(
                reward.ObjectType, reward.DefId, reward.AmountFor(GameContext.PlayerFigures, xpNext, GameContext.Definitions)));
        (Guaranteed, Random) = (BoardContractsUtil.SortRewards(GameContext.PlayerModel.Earns([.. bySureness[true]])), BoardContractsUtil.SortRewards(bySureness[false]));
    }
}
