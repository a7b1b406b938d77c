namespace Ostrel.Game.App;

/// <summary>Sets the engine up for the ships, which are deeper than anything else on the stage.</summary>
public sealed class DevariHostInitStep() : SequenceStep("devari_host", typeof(EmbeddedLocalizationInitStep))
{
    private const double FarPlane = 8000;

    public override void Start()
    {
        GProjectionMatrix.Far = FarPlane;
        Success();
    }
}
