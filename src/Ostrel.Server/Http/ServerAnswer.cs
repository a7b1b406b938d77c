using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

internal sealed record ServerAnswer(int Status, string ContentType, ReadOnlyMemory<byte> Body)
{
    public static ServerAnswer Ok { get; } = Json("""{"result":"OK"}""");

    public static ServerAnswer Json(string text) => new(200, "application/json", Encoding.UTF8.GetBytes(text));

    public static ServerAnswer Json(JsonObject data) =>
        new(200, "application/json", JsonSerializer.SerializeToUtf8Bytes<JsonNode>(data));

    /// <summary>An error that the game understands and shows or acts on.</summary>
    public static ServerAnswer Error(ServerError code, string description) => Json(new JsonObject
    {
        ["result"] = "ERROR",
        ["error_code"] = (int)code,
        ["desc"] = description,
    });

    /// <summary>A request that is refused before anyone looks at what it asks for.</summary>
    public static ServerAnswer Refused(int status) => new(status, "text/plain", ReadOnlyMemory<byte>.Empty);
}
