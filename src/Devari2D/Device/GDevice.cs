/*
 * Answers questions about the machine: some from the runtime, the language from the locale of the
 * engine's window, the id from a file in the storage folder. The id is read or made on first use
 * and then kept in a static field, so a later change of the storage folder no longer affects it.
 */
using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>Facts about the machine.</summary>
public static class GDevice
{
    private const string IdFile = "device_id";

    private static readonly Dictionary<string, string> Languages = new()
    {
        ["ar"] = "Arabic",
        ["bg"] = "Bulgarian",
        ["cs"] = "Czech",
        ["da"] = "Danish",
        ["de"] = "German",
        ["el"] = "Greek",
        ["en"] = "English",
        ["es"] = "Spanish",
        ["fi"] = "Finnish",
        ["fr"] = "French",
        ["hu"] = "Hungarian",
        ["id"] = "Indonesian",
        ["it"] = "Italian",
        ["ja"] = "Japanese",
        ["ko"] = "Korean",
        ["nb"] = "Norwegian",
        ["nl"] = "Dutch",
        ["nn"] = "Norwegian",
        ["no"] = "Norwegian",
        ["pl"] = "Polish",
        ["pt"] = "Portuguese",
        ["ro"] = "Romanian",
        ["ru"] = "Russian",
        ["sk"] = "Slovak",
        ["sl"] = "Slovenian",
        ["sv"] = "Swedish",
        ["tr"] = "Turkish",
        ["uk"] = "Ukrainian",
        ["zh"] = "ChineseSimplified",
    };

    private static string? _uniqueId;

    public static string OperatingSystemText => RuntimeInformation.OSDescription;

    /// <summary>Desktops tell no model.</summary>
    public static string Model => "";

    /// <summary>Megabytes, 0 when unknown.</summary>
    public static int SystemMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / (1024 * 1024));

    /// <summary>Megabytes, 0 when unknown.</summary>
    public static int GraphicsMemory => 0;

    /// <summary>The English name of the player's language, "Unknown" for others.</summary>
    public static string SystemLanguage => LanguageOf(Engine.Instance.Initialised ? Engine.Instance.Context.Window.Locale : "");

    /// <summary>A random id made at the first start and kept from then on.</summary>
    public static string UniqueId => _uniqueId ??= ReadOrMakeId();

    /// <summary>
    /// "zh_HK" becomes "zh-HK" and is found as traditional; "de_AT" is cut to "de" and gives
    /// German. The Chinese forms must be tested first, since "zh" alone gives ChineseSimplified.
    /// </summary>
    public static string LanguageOf(string locale) =>
        locale.Replace('_', '-') is "zh-TW" or "zh-HK" or "zh-Hant"
            ? "ChineseTraditional"
            : Languages.GetValueOrDefault(locale.Split('-', '_')[0].ToLowerInvariant(), "Unknown");

    private static string ReadOrMakeId()
    {
        var path = Path.Combine(GFileSystem.ApplicationStorageDirectory, IdFile);
        // 36 is the length of a Guid written with its dashes. A stored text of another length is
        // replaced by a new id, while a failed read goes on to the caller and leaves the file as
        // it is.
        if (File.Exists(path) && GFileSystem.ReadText(path).Trim() is { Length: 36 } stored)
            return stored;
        var made = Guid.NewGuid().ToString();
        GFileSystem.Write(path, made);
        return made;
    }
}
