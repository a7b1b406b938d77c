namespace Ostrel.Game.Commands;

/// <summary>Asks the server for new contracts of the neighbours, which come with its answer.</summary>
public sealed class RegenerateSocialContractsCommand : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new RegenerateSocialContractsTask());
}
