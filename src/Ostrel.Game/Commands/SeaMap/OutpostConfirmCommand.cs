/*
 * Queues the confirmation, confirms the outpost in the local model, then books its experience
 * under material id 0.
 */
namespace Ostrel.Game.Commands;

/// <summary>Opens the waters behind a manned outpost.</summary>
public sealed class OutpostConfirmCommand(OutpostModel outpost) : ClaimPlaceCommand(outpost)
{
    protected override void Act()
    {
        Tasks.AddTask(new OutpostConfirmTask { DefId = outpost.DefId });
        GameContext.OutpostsModel.ConfirmOutpost(outpost.DefId);
        Book(ObjectType.Xp, 0, outpost.GetXp());
    }
}
