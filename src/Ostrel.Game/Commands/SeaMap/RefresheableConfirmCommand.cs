/*
 * Queues the confirmation with the player's present level, then confirms the source in the map
 * model; no reward is booked here.
 */
namespace Ostrel.Game.Commands;

/// <summary>Lets an emptied source begin its rest.</summary>
public sealed class RefresheableConfirmCommand(RefresheableModel refresheable) : ClaimPlaceCommand(refresheable)
{
    protected override void Act()
    {
        Tasks.AddTask(new ConfirmRefresheableTask { DefId = refresheable.DefId, PlayerLevel = Player.Level });
        GameContext.MapModel.ConfirmLocation(refresheable.DefId, ObjectType.Refresheable);
    }
}
