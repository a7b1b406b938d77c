/*
 * Queues the confirmation, pays through AddRewardsCommand, where ships and captains count by
 * amount, unlike in the inherited Pay, then confirms the place.
 */
namespace Ostrel.Game.Commands;

public sealed class ConfirmEndlessContractCommand(EndlessContractorModel contractor, int objectiveId) : ClaimPlaceCommand(contractor)
{
    protected override void Act()
    {
        Tasks.AddTask(new ConfirmEndlessContractTask(contractor.DefId, objectiveId));
        new AddRewardsCommand(contractor.GetRewards()).Execute();
        GameContext.MapModel.ConfirmLocation(contractor.UniqueId, ObjectType.EndlessContractor);
    }
}
