namespace Ostrel.Game.Commands;

/// <summary>A command of the notice board. One that only shows or takes in something has no conditions.</summary>
public abstract class BoardCommand : GuardedCommand
{
    protected static BoardContractsModel Contracts => GameContext.BoardContracts;

    protected static BoardContractsCycleModel Cycles => GameContext.BoardContractsCycle;

    public override bool IsAllowed => true;
}

/// <summary>An action on one of the board's slots. The server may have filled it anew since the player saw it.</summary>
/// <param name="missing">What the log says when there is none.</param>
public abstract class BoardSlotCommand(BoardContractData? contract, string missing) : BoardCommand
{
    public override bool IsAllowed => Pinned is not null;

    /// <summary>As the player saw it.</summary>
    protected BoardContractData? Contract { get; } = contract;

    /// <summary>As the board has it now; null when it has gone.</summary>
    protected BoardContractData? Pinned => Contract is null ? null : Contracts.StillOpen(Contract);

    protected override void Refuse()
    {
        if (Contract is null)
            Logger.Of(GetType()).Error(missing);
        else
            base.Refuse();
    }
}
