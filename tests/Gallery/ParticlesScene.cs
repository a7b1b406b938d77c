/*
 * Runs three looping rockets and a chimney in one particle system, all with the same white dot as
 * texture. Each emitter has a module that sets up a particle in SpawnParticle and moves, fades and
 * ends it in UpdateParticle, by its age as a share of Life. Build runs the system ahead by 2600 ms
 * in steps of 20, rockets included, before it hands Update to the engine.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>A firework in bursts, and smoke at a steady rate that drifts with the wind.</summary>
internal sealed class ParticlesScene : EngineScene
{
    private readonly GParticleSystem _system = new();

    protected override int Background => 0x101C38;

    protected override void Build()
    {
        var spark = MakeDot();
        (double X, double Y, int Color)[] bursts = [(330, 240, 0xFFD870), (640, 170, 0xFF7A5C), (950, 260, 0x7FD6FF)];
        foreach (var (x, y, color) in bursts)
        {
            var rocket = new GParticleEmitter
            {
                X = x,
                Y = y,
                Texture = spark,
                Duration = 2.5,
                Loop = true,
                BurstDistribution = [0, 220],
            };
            rocket.AddModule(new SparkModule(color));
            _system.AddEmitter(rocket);
        }
        var chimney = new GParticleEmitter { X = 640, Y = 660, Texture = spark, Duration = 1, Loop = true, Rate = new GCurve(25) };
        chimney.AddModule(new SmokeModule());
        _system.AddEmitter(chimney);
        // The chimney has smoked for a while.
        for (var time = 0; time < 2600; time += 20)
            _system.Update(20);
        Engine.OnUpdate.Add(_system.Update);
    }

    protected override void Render() => _system.Render(Context);

    private static GTexture MakeDot()
    {
        const int Size = 32;
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            // Distance from the centre in radii, measured at pixel centres: next to the middle it
            // is 0.04 and alpha 238, in a corner 1.37. Max cuts that to zero opacity, since a
            // negative base with the power 1.5 would give NaN.
            var distance = Math.Sqrt(Math.Pow(i % Size + 0.5 - Size / 2, 2) + Math.Pow(i / Size + 0.5 - Size / 2, 2)) / (Size / 2);
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(255 * Math.Pow(Math.Max(0, 1 - distance), 1.5));
        }
        return GTextureManager.CreateTexture("dot", new GNativeImage(Size, Size, pixels));
    }

    private sealed class SparkModule : GParticleEmitterModule
    {
        private const double Life = 1.8;
        private const double Gravity = 60;
        private readonly int _color;

        public SparkModule(int color)
        {
            _color = color;
            SpawnParticleModule = UpdateParticleModule = true;
        }

        public override void SpawnParticle(GParticleEmitter emitter, GParticle particle)
        {
            var (sin, cos) = Math.SinCos(Random.Shared.NextDouble() * Math.Tau);
            // Speeds lie between 60 and 190 units a second. The root favours the fast ones, so the
            // sparks gather towards the rim: a draw of 0.25 already gives 125.
            var speed = 60 + 130 * Math.Sqrt(Random.Shared.NextDouble());
            particle.Data = new GPoint(cos * speed, sin * speed);
            (particle.Red, particle.Green, particle.Blue) =
                ((_color >> 16) / 255d, (_color >> 8 & 255) / 255d, (_color & 255) / 255d);
        }

        public override void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime)
        {
            var seconds = deltaTime / 1000;
            particle.AccumulatedTime += seconds;
            var age = particle.AccumulatedTime / Life;
            // The velocity SpawnParticle stored stays unchanged; the slowing comes from the factor
            // 1 - age on each step.
            var speed = (GPoint)particle.Data!;
            particle.X += speed.X * seconds * (1 - age);
            // The spark's own speed fades as the fall grows: at half its life, 0.9 s, half of the
            // speed is left and the fall is 30 units a second. Alpha is then 0.75 and the scale
            // 0.8.
            particle.Y += (speed.Y * (1 - age) + Gravity * age) * seconds;
            particle.Alpha = 1 - age * age;
            particle.ScaleX = particle.ScaleY = 1.1 - 0.6 * age;
            particle.Die = age >= 1;
        }
    }

    private sealed class SmokeModule : GParticleEmitterModule
    {
        private const double Life = 4;

        public SmokeModule() => SpawnParticleModule = UpdateParticleModule = true;

        public override void SpawnParticle(GParticleEmitter emitter, GParticle particle) =>
            particle.X += Random.Shared.NextDouble() * 20 - 10;

        public override void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime)
        {
            particle.AccumulatedTime += deltaTime / 1000;
            var age = particle.AccumulatedTime / Life;
            // Steps are in milliseconds here, so smoke climbs 90 units a second, 360 in its life
            // of 4 s. The sideways drift grows with age up to 60 a second, about 120 units in all,
            // which bends the column.
            particle.Y -= 0.09 * deltaTime;
            particle.X += 0.06 * age * deltaTime;
            particle.ScaleX = particle.ScaleY = 1 + 3 * age;
            particle.Alpha = 0.2 * (1 - age);
            particle.Die = age >= 1;
        }
    }
}
