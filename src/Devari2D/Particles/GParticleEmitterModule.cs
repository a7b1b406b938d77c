namespace Devari2D;

/// <summary>Shapes the particles of the emitters it is added to. One module may serve many emitters.</summary>
public abstract class GParticleEmitterModule : IGPrototypable
{
    public bool Enabled { get; set; } = true;

    public bool SpawnParticleModule { get; protected set; }

    public bool UpdateParticleModule { get; protected set; }

    public bool UpdateEmitterModule { get; protected set; }

    public virtual void SpawnParticle(GParticleEmitter emitter, GParticle particle)
    {
    }

    /// <summary>The time is in milliseconds.</summary>
    public virtual void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime)
    {
    }

    public virtual void UpdateEmitter(GParticleEmitter emitter, double deltaTime)
    {
    }

    public virtual void AddedToEmitter(GParticleEmitter emitter)
    {
    }

    public virtual void RemovedFromEmitter(GParticleEmitter emitter)
    {
    }
}
