/*
 * Looks up texts in a table read once from a packed file; an unknown key comes back visibly, as
 * "!!key!!".
 */
using System.Text;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>The texts of one language.</summary>
internal sealed class PackedTexts(string language) : UIDataProvider
{
    /// <summary>
    /// Lines without exactly one separator are skipped, while a repeated key throws.
    /// </summary>
    private readonly Dictionary<string, string> _texts = Encoding.UTF8
        .GetString(PackedContent.Read($"CSV/{language}/localization2.csv"))
        .Split('\n')
        .Select(static line => line.Split("*#*"))
        .Where(static parts => parts.Length == 2)
        .ToDictionary(static parts => parts[0], static parts => parts[1].TrimEnd('\r'));

    public string? GetValue(string key, IReadOnlyList<object?>? values = null) =>
        LocalizationUtil.ReplaceSpecials(_texts.GetValueOrDefault(key, $"!!{key}!!"), values);
}
