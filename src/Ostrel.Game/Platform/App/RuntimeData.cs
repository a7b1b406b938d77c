/*
 * Reads the build's JSON file on first use and keeps the parsed view in a static field until
 * InvalidateCachedData drops it. ConfigKey accepts a missing file and gives an empty text, while
 * the properties that go through Data throw a GameError. BundleVersion comes from AppConfig and
 * needs no file.
 */
namespace Ostrel.Game.Platform;

/// <summary>What a build says about itself, in "RuntimeData.json" beside the program. Not every build has that file.</summary>
public static class RuntimeData
{
    private static JsonView? _data;

    public static string ConfigKey => CachedData(fail: false)?.Text(nameof(ConfigKey)) ?? "";

    public static string BundleVersion => AppConfig.ReleaseVersion;

    public static string? BuildNumber => Data.Text(nameof(BuildNumber));

    public static bool IsDevelopment => Data.Flag(nameof(IsDevelopment));

    public static string? AppleAppId => Data.Text(nameof(AppleAppId));

    public static JsonView? CustomDataObject => Data.Object(nameof(CustomDataObject));

    private static JsonView Data => CachedData(fail: true)!.Value;

    public static JsonView? CachedData(bool fail)
    {
        var path = Path.Combine(GFileSystem.ApplicationDirectory, "RuntimeData.json");
        // Only a parsed file is kept. While the file is missing, each call looks for it again.
        _data ??= File.Exists(path) ? JsonView.Parse(GFileSystem.ReadText(path)) : null;
        return _data is null && fail ? throw new GameError("Resource \"RuntimeData\" is missing!") : _data;
    }

    public static void InvalidateCachedData() => _data = null;
}
