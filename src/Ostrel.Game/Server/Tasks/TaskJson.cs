using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public static class TaskJson
{
    // The escaping stays at its default: all text on the wire is plain ASCII, so that both sides sign the same characters.
    public static JsonSerializerOptions Options { get; } = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new FiniteNumberConverter() },
    };

    /// <summary>Learns on another thread how each task is written, so that the first batch does not cost a frame.</summary>
    public static Task WarmUp() => Task.Run(static () =>
    {
        foreach (var type in typeof(BaseTask).Assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(BaseTask)))
                Options.GetTypeInfo(type);
        }
    });
}
