using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <param name="Push">What goes back to the game with the answer, by push key.</param>
internal sealed record TaskContext(JsonElement Task, OwnedState Owned, JsonObject Push, long Now)
{
    public int Number(string key) => Task.GetProperty(key).GetInt32();
}
