namespace Ostrel.Game.Definitions;

/// <summary>A particle effect on a model or a picture, with what this use of it changes.</summary>
public record ParticleData(int DefId, string? Data = null)
{
    internal static ParticleData Read(JsonView data) => new(data.Int("particle_id"), data.Text("data"));
}
