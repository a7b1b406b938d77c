/*
 * Splits a resource value into kind and arguments, and answers null for text of another form.
 */
namespace Ostrel.Packer;

/// <summary>A value such as @Texture('gem'): its kind and its arguments without quotes.</summary>
public sealed record ResourceTag(string Kind, string[] Arguments)
{
    private static readonly string[] TextureKinds = ["Texture", "Scale3Texture", "Scale9Texture"];

    public bool IsTexture => TextureKinds.Contains(Kind);

    public static ResourceTag? Read(string value)
    {
        int open = value.IndexOf('(', StringComparison.Ordinal);
        if (!value.StartsWith('@') || open < 0 || !value.EndsWith(')')) return null;
        return new ResourceTag(value[1..open], [.. value[(open + 1)..^1].Split(',').Select(a => a.Trim('\''))]);
    }
}
