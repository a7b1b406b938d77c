/*
 * Passes update, drawing and disposal on to its emitters in the order they were added; while
 * disabled, it neither updates nor draws them.
 */
namespace Devari2D;

/// <summary>Emitters that are updated and drawn together.</summary>
public sealed class GParticleSystem
{
    private readonly List<GParticleEmitter> _emitters = [];

    public bool Enabled { get; set; } = true;

    public IReadOnlyList<GParticleEmitter> Emitters => _emitters;

    public void AddEmitter(GParticleEmitter emitter) => _emitters.Add(emitter);

    public void RemoveEmitter(GParticleEmitter emitter) => _emitters.Remove(emitter);

    /// <summary>The time is in milliseconds.</summary>
    public void Update(double deltaTime)
    {
        if (!Enabled)
            return;
        // By index, since a module may add an emitter during the update; the new one then has its
        // turn in this pass too.
        for (var i = 0; i < _emitters.Count; i++)
            _emitters[i].Update(deltaTime);
    }

    public void Render(GContext context, double alpha = 1)
    {
        if (!Enabled)
            return;
        foreach (var emitter in _emitters)
            emitter.Render(context, alpha);
    }

    public void Dispose()
    {
        // Particles go back to their pools before the emitters are forgotten.
        foreach (var emitter in _emitters)
            emitter.DisposeParticles();
        _emitters.Clear();
    }
}
