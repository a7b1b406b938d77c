namespace Ostrel.Game.UI;

/// <summary>What a hint says: one of several texts by their codes, or a text of its own.</summary>
public sealed class TextHintData(params IReadOnlyList<string> locaCodes)
{
    public IReadOnlyList<string> LocaCodes { get; } = locaCodes;

    /// <summary>The values for the places in the text.</summary>
    public IReadOnlyList<object?>? Replace { get; init; }

    public string? CustomText { get; init; }

    /// <summary>It stands still where it is said instead of rising.</summary>
    public bool Stays { get; init; }

    /// <summary>Seconds that it is there longer than usual.</summary>
    public double Longer { get; init; }

    public int TextColor { get; init; } = 0xFFFFFF;
}
