using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The contents of chests as the server sends them and as they are saved. The lists differ only in the key of the id.</summary>
internal static class RewardRows
{
    public static List<IReward> Read(IEnumerable<JsonView> rows, string idKey = "id") =>
        [.. rows.Select(row => new ChestReward { ObjectType = row.ObjectType("type"), DefId = row.Int(idKey), Amount = row.Amount("amount") })];

    /// <summary>Writes nothing while the rewards are not known.</summary>
    public static void WriteRewards(this Utf8JsonWriter json, string key, IReadOnlyList<IReward>? rewards, string idKey = "id")
    {
        if (rewards is null)
            return;
        json.WriteStartArray(key);
        for (var i = 0; i < rewards.Count; i++)
        {
            json.WriteStartObject();
            json.WriteString("type", rewards[i].ObjectType?.ToString());
            json.WriteNumber(idKey, rewards[i].DefId);
            json.WriteNumber("amount", rewards[i].Amount);
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }
}
