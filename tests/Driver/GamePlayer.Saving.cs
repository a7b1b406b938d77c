using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Ostrel.Tests;

/// <content>What the game saves.</content>
public sealed partial class GamePlayer
{
    /// <summary>Of the last login.</summary>
    private int _season;

    private WatchedSaves? _saves;

    /// <summary>The state as the game saved it last.</summary>
    public JsonObject Saved => JsonNode.Parse(_saves!.Last)!.AsObject();

    /// <summary>Since the program was started.</summary>
    public int SaveCount => _saves!.Count;

    /// <summary>Quits and starts again, and fails when the state that was loaded is not the one that was saved.</summary>
    public void CheckSaving()
    {
        WaitFor(static () => !GameContext.VesselsModel.Ships.Any(IsAboutToArrive));
        Note("quit, start again and compare");
        var isPlacing = GameContext.BuildablesModel.Buildings.Any(static building => building is { IsNew: true, IsRuin: false });
        Quit();
        var (before, season) = (Saved, _season);
        Enter();
        var comparison = new SaveComparison(this, before, JsonNode.Parse(_saves!.First)!.AsObject());
        if (comparison.Differences(isNewSeason: _season != season, isPlacing).Take(5).ToList() is [_, ..] differences)
            throw Failure($"The state differs after saving and loading: {string.Join("; ", differences)}");
    }

    /// <summary>The server can write no city any more.</summary>
    public void FillTheDisk()
    {
        _saves!.WaitsForTheDisk = true;
        ChangeStore("CREATE TRIGGER full BEFORE INSERT ON document BEGIN SELECT raise(ABORT, 'disk is full'); END");
    }

    public void MakeRoomOnTheDisk() => ChangeStore("DROP TRIGGER full");

    private void ChangeStore(string sql)
    {
        Note(sql);
        using var store = new SqliteConnection($"Data Source={Path.Combine(_folder, "server", "players.db")};Pooling=False");
        store.Open();
        using var change = new SqliteCommand(sql, store);
        change.ExecuteNonQuery();
    }

    /// <summary>A start takes a moment, and it would do its business in that.</summary>
    private static bool IsAboutToArrive(ShipModel ship) =>
        ShipActions.IsUnderWay(ship) && !ship.HalfwayPassed && ship.GetTimeRemaining(Moves.Now) <= ship.TravelTime / 2 + 3;

    /// <summary>Hands the saves of one run of the program on to the server.</summary>
    private sealed class WatchedSaves(IPlayerDocumentSink server) : IPlayerDocumentSink
    {
        public int Count { get; private set; }

        public byte[] First { get; private set; } = [];

        public byte[] Last { get; private set; } = [];

        public bool HasNotice => server.HasNotice;

        /// <summary>The clock of the story must not run ahead of the thread that saves.</summary>
        public bool WaitsForTheDisk { get; set; }

        public Task<bool> SaveDocument(string sessionId, int answered, ReadOnlySpan<byte> document)
        {
            Last = document.ToArray();
            if (Count++ == 0)
                First = Last;
            var saved = server.SaveDocument(sessionId, answered, document);
            if (WaitsForTheDisk)
                saved.Wait();
            return saved;
        }
    }
}
