/*
 * Checks the particles by number, place and time. Most tests give effects to an owner, a ship, a
 * building or a splash, in a manager of their own, and let Run move the game and that manager by
 * the same step before they look at the emitters. The fireworks over the city and the snow belong
 * to the game itself, so they are judged by the quads and commands of the drawn frame. The trail
 * has a particle system of its own, which the engine updates.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The particles with the real definitions and pictures.</summary>
public sealed class EffectsStories : Story
{
    private const int SailingWake = 1, SteamerWake = 2, SteamerSmoke = 3, BarrelRing = 5, BoatWake = 6, IdlePuffs = 8, ChimneySmoke = 9, HuntWake = 10, Rocket = 12, Stars = 13;

    /// <summary>
    /// The test framework makes a new object for each case, so each begins without emitters.
    /// </summary>
    private readonly ParticleSystemsManager _effects = new(new GMatrix3D());

    private int ParticleCount => _effects.Emitters.Sum(static emitter => emitter.Particles.Count);

    /// <summary>
    /// DistanceTraveled works as the speed: a sailing wake leaves nothing at 0 and two particles at
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(SailingWake, 0, 0)]
    [InlineData(SailingWake, 1, 2)]
    [InlineData(SteamerWake, 1, 3)]
    [InlineData(SteamerWake, 2.4, 7)]
    [InlineData(BoatWake, 0.12, 0)]
    [InlineData(BoatWake, 0.5, 4)]
    [InlineData(BoatWake, 5, 10)]
    [InlineData(HuntWake, 0.91, 3)]
    [InlineData(SteamerSmoke, 3.1, 30)]
    public void AShipLeavesAsMuchBehindInASecondAsItsSpeedSays(int effect, double speed, int particles)
    {
        using var player = Play(City.AtLevel(1));
        _effects.AddParticles([new ParticleData(effect)], new Ship { DistanceTraveled = speed });

        // This makes 102 frames of 10 milliseconds, a little over a second, so that a particle due
        // right at its end is counted.
        Run(player, seconds: 1.02);

        Assert.Equal(particles, ParticleCount);
        Assert.All(_effects.Emitters[0].Particles, static particle => Assert.NotNull(particle.Texture));
    }

    [Fact]
    public void AWakeFitsItsShipFadesWithItAndServesTheNextOneWhenItIsGone()
    {
        using var player = Play(City.AtLevel(1));
        var (first, second, third) = (new Ship(), new Ship(), new Ship { MaxBounds = new GVector3D(90, 230, 0), Alpha = 0.5 });
        ParticleData[] wake = [new(SailingWake)];
        _effects.AddParticles(wake, first);
        Run(player, seconds: 1);

        _effects.RemoveParticles(first);
        _effects.AddParticles(wake, second);
        // The first wake has lost its owner but is still fading, so its emitter is not free and
        // the second ship needs another.
        Assert.Equal((false, true, 2), (_effects.HasParticles(first), _effects.HasParticles(second), _effects.Emitters.Count));
        Assert.False(_effects.HasParticles(second, ParticleDefinition.SteamShipSmoke));
        Run(player, seconds: 2.1);

        // After 2.1 seconds the first wake is gone. The third ship takes over its emitter, so the
        // count stays at two.
        _effects.AddParticles(wake, third);
        Run(player, seconds: 1.1);
        Assert.Equal(2, _effects.Emitters.Count);
        var wave = _effects.Emitters[0].Particles[0];
        // The wave lies 0.8 of the third ship's length ahead of its centre: 100 + 184 = 284. The
        // measures of the ship before, 115 long, would give 192.
        Assert.Equal((100 + 0.8 * 230, 50), (wave.X, wave.Y));
        Assert.Equal(0.5, wave.Alpha, tolerance: 0.02);
        // The size follows a sine from 1.6 towards 2.0; at 0.3 of the way it is about 1.78.
        Assert.Equal(1.6 + 0.4 * Math.Sin(0.3 * Math.PI / 2), wave.ScaleX, tolerance: 0.02);
        Assert.Equal(wave.Texture!.Width / 2, wave.Texture.PivotX);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void SmokeRisesAsHighAtAnyRateOfFrames(double rate)
    {
        using var player = Play(City.AtLevel(1));
        _effects.AddParticles([new ParticleData(SteamerSmoke, "0,0,0")], new Ship());

        Run(player, seconds: 2.1, rate);

        // The push of the funnel is 39 pixels in two seconds, the drift up to 24.
        Assert.InRange(-_effects.Emitters[0].Particles[0].Y, 36, 66);
    }

    [Fact]
    public void SmokeAndPuffsMoveWithTheirBuilding()
    {
        using var player = Play(City.AtLevel(4));
        var building = GameContext.BuildablesModel.Buildings[0];
        _effects.AddParticles([new ParticleData(ChimneySmoke, "30,-4"), new ParticleData(IdlePuffs)], building);
        Run(player, seconds: 2.05);
        Assert.Equal([20, 3], _effects.Emitters.Select(static emitter => emitter.Particles.Count));

        // Moves the building on the screen while its tile stays the same, so the emitters have to
        // follow the pixels.
        building.SetPosition(building.TileX, building.TileY, building.IsoX + 64, building.IsoY + 32);
        // Takes away only the puffs, and their particles at once; the smoke keeps its 20.
        _effects.RemoveParticles(building, disposeParticles: true, ParticleDefinition.BuildingIdle);
        Run(player, seconds: 0.02);

        Assert.Equal((building.Left + 30, building.Top - 4), (_effects.Emitters[0].X, _effects.Emitters[0].Y));
        Assert.Equal([20, 0], _effects.Emitters.Select(static emitter => emitter.Particles.Count));
    }

    [Fact]
    public void FiveHundredSplashesLeaveNothingBehindAndTheLastIsSeenLikeTheFirst()
    {
        using var player = Play(City.AtLevel(1));
        for (var tap = 0; tap < 500; tap++)
        {
            var splash = new WaterClickView(tap, 0);
            _effects.AddParticles(splash.Particles, splash);
            // One frame of 100 milliseconds for each tap, so a few splashes overlap at any time.
            Run(player, seconds: 0.1, rate: 10);
            Assert.Equal(3, _effects.Emitters.Single(emitter => emitter.Owner == splash).Particles.Count);
        }
        Run(player, seconds: 1);

        // Emitters are used again once their splash has died, so 500 taps need no more than seven.
        Assert.InRange(_effects.Emitters.Count, 5, 7);
        Assert.All(_effects.Emitters, static emitter => Assert.Equal((null, false), (emitter.Owner, emitter.HasLiveParticles)));
    }

    [Fact]
    public void EffectsAtWorkAllocateNothing()
    {
        using var player = Play(City.AtLevel(4));
        _effects.AddParticles([new(SailingWake), new(SteamerWake), new(SteamerSmoke), new(BoatWake)], new Ship());
        _effects.AddParticles([new(ChimneySmoke), new(IdlePuffs)], GameContext.BuildablesModel.Buildings[0]);
        _effects.AddParticles([new(BarrelRing)], new WaterClickView(0, 0));
        var context = Engine.Instance.Context;
        // One long frame fills the pool and the lists for good.
        _effects.UpdateAndRender(20_000, context);
        Run(player, seconds: 8);

        // Counts only what this thread allocates, which is where the effects are updated.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 600; frame++)
        {
            // The frame is begun by hand because player.Frame would run the whole game and add its
            // allocations to the count.
            context.Graphics.Frame.Begin(0);
            _effects.UpdateAndRender(16, context);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData(Stars, 6)]
    [InlineData(Rocket, 5)]
    public void AFireworkWaitsForItsPicturesChangesItsColourWithEachBurstAndEnds(int effect, int bursts)
    {
        using var player = Play(City.AtLevel(1).WithFeature("particle_screen", false));
        var owner = new WaterClickView(0, 0);
        _effects.AddParticles([new FireworkParticleData(effect, 100, 200, 100, 200, KillY: 600) { Count = 5 }], owner);
        var show = (FireworkShowEmitter)_effects.Emitters[0];
        // Starts with null, the state before the pictures have come, so the number of bursts is
        // the count less one.
        var colours = new List<GTexture?> { null };

        // The limit is 1000 frames of 20 milliseconds. A show that has not ended after 20 seconds
        // fails below, as its owner still has particles.
        for (var frame = 0; frame < 1000 && _effects.HasParticles(owner); frame++)
        {
            Run(player, seconds: 0.02, rate: 50);
            // Only a change from the last colour is counted, so two bursts in a row of one colour
            // would leave the total short.
            if (show.BurstTexture != colours[^1])
                colours.Add(show.BurstTexture);
        }

        Assert.Equal((bursts, false, 0), (colours.Count - 1, _effects.HasParticles(owner), ParticleCount));
    }

    [Theory]
    [InlineData(1, 2.5, 4)]
    [InlineData(3, 4.5, 7.2)]
    [InlineData(30, 8, 12.8)]
    public void MoreCallsForFireworksMakeOneShowLonger(int calls, double earliestEnd, double latestEnd)
    {
        using var player = Play(City.AtLevel(1));
        var quiet = player.Graphics.Frame.QuadCount;
        // The second show must behave like the first.
        for (var show = 0; show < 2; show++)
        {
            var (start, lastStar, quads) = (player.Now, player.Now, quiet);
            for (var call = 0; call < calls; call++)
                GameContext.EffectsScreen!.SpawnFireworks();
            // Twenty seconds in frames of 20 milliseconds, longer than the longest show may last,
            // so that the second one begins after the first is over.
            for (var frame = 0; frame < 20 * 50; frame++)
            {
                player.Frame(20);
                // More than 50 new quads within one frame are taken for a burst; lastStar keeps
                // the time of the latest.
                if (player.Graphics.Frame.QuadCount > quads + 50)
                    lastStar = player.Now;
                quads = player.Graphics.Frame.QuadCount;
                // Pictures are taken at frames 5, 15 and so on to 95, and only in the first show
                // of a single call.
                if (frame % 10 == 5 && frame < 100 && calls == 1 && show == 0)
                    player.Picture($"fireworks-{frame:00}");
            }
            Assert.InRange((lastStar - start).TotalSeconds, earliestEnd, latestEnd + 0.4);
        }
    }

    [Fact]
    public void TheFireworksOfTheCityStayThere()
    {
        using var player = Play(City.AtLevel(6));
        player.GoToMap();
        player.Wait(seconds: 3);
        // The quads of the quiet sea are the measure; fireworks that came along would add more
        // than 50.
        var sea = player.Graphics.Frame.QuadCount;
        player.Press("btnHome");

        GameContext.EffectsScreen!.SpawnFireworks();
        player.Wait(seconds: 1);
        player.GoToMap();
        for (var half = 0; half < 8; half++)
        {
            player.Wait(seconds: 0.5);
            player.Picture($"fireworks-at-sea-{half}");
            Assert.InRange(player.Graphics.Frame.QuadCount, 0, sea + 50);
        }
    }

    [Theory]
    [InlineData(1024, 768, 35)]
    [InlineData(1920, 1080, 92)]
    public void SnowCoversTheWholeStageInWinterWhileThePlayerWantsIt(int width, int height, int flakes)
    {
        using var player = Play(City.AtLevel(8).OnDay(16).OnScreen(width, height));
        var frame = player.Graphics.Frame;
        Assert.True(GameContext.GameSettings.Snow);
        // No snow falls on day 16, although the setting is on. Eight days later it is winter.
        Assert.Equal(-1, Snow());

        player.QuitAndStartAgain(after: TimeSpan.FromDays(8));
        // The frame is fetched again, as the restarted game draws with its own graphics.
        frame = player.Graphics.Frame;
        GameContext.GameSettings.Snow = false;
        player.Frame();
        Assert.Equal(-1, Snow());
        GameContext.GameSettings.Snow = true;
        player.Frame();

        player.Picture($"snow-{width}");
        // The main display lies over it.
        Assert.InRange(Snow(), 1, frame.Commands.Length - 2);
        var snow = frame.Commands[Snow()];
        // First and Count are in quads of four vertices, hence the factor. Despite the name, the
        // average of the corners gives the middle of each flake.
        var lefts = frame.Vertices.ToArray().Skip(snow.First * 4).Take(snow.Count * 4).Chunk(4).Select(static corners => corners.Average(static corner => corner.X)).ToList();
        // A few are just beyond the edge, and are not drawn.
        Assert.InRange(lefts.Count, flakes * 0.8, flakes);
        // An even spread puts about a quarter of the flakes here. With 35 of them, 4 to 17 will
        // do; none would mean that the right side stays bare.
        Assert.InRange(lefts.Count(left => left > width * 0.75), flakes / 8, flakes / 2);

        // Finds the snow by its texture, 48 wide, and gives -1 when nothing of that kind was
        // drawn.
        int Snow() => frame.Commands.ToArray().ToList().FindIndex(static command => command is { State.Texture: { Width: 48 } });
    }

    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void ATrailInAWindowHasASparkForEveryFifteenUnitsOfItsWay(int rate)
    {
        using var player = Play(City.AtLevel(1));
        var (system, trail, point) = (new GParticleSystem(), new UITrailParticleEmitter(), new UITrailData(0, 0));
        trail.AddModule(new UITrailParticleEmitterModule());
        trail.Init(point);
        system.AddEmitter(trail);
        Engine.Instance.OnUpdate.Add(system.Update);

        // A tenth of a second at 1550 units a second is 155 units at either rate, in 3 steps or in
        // 12. One spark for every 15 makes 10.
        for (var frame = 0; frame < rate / 10; frame++)
        {
            point.X += 1550.0 / rate;
            player.Frame(1000.0 / rate);
        }
        Assert.Equal(10, trail.Particles.Count);

        player.Frame(200);
        Assert.Empty(trail.Particles);
    }

    /// <summary>
    /// Moves the game and the manager by equal steps, the game first. The number of frames is
    /// rounded because a product such as 1.1 * 100 comes out slightly above 110 and would add a
    /// frame.
    /// </summary>
    private void Run(GamePlayer player, double seconds, double rate = 100)
    {
        for (var frame = 0; frame < Math.Round(seconds * rate); frame++)
        {
            player.Frame(1000 / rate);
            _effects.UpdateAndRender(1000 / rate, Engine.Instance.Context);
        }
    }

    /// <summary>
    /// A ship that stands at (100, 50) and points along x, so that expected places can be reckoned
    /// by hand; tests set only its speed, size and alpha.
    /// </summary>
    private sealed class Ship : IShipView
    {
        public double RotationZ => 90;

        public double IsoX => 100;

        public double IsoY => 50;

        public GMatrix3D SceneMatrix { get; } = new();

        public GVector3D Direction => new(1, 0, 0);

        public double ParticleRotation => 0;

        public double DistanceTraveled { get; init; } = 1;

        public GVector3D MaxBounds { get; init; } = new(45, 115, 0);

        public double Alpha { get; init; } = 1;
    }
}
