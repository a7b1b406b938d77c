/*
 * Queues the confirmation, books the contract's single reward, confirms the contract and only then
 * sets the trigger, with a minimum delay of 0.
 */
namespace Ostrel.Game.Commands;

public sealed class ConfirmSocialContractCommand(SocialContractorModel contractor) : ClaimPlaceCommand(contractor)
{
    protected override void Act()
    {
        Tasks.AddTask(new ConfirmSocialContractTask { ObjectIds = $"{contractor.ObjectId}" });
        Book(contractor.RewardType, contractor.RewardId, contractor.RewardAmount);
        GameContext.SocialContracts.ConfirmContract(contractor.UniqueId);
        GameContext.SocialContracts.SetTrigger(minDelay: 0);
    }
}
