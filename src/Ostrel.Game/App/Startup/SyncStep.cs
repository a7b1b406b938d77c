namespace Ostrel.Game.App;

/// <summary>A step that is one plain call.</summary>
public sealed class SyncStep(Action call) : SequenceStep("sync")
{
    public override void Start()
    {
        call();
        Success();
    }
}
