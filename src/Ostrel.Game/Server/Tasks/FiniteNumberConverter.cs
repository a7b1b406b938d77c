using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>JSON knows no infinity: one such number in a task would keep it, and all after it, from ever being sent.</summary>
internal sealed class FiniteNumberConverter : JsonConverter<double>
{
    private static readonly Logger Log = Logger.Of<FiniteNumberConverter>();

    public override double Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.GetDouble();

    public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options)
    {
        if (!double.IsFinite(value))
        {
            Log.Warn("A task holds {0}; 0 is sent.", value);
            value = 0;
        }
        writer.WriteNumberValue(value);
    }
}
