/*
 * Measures the map with 50 ships under way, for speed, allocation and the change between map and
 * harbour. Play builds the city and starts the game, and ShowTheFleet moves to the map and makes
 * sure that the ships are there before anything on it is timed. Run uses fixed limits, while
 * RunDrawn reads the pixels back and takes a harbour frame from the same session as its limit.
 */
using System.Drawing;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The whole sea without its fog, with every sign and far more ships than a harbour holds.</summary>
internal static class SeaBenchmarks
{
    private const int Ships = 50;
    private const int IronMine = 264;
    private const double FrameInMs = 1000.0 / 60;

    private static readonly Size Screen = new(1920, 1080);

    public static void Run()
    {
        using var player = Play();
        var (map, scenes, way) = (GameContext.MapScreen!, GameContext.ModelsController, 1);
        ShowTheFleet(player);
        Figure.Report($"sea: ms of a frame of panning with {Ships} ships and {player.Places.Count()} signs", Figure.Fastest(Pan, calls: 10, rounds: 200) / 1e6, 2);
        // Of 301 sorted samples, the one at index 150 is the median.
        Figure.Report("sea: bytes in a frame of panning", Enumerable.Range(0, 301).Select(_ => BytesOfPan()).Order().ElementAt(150), 0);
        // The game is on the map here, so each round must go home first and then out again; the
        // tuple's values are evaluated in that order. The fastest of 30 changes counts for each
        // direction.
        var changes = Enumerable.Range(0, 30).Select(_ => (Home: Change(scenes.GoToCity), Out: Change(scenes.GoToMapNoShip))).ToList();
        Figure.Report("sea: ms from the harbour to the first frame of the map", changes.Min(static change => change.Out), FrameInMs);
        Figure.Report("sea: ms from the map to the first frame of the harbour", changes.Min(static change => change.Home), FrameInMs);

        void Pan()
        {
            // The direction flips with each call, first -1 and then 1, so the map moves in every
            // frame yet does not wander off over thousands of calls.
            map.Drag(way = -way, 0);
            player.Frame();
        }

        // In some frames a text changes or the game saves; the middle one of many is free of that.
        long BytesOfPan()
        {
            // The counter covers this thread alone, so what other threads allocate is not in the
            // figure.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Pan();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // The frame belongs to the measured time, as work that a change of scene puts off until
        // the next frame would otherwise go unseen.
        double Change(Action go) => Figure.Time(() =>
        {
            go();
            player.Frame();
        });
    }

    /// <summary>With a driver that really draws: without a graphics card the pixels are what costs.</summary>
    public static void RunDrawn()
    {
        using var player = Play();
        var pixels = new byte[Screen.Width * Screen.Height * 4];
        player.Wait(seconds: 2);
        // Must be measured before ShowTheFleet leaves the harbour, since it is the limit for both
        // figures below.
        var harbour = DrawnFrame();
        ShowTheFleet(player);
        Figure.Report("sea: ms of a drawn frame, limit that of the harbour", DrawnFrame(), harbour);
        GameContext.MapScreen!.SetCameraToPosition(-1000, -500, 0);
        Figure.Report("sea: ms of a drawn frame full of clouds, limit that of the harbour", DrawnFrame(), harbour);

        double DrawnFrame() => Figure.Fastest(
            () =>
            {
                player.Frame();
                // Reading the pixels back makes the driver finish drawing them; without it the
                // time could end with the work still queued.
                player.Graphics.ReadPixels(pixels);
            },
            calls: 1,
            rounds: 12) / 1e6;
    }

    private static GamePlayer Play()
    {
        var city = City.AtLevel(35).OnScreen(Screen.Width, Screen.Height).WithoutShips();
        foreach (var contractor in Enumerable.Range(652, 18).Reverse())
            city = city.WithOpen(ObjectType.Contractor, contractor);
        foreach (var outpost in Enumerable.Range(1333, 5))
            city = city.WithDone(ObjectType.Outpost, outpost);
        foreach (var id in Enumerable.Range(1, Ships))
        {
            // Departures lie two seconds apart, from 2 seconds before the city's start for ship 1
            // to 100 seconds for ship 50, so the ships do not all share one point of the voyage.
            var sent = city.Start.ToUnixTimeSeconds() - 2 * id;
            city = city.WithRow("ship", new
            {
                inst_id = id,
                def_id = 1 + id % 20,
                activated = sent,
                sent,
                type = "upgradeable",
                target_id = IronMine,
                target_level = 1,
                cargo = 1,
                crew = 11,
                player_level = 35,
            });
        }
        // Program sets GALLIUM_NOOP for groups whose name does not end with "in software". The
        // plain sea therefore gets the shown display, and the software run the hidden one.
        return GamePlayer.Play(city, Environment.GetEnvironmentVariable("GALLIUM_NOOP") is null ? Display.Hidden(Screen) : Display.Shown(Screen, hasSound: false));
    }

    private static void ShowTheFleet(GamePlayer player)
    {
        var map = GameContext.MapScreen!;
        player.GoToMap();
        map.SetCameraToPosition(1600, 1150, map.MinScale);
        player.Wait(seconds: 2);
        // A fleet that failed to appear would make the figures look good for an empty sea, so the
        // run stops instead.
        if (GameContext.VesselsModel.Ships.Count(ship => map.GetShip(ship.ObjectId) is not null) != Ships)
            throw new InvalidOperationException("The ships are not at sea.");
    }
}
