/*
 * Measures particles, resting elements, a tween and a skeleton, by time, by allocated bytes or
 * both. The particles need no engine and are compared with a bare loop over structs that does the
 * same arithmetic. The other measurements each start a fresh headless engine with StartEngine and
 * must close it with EndEngine, because the engine and the textures are static and would be
 * carried into the next one.
 */
namespace Ostrel.Benchmarks;

/// <summary>Drawing, particles, elements, and what a frame leaves to the garbage collector.</summary>
internal static class EngineBenchmarks
{
    private const int Particles = 5000;
    private const int Elements = 1000;
    private const double Delta = 16;

    public static void Run()
    {
        TimeParticles();
        TimeElements();
        CountBytes();
    }

    private static void TimeParticles()
    {
        // Emits nothing by itself, so that the burst below sets the number of particles.
        var emitter = new GParticleEmitter { Emit = false };
        emitter.AddModule(new DriftModule());
        emitter.Burst(Particles);
        var system = new GParticleSystem();
        system.AddEmitter(emitter);
        var bare = new Drifter[Particles];
        Array.Fill(bare, new Drifter { Alpha = 1 });

        // The two are timed by turns, so that a slow spell of the machine touches both and not
        // just one side of the ratio.
        var (ours, limit) = Figure.FastestOfTwo(() => system.Update(Delta), () => Drift(bare, Delta));
        Figure.Report("particles: µs for an update of 5,000, limit twice the bare loop", ours / 1000, 2 * limit / 1000);
    }

    /// <summary>
    /// Has to keep the same arithmetic as DriftModule.UpdateParticle; if only one of them changes,
    /// the limit is taken from different work.
    /// </summary>
    private static void Drift(Drifter[] particles, double deltaTime)
    {
        // The ref changes the structs within the array itself, not copies of them.
        foreach (ref var p in particles.AsSpan())
        {
            var age = p.Age + deltaTime * 0.001;
            var left = 1 - age / DriftModule.Life;
            p.Age = age;
            p.X += DriftModule.SpeedX * deltaTime;
            p.Y += DriftModule.SpeedY * deltaTime * left;
            p.Rotation += DriftModule.Spin * deltaTime;
            p.ScaleX = p.ScaleY = 0.5 + 0.5 * Math.Sqrt(left);
            p.Green = 0.4 + 0.6 * left;
            p.Blue = left * left;
            p.Alpha = left;
            p.IsDead = left < 0;
        }
    }

    private static void TimeElements()
    {
        var engine = StartEngine();
        var root = engine.Root.AddGui();
        var skin = new GUITextureSkin("box", MakeTexture());
        for (var i = 0; i < Elements; i++)
        {
            // A grid of 40 columns with steps of 40: element 41 stands at 40, 40, and the last
            // one, 999, at 1560, 960. A size of 38 leaves a gap of 2, so that neighbours do not
            // overlap.
            root.AddChild(new GUIElement
            {
                AnchorX = i % 40 * 40,
                AnchorY = i / 40 * 40,
                PreferredWidth = 38,
                PreferredHeight = 38,
                Skin = skin,
            });
        }
        // Only Render is called, without Update, and nothing changes between calls. Nanoseconds
        // become milliseconds.
        Figure.Report("elements: ms for a frame of 1,000 at rest", Figure.Fastest(engine.Render, 10) / 1e6, 0.2);
        Figure.Report("elements: bytes in a frame at rest", Figure.Bytes(engine.Render), 0);
        EndEngine();
    }

    private static void CountBytes()
    {
        var engine = StartEngine();
        var element = new GUIElement { Skin = new GUITextureSkin("box", MakeTexture()) };
        engine.Root.AddGui().AddChild(element);
        GTween.Create(element).Prop<GUIElement>(static e => e.AnchorX, static (e, x) => e.AnchorX = x, 1000, 1000);
        Figure.Report("tween: bytes in a frame", Figure.Bytes(() => Frame(engine)), 0);

        // Finds the texture that MakeTexture registered as "box" a few lines above, so the element
        // has to be made first. The text describes one region, "arm", that covers all its 8 x 8
        // pixels.
        var spine = new GSpine("page\nsize: 8,8\n\narm\n  xy: 0, 0\n  size: 8, 8\n", GTextureManager.GetTexture("box")!);
        spine.AddSkeleton("one", """
            {
              "bones": [{ "name": "root" }, { "name": "arm", "parent": "root", "x": 10 }],
              "slots": [{ "name": "arm", "bone": "arm", "attachment": "arm" }],
              "skins": { "default": { "arm": { "arm": { "width": 8, "height": 8 } } } },
              "animations": { "wave": { "bones": { "arm": { "rotate": [{ "angle": 0 }, { "time": 1, "angle": 90 }] } } } }
            }
            """);
        spine.SetActiveSkeleton("one");
        spine.SetAnimation(0, "wave", true);
        Figure.Report("skeleton: bytes in a frame", Figure.Bytes(() =>
        {
            // The skeleton is drawn directly and not through engine.Render, so the frame is begun
            // by hand before anything is drawn into it.
            engine.Context.Graphics.Frame.Begin(0);
            spine.Update(Delta);
            spine.Render(engine.Context, 100, 100, 1, 1, 1);
        }), 0);
        EndEngine();
    }

    private static void Frame(Engine engine)
    {
        engine.Update(Delta);
        engine.Render();
    }

    /// <summary>
    /// Resets first, so that it does not matter what an earlier benchmark left in the static
    /// engine.
    /// </summary>
    private static Engine StartEngine()
    {
        Engine.Reset();
        Engine.Instance.Initialise(new HeadlessWindow(1920, 1080), new RecordingDevice());
        return Engine.Instance;
    }

    private static void EndEngine()
    {
        GTextureManager.DisposeAll();
        Engine.Reset();
    }

    /// <summary>
    /// Takes 4 bytes for each of the 8 x 8 pixels, 256 in all. Each measurement registers the same
    /// name again, after EndEngine has disposed the texture of the one before.
    /// </summary>
    private static GTexture MakeTexture() => GTextureManager.CreateTexture("box", new GNativeImage(8, 8, new byte[8 * 8 * 4]));

    /// <summary>
    /// Hangs a camera and a GUI under the root and returns the GUI's root element, to which callers
    /// add theirs. The viewport matches the window made in StartEngine.
    /// </summary>
    private static GUIElement AddGui(this GNode root)
    {
        var camera = GNode.CreateWithComponent<GCameraController>();
        camera.SetViewport(1920, 1080);
        root.AddChild(camera.Node);
        var gui = GNode.CreateWithComponent<GUI>();
        root.AddChild(gui.Node);
        return gui.Root;
    }

    /// <summary>
    /// A struct, so that the particles lie side by side in the array and the bare loop follows no
    /// references.
    /// </summary>
    private struct Drifter
    {
        public double X;
        public double Y;
        public double ScaleX;
        public double ScaleY;
        public double Rotation;
        public double Green;
        public double Blue;
        public double Alpha;
        public double Age;
        public bool IsDead;
    }

    /// <summary>What a usual effect does: move, turn, shrink and change its colour over its life.</summary>
    private sealed class DriftModule : GParticleEmitterModule
    {
        /// <summary>
        /// Long enough that none dies while being timed: 200 rounds of 10 calls age a Drifter by
        /// 2,000 * 16 * 0.001 = 32, so what is left of its life stays close to 1.
        /// </summary>
        public const double Life = 1e9;
        public const double SpeedX = 0.01;
        public const double SpeedY = 0.02;
        public const double Spin = 0.001;

        public DriftModule() => UpdateParticleModule = true;

        /// <summary>
        /// The counterpart of Drift, with AccumulatedTime in the place of Age. The factor 0.001
        /// turns milliseconds into seconds for the age alone; the speeds are per millisecond.
        /// </summary>
        public override void UpdateParticle(GParticleEmitter emitter, GParticle particle, double deltaTime)
        {
            var age = particle.AccumulatedTime + deltaTime * 0.001;
            var left = 1 - age / Life;
            particle.AccumulatedTime = age;
            particle.X += SpeedX * deltaTime;
            particle.Y += SpeedY * deltaTime * left;
            particle.Rotation += Spin * deltaTime;
            particle.ScaleX = particle.ScaleY = 0.5 + 0.5 * Math.Sqrt(left);
            particle.Green = 0.4 + 0.6 * left;
            particle.Blue = left * left;
            particle.Alpha = left;
            particle.Die = left < 0;
        }
    }
}
