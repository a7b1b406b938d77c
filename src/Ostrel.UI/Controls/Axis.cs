namespace Ostrel.UI;

/// <summary>The words of layouts for the two axes.</summary>
public static class Axis
{
    public const string Horizontal = "horizontal";
    public const string Vertical = "vertical";
}
