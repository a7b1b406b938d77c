namespace Ostrel.Game.Commands;

/// <summary>Tells the server the seed of the subscription's captain.</summary>
public sealed class SaveSubCaptainRotationCommand : BaseCommand
{
    protected override void Run()
    {
        var subscription = GameContext.Subscription;
        Tasks.AddTask(new SaveSubCaptainRotationTask { SubDefId = subscription.GetDefId(Now), PlayerLevel = Player.Level, Seed = subscription.CptSeed });
    }
}
