namespace Ostrel.Game.Models;

/// <summary>The kinds of offer in the older tavern.</summary>
public static class CaptainType
{
    public const string Rare = "rare";
    public const string Material = "material";
    public const string Gem = "gem";
}
