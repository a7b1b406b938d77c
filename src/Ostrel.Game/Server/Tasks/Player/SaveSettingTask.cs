/*
 * Sends the settings as one nested object under the key "settings".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SaveSettingTask(SavedSettings settings) : BaseTask("save_settings")
{
    [JsonPropertyName("settings")] public SavedSettings Settings { get; } = settings;
}
