using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>A command of the notice board.</summary>
public abstract class BoardCommand : BaseCommand
{
    protected static BoardContractsModel Contracts => GameContext.BoardContracts;

    protected static BoardContractsCycleModel Cycles => GameContext.BoardContractsCycle;
}
