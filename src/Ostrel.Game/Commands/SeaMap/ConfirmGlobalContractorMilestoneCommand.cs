/*
 * Reports, pays and confirms a milestone of a global contractor. The rewards are handed in ready,
 * so the server is told the same list that is paid.
 */
namespace Ostrel.Game.Commands;

/// <param name="rewards">As <see cref="GlobalContractorModel.GenerateMilestoneRewards"/> has drawn them for that level.</param>
public sealed class ConfirmGlobalContractorMilestoneCommand(GlobalContractorModel contractor, int playerLevel, IReadOnlyList<GeneratedRewardData> rewards)
    : ClaimPlaceCommand(contractor)
{
    /// <summary>
    /// Takes the place of the general check, as milestone and objective each have a pending state
    /// of their own.
    /// </summary>
    public override bool IsAllowed => contractor.MilestoneConfirmationPending;

    protected override void Act()
    {
        Tasks.AddTask(new ConfirmGlobalContractorMilestoneTask
        {
            PlayerLevel = playerLevel,
            GlobalContractorDefId = contractor.DefId,
            MilestoneDefId = contractor.MilestoneDefId,
            Rewards = AsReported(rewards),
        });
        Pay(rewards, SourceType.GlobalContractor);
        GameContext.GlobalContractorsModel.ConfirmMilestone(contractor.UniqueId);
    }
}
