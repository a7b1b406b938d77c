using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>One contract of a neighbour.</summary>
public sealed class SocialContractorData(JsonView data)
{
    public int ObjectId { get; } = data.Int("inst_id");

    /// <summary>The player has confirmed it.</summary>
    public bool Done { get; set; } = data.Flag("done");

    public int Progress { get; set; } = data.Int("progress");

    public int GoalProgress { get; } = data.Int("amount");

    public int MaterialId { get; } = data.Int("material_id");

    public int MaterialKoef { get; } = data.Int("material_koef");

    public double RewardAmount { get; } = data.Number("reward_amount");

    public ObjectType? RewardType { get; } = data.ObjectType("reward_type");

    public int RewardId { get; } = data.Int("reward_id");

    /// <summary>The server second from which it may be served.</summary>
    public int Activate { get; } = data.Int("activate");

    public int Sailors { get; } = data.Int("sailors");

    public Neighbour Friend { get; } = Neighbour.Read(data);

    /// <summary>Done in an earlier session, with no ship left that served it: it needs no row any more.</summary>
    internal bool IsSettled { get; set; }

    internal void Write(Utf8JsonWriter json, int defId)
    {
        json.WriteStartObject();
        json.WriteNumber("inst_id", ObjectId);
        json.WriteNumber("def_id", defId);
        json.WriteFlag("done", Done);
        json.WriteNumber("progress", Progress);
        json.WriteNumber("amount", GoalProgress);
        json.WriteNumber("material_id", MaterialId);
        json.WriteNumber("material_koef", MaterialKoef);
        json.WriteString("reward_type", RewardType?.ToString());
        json.WriteNumber("reward_id", RewardId);
        json.WriteNumber("reward_amount", RewardAmount);
        json.WriteNumber("activate", Activate);
        json.WriteNumber("sailors", Sailors);
        Friend.Write(json);
        json.WriteEndObject();
    }
}
