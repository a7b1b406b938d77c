namespace Ostrel.Game.Commands;

/// <summary>Tells the server that a lost treasure has drifted into the harbour.</summary>
public sealed class LostTreasureActivateCommand(LostTreasureModel treasure) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new LostTreasureTask(LostTreasureTask.Activate) { DefId = treasure.DefId });
}
