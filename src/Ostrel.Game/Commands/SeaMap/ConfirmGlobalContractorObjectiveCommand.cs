/*
 * Reports the objective's state and rewards to the server, books the rewards one by one and then
 * confirms the objective.
 */
namespace Ostrel.Game.Commands;

public sealed class ConfirmGlobalContractorObjectiveCommand(GlobalContractorModel contractor) : ClaimPlaceCommand(contractor)
{
    public override bool IsAllowed => contractor.ObjectiveConfirmationPending;

    protected override void Act()
    {
        // Filled before ConfirmObjective runs, so it carries the progress and the seed as they
        // stood at the claim.
        Tasks.AddTask(new ConfirmGlobalContractorObjectiveTask
        {
            DefId = contractor.DefId,
            ObjectiveId = contractor.ObjectiveInstId,
            Rewards = AsReported(contractor.Rewards),
            ObjectiveGoalProgress = contractor.ObjectiveGoalProgress,
            ObjectiveDefId = contractor.ObjectiveDefId,
            ObjectiveType = $"{contractor.ObjectiveType}",
            ObjectiveDone = contractor.ObjectiveDone ? "1" : "0",
            Seed = Utils.NumberText(contractor.Seed),
            ObjectiveProgress = contractor.ObjectiveProgress,
        });
        // Book gets each type, id and amount directly, without the ship source that the inherited
        // Pay would pass along.
        foreach (var reward in contractor.Rewards)
            Book(reward.ObjectType, reward.DefId, reward.Amount);
        GameContext.GlobalContractorsModel.ConfirmObjective(contractor.DefId);
    }
}
