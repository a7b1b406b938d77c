using System.Drawing;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The whole sea without its fog, with every sign and far more ships than a harbour holds.</summary>
internal static class SeaBenchmarks
{
    private const int Ships = 50;
    private const int IronMine = 264;
    private const double FrameInMs = 1000.0 / 60;

    public static void Run()
    {
        var city = City.AtLevel(35).OnScreen(1920, 1080).WithoutShips();
        foreach (var contractor in Enumerable.Range(652, 18).Reverse())
            city = city.WithOpen(ObjectType.Contractor, contractor);
        foreach (var outpost in Enumerable.Range(1333, 5))
            city = city.WithDone(ObjectType.Outpost, outpost);
        foreach (var id in Enumerable.Range(1, Ships))
        {
            var sent = city.Start.ToUnixTimeSeconds() - 2 * id;
            city = city.WithRow("ship", new
            {
                inst_id = id, def_id = 1 + id % 20, activated = sent, sent, type = "upgradeable", target_id = IronMine, target_level = 1, cargo = 1, crew = 11, player_level = 35,
            });
        }
        using var player = GamePlayer.Play(city, Display.Hidden(new Size(1920, 1080)));
        var (map, scenes, way) = (GameContext.MapScreen!, GameContext.ModelsController, 1);
        player.Wait(seconds: 2);
        var harbour = Figure.Fastest(() => player.Frame(), calls: 5, rounds: 20) / 1e6;

        player.GoToMap();
        map.SetCameraToPosition(1600, 1150, map.MinScale);
        player.Wait(seconds: 2);
        if (GameContext.VesselsModel.Ships.Count(ship => map.GetShip(ship.ObjectId) is not null) != Ships)
            throw new InvalidOperationException("The ships are not at sea.");
        var sea = Figure.Fastest(Pan, calls: 5, rounds: 20) / 1e6;
        if (Environment.GetEnvironmentVariable("GALLIUM_NOOP") is null)
        {
            Figure.Report("sea: ms of a frame that the driver draws, limit that of the harbour", sea, harbour);
            return;
        }
        Figure.Report($"sea: ms of a frame of panning with {Ships} ships and {player.Places.Count()} signs", Figure.Fastest(Pan, calls: 10, rounds: 200) / 1e6, 2);
        Figure.Report("sea: bytes in a frame of panning", Enumerable.Range(0, 301).Select(_ => BytesOfPan()).Order().ElementAt(150), 0);
        var changes = Enumerable.Range(0, 30).Select(_ => (Home: Change(scenes.GoToCity), Out: Change(scenes.GoToMapNoShip))).ToList();
        Figure.Report("sea: ms from the harbour to the first frame of the map", changes.Min(static change => change.Out), FrameInMs);
        Figure.Report("sea: ms from the map to the first frame of the harbour", changes.Min(static change => change.Home), FrameInMs);

        void Pan()
        {
            map.Drag(way = -way, 0);
            player.Frame();
        }

        // In some frames a text changes or the game saves; the middle one of many is free of that.
        long BytesOfPan()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Pan();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        double Change(Action go) => Figure.Time(() =>
        {
            go();
            player.Frame();
        });
    }
}
