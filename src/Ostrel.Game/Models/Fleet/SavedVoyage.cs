using System.Text.Json;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The keys of a ship's row that tell its voyage.</summary>
internal static class SavedVoyage
{
    public static BaseShipData? Read(JsonView row, out string missing)
    {
        missing = $"{row.Text("type")} id {row.Int("target_id")}";
        return null;
    }

    public static void Write(Utf8JsonWriter json, BaseShipData? voyage) => json.WriteNumber("sent", voyage?.SentTimestamp ?? 0);
}
