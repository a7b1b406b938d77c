/*
 * Queues the sale for the server and lets the captains model carry it out.
 */
namespace Ostrel.Game.Commands;

public sealed class SellCaptainCommand(CaptainModel captain) : GuardedCommand
{
    /// <summary>
    /// The model must still return this captain for his id, so one already removed is refused.
    /// </summary>
    public override bool IsAllowed => !captain.AssignedToShip && GameContext.CaptainsModel.GetCaptain(captain.ObjectId) == captain;

    protected override void Act()
    {
        Tasks.AddTask(new SellCaptainTask { InstId = captain.ObjectId, PlayerLevel = Player.Level });
        GameContext.CaptainsModel.SellCaptain(captain.ObjectId);
    }
}
