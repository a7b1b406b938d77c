/*
 * Reads a scale for each group from "texture_quality" in the config and hands it out by group
 * name.
 */
using System.Text.Json;

namespace Ostrel.Game.Services;

/// <summary>By how much the pictures of a group were made smaller than they are shown.</summary>
public sealed class AssetQuality
{
    public const string Decoration = "decoration";
    public const string Ship = "ship";

    private static readonly Logger Log = Logger.Of<AssetQuality>();

    private readonly Dictionary<string, double> _scales = [];

    public static AssetQuality CreateFrom(JsonView config)
    {
        var quality = new AssetQuality();
        // Without an object there, each group keeps the scale 1.
        if (config.Value("texture_quality") is not { ValueKind: JsonValueKind.Object } groups)
            return quality;
        foreach (var group in groups.EnumerateObject())
        {
            // A scale of 0 or less is not stored, so GetScale gives 1 for that group.
            if (new JsonView(group.Value).Number("scale") is var scale and > 0)
                quality._scales[group.Name] = scale;
            else
                Log.Warn("Texture quality of {0} has no scale", group.Name);
        }
        return quality;
    }

    /// <summary>
    /// With only "ship" set to 0.5, "ship" gives 0.5 and "decoration" gives 1.
    /// </summary>
    public double GetScale(string group) => _scales.GetValueOrDefault(group, 1);
}
