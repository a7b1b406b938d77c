namespace Ostrel.Game.Scenes;

/// <summary>
/// Shapes the particles of one kind of emitter. It serves all of them at once: what is drawn for a single particle stays with
/// that particle, also in the pool.
/// </summary>
public abstract class ParticleEmitterModule<TEmitter> : ParticleEmitterModule
    where TEmitter : GParticleEmitter
{
    public sealed override void SpawnParticle(GParticleEmitter emitter, GParticle particle)
    {
        if (particle.Data is not ParticleEmitterData data)
            particle.Data = data = new ParticleEmitterData();
        Spawn((TEmitter)emitter, particle, data);
        Update((TEmitter)emitter, particle, data, 0);
    }

    public sealed override void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime) =>
        Update((TEmitter)emitter, particle, (ParticleEmitterData)particle.Data!, deltaTime);

    protected abstract void Spawn(TEmitter emitter, GParticle particle, ParticleEmitterData data);

    /// <param name="deltaTime">Milliseconds.</param>
    protected abstract void Update(TEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime);
}
