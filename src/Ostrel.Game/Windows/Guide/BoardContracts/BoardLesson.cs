using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>A lesson in the window of the notice board.</summary>
public abstract class BoardLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    protected static IBoardContractsGuideDelegate? Board => Shown<BoardContractsViewController>(UIView.BoardContracts);

    /// <summary>Null also while another window lies over it.</summary>
    protected static IBoardContractsGuideDelegate? FreeBoard => IsInFront(UIView.BoardContracts) ? Board : null;
}
