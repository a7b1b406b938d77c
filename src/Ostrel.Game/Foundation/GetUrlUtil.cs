namespace Ostrel.Game.Foundation;

/// <summary>Names and values as they stand behind the "?" of an address.</summary>
public static class GetUrlUtil
{
    public static string CreateUrlParamString(IEnumerable<KeyValuePair<string, string>> parameters) =>
        string.Join('&', parameters.Select(p => Uri.EscapeDataString(p.Key) + "=" + Uri.EscapeDataString(p.Value)));

    /// <summary>Parts without a "=" say nothing and are skipped.</summary>
    public static Dictionary<string, string> ParseUrlParamString(string parameters)
    {
        var result = new Dictionary<string, string>();
        foreach (var part in parameters.Split('&'))
        {
            if (part.Length > 2 && part.Split('=') is [var key, var value, ..])
                result[Uri.UnescapeDataString(key)] = Uri.UnescapeDataString(value);
        }
        return result;
    }
}
