/*
 * Names the competition window's pages; Info is 0, so CurrentTab starts there.
 */
namespace Ostrel.Game.Models;

public enum LeaderBoardViewTab
{
    Info,
    LeaderBoard,
}
