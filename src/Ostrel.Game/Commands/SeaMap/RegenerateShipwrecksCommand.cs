namespace Ostrel.Game.Commands;

/// <summary>Asks the server for new wrecks, which come with its answer.</summary>
public sealed class RegenerateShipwrecksCommand : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new RegenerateShipwrecksTask());
}
