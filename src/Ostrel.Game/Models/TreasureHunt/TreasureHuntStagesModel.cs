using System.Globalization;
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The maps of the treasure hunt, one after the other, and the player's records of them.</summary>
public sealed class TreasureHuntStagesModel : ContextEventDispatcher, ISavedModel
{
    public const string LoginKey = "tilemap";

    /// <summary>The records as the login brought them.</summary>
    private readonly List<(string Name, int MapId, JsonElement Row)> _records = [];

    public TreasureHuntStageData? First { get; set; }

    /// <summary>The login, kept while there is no map: the event of a hunt may begin in the middle of a session.</summary>
    public JsonView? WaitingLogin { get; set; }

    public bool HasMultipleStages => First?.Next is not null;

    public IEnumerable<TreasureHuntStageData> All
    {
        get
        {
            for (var stage = First; stage is not null; stage = stage.Next)
                yield return stage;
        }
    }

    /// <summary>The first that is not finished.</summary>
    public TreasureHuntStageData? Current
    {
        get
        {
            var stage = First;
            while (stage is { IsFinished: true })
                stage = stage.Next;
            return stage;
        }
    }

    public void ReadRecords(JsonView? tilemap)
    {
        _records.Clear();
        if (tilemap?.Object(LoginKey) is not { } records)
            return;
        foreach (var member in records.Element.EnumerateObject())
            _records.Add((member.Name, new JsonView(member.Value).Int("map_id"), member.Value.Clone()));
    }

    /// <summary>Null for a map that the player had not begun at the login.</summary>
    public JsonView? RecordOf(int mapDefId) => _records.FindIndex(record => record.MapId == mapDefId) is >= 0 and var index
        ? new JsonView(_records[index].Row)
        : null;

    /// <summary>A map has a record from the moment its start materials are booked, or they would come with every login.</summary>
    public void Write(Utf8JsonWriter json)
    {
        if (First is null)
            return;
        json.WriteStartObject(LoginKey);
        json.WriteStartObject(LoginKey);
        var hunt = GameContext.TreasureHunt;
        for (var stage = First; stage is not null; stage = stage.Next)
        {
            if (IsWritten(stage))
                WriteRecord(json, stage, stage.DefId == hunt.CurrentMapDefId ? hunt : null);
        }
        foreach (var (name, mapId, row) in _records)
        {
            if (Find(mapId) is { } stage && IsWritten(stage))
                continue;
            json.WritePropertyName(name);
            row.WriteTo(json);
        }
        json.WriteEndObject();
        json.WriteEndObject();
    }

    private static bool IsWritten(TreasureHuntStageData stage) => stage.IsFinished || stage.DefId == GameContext.TreasureHunt.CurrentMapDefId;

    /// <param name="hunt">Null for a map that the player has left behind: nobody asks for its tiles again.</param>
    private static void WriteRecord(Utf8JsonWriter json, TreasureHuntStageData stage, TreasureHuntModel? hunt)
    {
        Span<byte> name = stackalloc byte[11];
        stage.DefId.TryFormat(name, out var length, provider: CultureInfo.InvariantCulture);
        json.WriteStartObject(name[..length]);
        json.WriteNumber("map_id", stage.DefId);
        json.WriteNumber("is_finished", stage.IsFinished ? 1 : 0);
        if (hunt is not null)
            WriteBoard(json, hunt);
        json.WriteEndObject();
    }

    private static void WriteBoard(Utf8JsonWriter json, TreasureHuntModel hunt)
    {
        json.WriteNumber("ship_position_x", hunt.LastShipPosition.X);
        json.WriteNumber("ship_position_y", hunt.LastShipPosition.Y);
        json.WriteStartObject("tiles");
        json.WriteStartArray("item");
        foreach (var (x, y) in new TileMapIterator(hunt.Size))
        {
            if (hunt.Tiles[x][y] is not { HasFog: false } tile)
                continue;
            json.WriteStartObject();
            json.WriteNumber("x", x);
            json.WriteNumber("y", y);
            json.WriteNumber("used", tile.IsUsed ? 1 : 0);
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }

    private TreasureHuntStageData? Find(int mapDefId)
    {
        var stage = First;
        while (stage is not null && stage.DefId != mapDefId)
            stage = stage.Next;
        return stage;
    }
}

public sealed class TreasureHuntStagesModelEvent(EventType<TreasureHuntStagesModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntStagesModelEvent> Initialized = new("TreasureHuntStagesModelEvent.INITIALIZED");
    public static readonly EventType<TreasureHuntStagesModelEvent> Changed = new("TreasureHuntStagesModelEvent.CHANGED");
}
