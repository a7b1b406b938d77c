using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>The player's settings as the server keeps them for his next login. A zoom is written in thousandths.</summary>
public sealed record SavedSettings
{
    [JsonPropertyName("fx")] public bool Fx { get; init; }
    [JsonPropertyName("clouds")] public bool Clouds { get; init; }
    [JsonPropertyName("music")] public bool Music { get; init; }
    [JsonPropertyName("snow")] public bool Snow { get; init; }
    [JsonPropertyName("fastShips")] public bool FastShips { get; init; }
    [JsonPropertyName("gemConfirmation")] public bool GemConfirmation { get; init; }
    [JsonPropertyName("musicVolume")] public int MusicVolume { get; init; }
    [JsonPropertyName("fxVolume")] public int FxVolume { get; init; }
    [JsonPropertyName("mapScale")] public int MapScale { get; init; }
    [JsonPropertyName("scale")] public int Scale { get; init; }
}
