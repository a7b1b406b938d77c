using System.Text.Json;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>A fleet far larger than any harbour can hold, all of it at sea.</summary>
internal static class FleetBenchmarks
{
    private const int Ships = 500;
    private const int IronMine = 264;

    /// <summary>Some seconds of them, so that the looks for something to save are among them.</summary>
    private const int Frames = 200;

    /// <summary>A text that changes now and then. Whatever each ship needs, even once a second, is far more.</summary>
    private const int BytesForTexts = 16;

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(14));
        var sent = GameContext.SynchronizedTime.Timestamp - 10;
        var item = Enumerable.Range(100, Ships).Select(id =>
            new { inst_id = id, def_id = 1 + id % 20, activated = sent - id, sent, type = "upgradeable", target_id = IronMine, target_level = 1, cargo = 1, crew = 11, player_level = 14 });
        var login = new JsonView(JsonSerializer.SerializeToElement(new { ship = new { item } }));

        // Only once, as at a start: what the first run has to compile counts too.
        var fleet = new VesselsModel();
        GameContext.VesselsModel.Dispose();
        GameContext.SetValue(fleet);
        Figure.Report($"fleet: ms to restore {Ships} ships under way", Figure.Time(() => fleet.InitShips(login)), 50);
        if (fleet.Ships.Count(static ship => ship.State == ShipState.AtSea) != Ships)
            throw new InvalidOperationException("The ships are not at sea.");

        // Until all that a start has to tell the server is saved.
        player.Wait(seconds: 30);
        var before = player.BytesInFrames;
        for (var frame = 0; frame < Frames; frame++)
            player.Frame();
        Figure.Report($"fleet: bytes in a frame with {Ships} ships at sea", (player.BytesInFrames - before) / (double)Frames, BytesForTexts);
    }
}
