namespace Ostrel.Game.Commands;

/// <summary>Gives the server something to answer.</summary>
public sealed class HeartbeatCommand(bool sendAtOnce = false) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new HeartbeatTask(), sendAtOnce);
}
