namespace Ostrel.Game.Windows;

/// <summary>A lesson about the notice board.</summary>
public abstract class BoardLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    protected static IBoardContractsGuideDelegate? Board => Shown<BoardContractsViewController>(UIView.BoardContracts);

    /// <summary>The player knows how a note is handed in.</summary>
    protected static bool HasServed => GameContext.BoardContractsCycle.HasEverHadRenown || GameContext.BoardContracts.GetContracts().Any(static contract => contract.IsClaimed);

    /// <summary>Null also while another window lies over it.</summary>
    protected static IBoardContractsGuideDelegate? FreeBoard => IsInFront(UIView.BoardContracts) ? Board : null;
}
