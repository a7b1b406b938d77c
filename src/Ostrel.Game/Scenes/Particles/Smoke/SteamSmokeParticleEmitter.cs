namespace Ostrel.Game.Scenes;

/// <summary>Smoke from the funnel of a steamer under way. Its data name that point of the model: "x,y,z".</summary>
public sealed class SteamSmokeParticleEmitter(ParticleDefinition definition) : ParticleEmitter(definition)
{
    private static readonly GVector3D UsualFunnel = new(0, 29, 52);

    public IShipView View { get; private set; } = null!;

    public GVector3D Offset3D { get; private set; }

    public GMatrix3D? CameraMatrix { get; set; }

    protected override void SetUp(object owner)
    {
        View = (IShipView)owner;
        Offset3D = ParticleData!.Data?.Split(',') is [var x, var y, var z, ..]
            ? new GVector3D(NumberText.ParseNumber(x), NumberText.ParseNumber(y), NumberText.ParseNumber(z))
            : UsualFunnel;
        Loop = true;
        Duration = 4;
        Rate = new SteamShipSmokeCurve(View);
    }
}
