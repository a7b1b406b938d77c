namespace Ostrel.Game.Commands;

/// <summary>Fills the contractors' final chests with what the server has pushed.</summary>
public sealed class ContractorUpdateCommand(JsonView? data) : BaseCommand
{
    protected override void Run()
    {
        foreach (var item in data?.Array("item") ?? [])
            GameContext.ContractorsModel.UpdateContractor(item);
    }
}
