/*
 * Steps a particle system by hand, in milliseconds, and counts what its emitters let out. Add
 * gives every emitter the same Life module, which records spawned particles, so its count is the
 * sum over all emitters of a test.
 */
namespace Devari2D.Tests;

public sealed class GParticleEmitterTests
{
    private readonly GParticleSystem _system = new();
    private readonly Life _life = new();

    [Fact]
    public void RateIsKeptOverUnevenFrames()
    {
        Add(new GParticleEmitter { Duration = 100, Rate = new GCurve(1) });

        for (var i = 0; i < 100; i++)
            _system.Update(i % 2 == 0 ? 30 : 180);

        // The frames add up to 10.5 seconds at one particle a second, and the unfinished half is
        // not let out.
        Assert.Equal(10, _life.Spawned);
    }

    [Fact]
    public void BurstAtTheStartFiresOnceACycle()
    {
        Add(new GParticleEmitter { Duration = 1, Loop = true, BurstDistribution = [0, 3] });

        for (var i = 0; i < 25; i++)
            _system.Update(100);

        // In 2.5 seconds cycles begin at 0, 1 and 2, with three particles each.
        Assert.Equal(9, _life.Spawned);
    }

    [Fact]
    public void EmittingEndsAfterItsTimeAndAnEmptyLoopEndsToo()
    {
        var once = Add(new GParticleEmitter { Duration = 1, Rate = new GCurve(10) });
        var empty = Add(new GParticleEmitter { Loop = true, Rate = new GCurve(10) });

        for (var i = 0; i < 30; i++)
            _system.Update(100);

        Assert.Equal((false, false), (once.Emit, empty.Emit));
        // All ten come from the first emitter; the loop without a duration adds none.
        Assert.Equal(10, _life.Spawned);
    }

    [Fact]
    public void DeadParticleIsUsedAgainWithItsData()
    {
        var emitter = Add(new GParticleEmitter(new GParticlePool()) { Emit = false });
        emitter.Burst(1);
        var first = _life.Last!;
        first.Data = "kept";

        // The mark alone frees nothing. The update takes the particle back into the pool, and the
        // next burst resets Die and Alpha but keeps Data.
        first.Die = true;
        _system.Update(10);
        emitter.Burst(1);

        Assert.Same(first, _life.Last);
        Assert.Equal(("kept", false, 1d), (first.Data, first.Die, first.Alpha));
    }

    [Fact]
    public void ModuleMayLetOutMoreWhileItUpdates()
    {
        var emitter = Add(new GParticleEmitter { Emit = false });
        emitter.Burst(1);
        _life.BurstOnUpdate = 3;

        _system.Update(10);

        Assert.Equal(4, _life.Spawned);
    }

    private GParticleEmitter Add(GParticleEmitter emitter)
    {
        emitter.AddModule(_life);
        _system.AddEmitter(emitter);
        return emitter;
    }

    private sealed class Life : GParticleEmitterModule
    {
        public Life() => (SpawnParticleModule, UpdateParticleModule) = (true, true);

        public int Spawned { get; private set; }

        public int BurstOnUpdate { get; set; }

        public GParticle? Last { get; private set; }

        public override void SpawnParticle(GParticleEmitter emitter, GParticle particle) => (Spawned, Last) = (Spawned + 1, particle);

        public override void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime)
        {
            var burst = BurstOnUpdate;
            // Cleared before the burst, so that new particles updated in the same pass do not
            // burst again.
            BurstOnUpdate = 0;
            emitter.Burst(burst);
        }
    }
}
