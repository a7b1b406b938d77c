namespace Ostrel.Game.Commands;

/// <summary>Takes the rewards of a fulfilled contract, and after the last one those of the whole chain.</summary>
public sealed class ConfirmContractCommand(ContractorModel contractor) : ClaimPlaceCommand(contractor)
{
    protected override void Act()
    {
        var rewards = contractor.GenerateRewards(contractor.Done);
        Tasks.AddTask(new ConfirmContractTask
        {
            DefId = contractor.DefId,
            QuestId = contractor.ContractId,
            PlayerLevel = Player.Level,
            Rewards = AsReported(rewards),
        });
        Pay(rewards, SourceType.Reward);
        GameContext.ContractorsModel.ConfirmContract(contractor.DefId);
        if (!contractor.Done)
            return;
        Pay(contractor.GenerateRewards(isFinal: true), SourceType.Reward);
        // It is booked when its window comes, and must outlast a game that ends before.
        if (contractor.IsChestReward)
            contractor.ChestRewardProvider.WhenFilled(GameContext.PendingRewards.HoldChest);
    }
}
