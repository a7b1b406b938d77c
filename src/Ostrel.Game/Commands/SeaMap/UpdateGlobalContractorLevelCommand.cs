namespace Ostrel.Game.Commands;

/// <summary>From now on the contractor's objectives are drawn for the player's present level.</summary>
public sealed class UpdateGlobalContractorLevelCommand(GlobalContractorModel contractor) : BaseCommand
{
    protected override void Run()
    {
        GameContext.GlobalContractorsModel.UpdateContractorLevel(contractor.DefId, Player.Level);
        Tasks.AddTask(new UpdateGlobalContractorLevelTask { DefId = contractor.DefId, PlayerLevel = Player.Level });
    }
}
