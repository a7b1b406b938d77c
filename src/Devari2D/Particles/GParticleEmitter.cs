/*
 * Runs the life of particles from pool to pool. Update moves the clock on, lets out what rate and
 * bursts owe, runs the emitter modules, then the particle modules, and last sweeps the dead back
 * into the pool. Modules act in the order they were added and end a particle by setting Die, which
 * takes effect at the sweep. Update takes milliseconds, while the clock, the duration and the
 * burst times are in seconds.
 */
using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>Lets particles out, at a rate and in bursts, and keeps them until they die.</summary>
public class GParticleEmitter(GParticlePool? pool = null) : IGPrototypable
{
    private readonly GParticlePool _pool = pool ?? GParticlePool.Default;
    private readonly List<GParticle> _particles = new(16);
    private readonly List<GParticleEmitterModule> _modules = [];
    private readonly List<GParticleEmitterModule> _updaters = [];
    /// <summary>
    /// Below zero means not chosen yet: the next Update then takes Duration plus a random share of
    /// DurationVariance.
    /// </summary>
    private double _emittingTime = -1;
    private double _clock;
    /// <summary>
    /// Particles owed, the fraction included: 30 per second at 16 ms adds 0.48 an update, so the
    /// third lets one out and keeps 0.44.
    /// </summary>
    private double _account;
    /// <summary>
    /// While set, DisposeParticles only marks, because a sweep would shrink the list under the loop
    /// that walks it.
    /// </summary>
    private bool _updating;
    private bool _anyDead;

    public double X { get; set; }

    public double Y { get; set; }

    /// <summary>The texture each new particle starts with.</summary>
    public GTexture? Texture { get; set; }

    /// <summary>False stops new particles only.</summary>
    [GPrototypeProperty]
    public bool Emit { get; set; } = true;

    /// <summary>Seconds.</summary>
    [GPrototypeProperty]
    public double Duration { get; set; }

    /// <summary>Seconds. Kept for whoever starts the emitter; it does not wait by itself.</summary>
    [GPrototypeProperty]
    public double Delay { get; set; }

    public double DurationVariance { get; set; }

    public bool Loop { get; set; }

    /// <summary>Particles stay where they were let out when the emitter moves on.</summary>
    public bool UseWorldSpace { get; set; } = true;

    /// <summary>Particles per second over the emitting time.</summary>
    public GCurve? Rate { get; set; }

    /// <summary>Time in seconds and count by turns; a burst at 0 begins each cycle.</summary>
    public IReadOnlyList<double>? BurstDistribution { get; set; }

    public IReadOnlyList<GParticle> Particles => _particles;

    public bool HasLiveParticles => _particles.Count > 0;

    public void AddModule(GParticleEmitterModule module)
    {
        _modules.Add(module);
        module.AddedToEmitter(this);
    }

    public void RemoveModule(GParticleEmitterModule module)
    {
        if (_modules.Remove(module))
            module.RemovedFromEmitter(this);
    }

    /// <summary>Its time begins anew, with the duration that it has at its next update.</summary>
    public void Restart() => (_emittingTime, _clock, _account) = (-1, 0, 0);

    public void Burst(int count)
    {
        for (var i = 0; i < count; i++)
            Spawn();
    }

    /// <summary>All live particles vanish now.</summary>
    public void DisposeParticles()
    {
        foreach (var particle in _particles)
            particle.Die = true;
        // Set here because the running pass may already be beyond some of these particles and
        // would not see them die.
        _anyDead = true;
        if (!_updating)
            Sweep();
    }

    internal void Update(double deltaTime)
    {
        if (_emittingTime < 0)
            _emittingTime = Duration + Random.Shared.NextDouble() * DurationVariance;
        var before = _clock;
        // The clock runs on while Emit is false, so emitting resumes at the present time of the
        // cycle, not where it stopped.
        _clock += deltaTime / 1000;
        var wrapped = false;
        if (Loop && _emittingTime > 0 && _clock > _emittingTime)
        {
            // The overshoot is carried into the new cycle: 2.1 seconds of a 2 second cycle become
            // 0.1.
            _clock %= _emittingTime;
            wrapped = true;
        }
        _updating = true;
        try
        {
            if (Emit)
                Release(before, wrapped, deltaTime);
            foreach (var module in _modules)
            {
                if (module.Enabled && module.UpdateEmitterModule)
                    module.UpdateEmitter(this, deltaTime);
            }
            UpdateParticles(deltaTime);
        }
        finally
        {
            _updating = false;
            if (_anyDead)
                Sweep();
        }
    }

    internal void Render(GContext context, double alpha)
    {
        // Outside world space, particles hold offsets from the emitter, so its present place is
        // added at each draw. Spawn makes the same choice, and the two must agree.
        var (x, y) = UseWorldSpace ? (0d, 0d) : (X, Y);
        foreach (var p in _particles)
            context.Draw(p.Texture, x + p.X, y + p.Y, p.ScaleX, p.ScaleY, p.Rotation, p.Red, p.Green, p.Blue, p.Alpha * alpha);
    }

    private void Release(double before, bool wrapped, double deltaTime)
    {
        // A looping clock has been wrapped before this, so the end is met when the emitter does
        // not loop or has no emitting time. Live particles go on, and Restart leaves Emit as it
        // is.
        if (_clock > _emittingTime)
        {
            Emit = false;
            return;
        }
        if (Rate is { } rate)
        {
            // A varying rate is read at the share of the emitting time that has passed, from 0 to
            // 1.
            var perSecond = rate.IsConstant() ? rate.Start : rate.Calculate(_emittingTime > 0 ? _clock / _emittingTime : 0);
            _account += perSecond * deltaTime / 1000;
        }
        if (BurstDistribution is { } bursts)
        {
            for (var i = 0; i + 1 < bursts.Count; i += 2)
            {
                var time = bursts[i];
                // The start of the step counts and its end does not, so a burst on the border of
                // two steps fires once. After a wrap the step has two pieces: from 1.9 to 0.1 in a
                // 2 second cycle, bursts at 1.95 and 0.05 fire, one at 1 does not.
                var passed = wrapped ? time >= before || time < _clock : time >= before && time < _clock;
                if (passed)
                    _account += bursts[i + 1];
            }
        }
        while (_account >= 1)
        {
            _account--;
            Spawn();
        }
    }

    private void Spawn()
    {
        var particle = _pool.Take();
        particle.Begin(UseWorldSpace ? X : 0, UseWorldSpace ? Y : 0, Texture);
        _particles.Add(particle);
        foreach (var module in _modules)
        {
            if (module.Enabled && module.SpawnParticleModule)
                module.SpawnParticle(this, particle);
        }
    }

    // By index: a module may let out more particles, which have their update in this pass too.
    private void UpdateParticles(double deltaTime)
    {
        // Chosen once for the whole pass, so a module switched on or off meanwhile changes nothing
        // until the next update.
        _updaters.Clear();
        foreach (var module in _modules)
        {
            if (module.Enabled && module.UpdateParticleModule)
                _updaters.Add(module);
        }
        var updaters = CollectionsMarshal.AsSpan(_updaters);
        var particles = _particles;
        var anyDead = false;
        for (var i = 0; i < particles.Count; i++)
        {
            var particle = particles[i];
            foreach (var module in updaters)
                module.UpdateParticle(this, particle, deltaTime);
            anyDead |= particle.Die;
        }
        // Joined to the field, not assigned, so that a mark set by DisposeParticles during the
        // pass is kept.
        _anyDead |= anyDead;
    }

    private void Sweep()
    {
        _anyDead = false;
        // Closes the gaps in place and keeps the drawing order: of A, dead B and C, C moves to
        // place 1 and the tail is cut.
        var kept = 0;
        for (var i = 0; i < _particles.Count; i++)
        {
            var particle = _particles[i];
            if (particle.Die)
                _pool.Return(particle);
            else
                _particles[kept++] = particle;
        }
        _particles.RemoveRange(kept, _particles.Count - kept);
    }
}
