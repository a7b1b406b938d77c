/*
 * Hands out the particle returned last, or a new one; old values stay in it until Begin resets
 * them.
 */
namespace Devari2D;

/// <summary>Particles that wait to be used again.</summary>
public sealed class GParticlePool
{
    private readonly Stack<GParticle> _waiting = [];

    public static GParticlePool Default { get; } = new();

    public GParticle Take() => _waiting.TryPop(out var particle) ? particle : new GParticle();

    public void Return(GParticle particle) => _waiting.Push(particle);
}
