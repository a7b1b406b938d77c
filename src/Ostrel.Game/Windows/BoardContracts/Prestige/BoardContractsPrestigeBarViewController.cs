/*
 * Joins two displays that refresh apart from each other. The storage part updates on events of
 * capacity and materials. The bar of renown is drawn from the cycles on each change of the board,
 * by one of three states that take turns.
 */
namespace Ostrel.Game.Windows;

/// <summary>The bar of renown above the board, and the bar of the store below it.</summary>
public sealed class BoardContractsPrestigeBarViewController(IBoardContractsCycleDelegate board) : Window<BoardContractsViewData>
{
    private readonly CycleInProgressState _inProgressState = new(board);
    private readonly TimeTypeCycleCoolDownState _timeTypeCooldownState = new();
    private readonly PrestigeTypeCycleCoolDownState _prestigeTypeCooldownState = new();

    [Component] private NestedView nvStorage = null!;

    private ICycleState? _currentState;

    protected override void Begin(BoardContractsViewData data)
    {
        var storage = new BoardContractStorageController(nvStorage);
        MapButton(storage.BtnStorage, board.OpenStorage);
        MapButton(storage.BtnVisitShop, board.OpenShop);
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, _ => storage.Update());
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => storage.Update());
        // The listeners only report later changes, so the first filling is done by hand.
        storage.Update();
        MapSignal(board.Changed, Redraw);
    }

    protected override void Draw(BoardContractsViewData data)
    {
        var cycle = data.Cycles.CurrentCycle;
        // No current cycle means waiting for NextCycle, which the states accept as null too; a
        // prestige cycle in cooldown is still the current one but has its own countdown.
        ICycleState state = cycle is null ? _timeTypeCooldownState
            : cycle.IsPrestigeTypeInCooldown(GameContext.SynchronizedTime.Timestamp) ? _prestigeTypeCooldownState
            : _inProgressState;
        SwapTrait(ref _currentState, state).Update(cycle ?? data.Cycles.NextCycle);
    }
}
