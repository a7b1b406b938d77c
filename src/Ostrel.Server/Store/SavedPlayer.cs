using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <param name="Document">The player's state as the game wrote it last.</param>
/// <param name="Owned">The top-level keys that the server alone decides; they win over the document's.</param>
internal sealed record SavedPlayer(JsonObject Document, long SavedAt, JsonObject Owned);
