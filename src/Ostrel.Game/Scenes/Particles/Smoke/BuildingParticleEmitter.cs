namespace Ostrel.Game.Scenes;

/// <summary>What rises from a roof, and moves with its building. Its data name the place on the picture: "x,y".</summary>
public abstract class BuildingParticleEmitter(ParticleDefinition definition) : ParticleEmitter(definition)
{
    private BuildingModel _model = null!;
    private (int X, int Y) _position;

    /// <summary>The wind at this roof, in hundredths of a pixel in a sixtieth of a second.</summary>
    public double Dispersion { get; protected set; }

    public void FollowBuilding() => (X, Y) = (_model.Left + _position.X, _model.Top + _position.Y);

    protected override void SetUp(object owner)
    {
        _model = (BuildingModel)owner;
        _position = ParticleData!.Data?.Split(',') is [var x, var y, ..] ? (NumberText.ParseInt(x), NumberText.ParseInt(y)) : default;
        UseWorldSpace = false;
        Loop = true;
    }
}
