using System.Buffers;
using System.Text.Json;

namespace Ostrel.Game.App;

/// <summary>Writes the player's whole state as the answer of a login. Each model writes its own keys.</summary>
public sealed class PlayerStateWriter
{
    private readonly ArrayBufferWriter<byte> _text = new();
    private readonly Utf8JsonWriter _json;

    public PlayerStateWriter() => _json = new Utf8JsonWriter(_text);

    /// <summary>The text holds until the next call.</summary>
    public ReadOnlySpan<byte> Write()
    {
        _text.ResetWrittenCount();
        _json.Reset();
        _json.WriteStartObject();
        var models = GameContext.SavedModels;
        for (var i = 0; i < models.Count; i++)
            models[i].Write(_json);
        WriteStandIn();
        _json.WriteEndObject();
        _json.Flush();
        return _text.WrittenSpan;
    }

    /// <summary>What the server needs to go on from here if the game ends at this moment.</summary>
    private void WriteStandIn()
    {
        var stack = GameContext.CommunicationStack;
        _json.WriteStartObject(SaveKeys.StandIn);
        _json.WriteNumber(SaveKeys.Answered, stack.CollectionId - 1);
        _json.WriteStartArray(SaveKeys.Open);
        for (var i = 0; i < stack.QueuedTasks.Count; i++)
            WriteOpen(stack.QueuedTasks[i]);
        _json.WriteEndArray();
        _json.WriteStartArray(SaveKeys.Pending);
        GameContext.PendingRewards.WriteRows(_json);
        foreach (var model in GameContext.EventsModel.AllEvents)
            WriteLeftovers(model.IsActive ? model.Leftovers : [], model.EndTime);
        WriteLeftovers(GameContext.TreasureHuntQuests.Leftovers, GameContext.TreasureHunt.TimeWindow?.SummaryEndTime ?? 0);
        _json.WriteEndArray();
        _json.WriteNumber(SaveKeys.SailorsPerHour, GameContext.SailorsModel.SailorsRegen);
        _json.WriteNumber(SaveKeys.SailorsMax, GameContext.SailorsModel.SailorsCapacity);
        _json.WriteEndObject();
    }

    /// <summary>If the game does not see the end of an event, the server hands over what has been earned there.</summary>
    private void WriteLeftovers(IEnumerable<PushItemData> leftovers, int until)
    {
        foreach (var present in leftovers)
            PendingRewards.WriteRow(_json, present, present.PlayerLevel, until);
    }

    private void WriteOpen(ITask task)
    {
        _json.WriteStartObject();
        _json.WritePropertyName("task");
        _json.WriteRawValue(Secrets.Mask(TaskCollection.Write(task)), skipInputValidation: true);
        if (task is BaseTask { Deed: { } deed })
        {
            _json.WritePropertyName("deed");
            deed.Write(_json);
        }
        _json.WriteEndObject();
    }
}
