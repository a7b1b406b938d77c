namespace Ostrel.Game.Scenes;

/// <summary>The keys of the decoration slots: six corners, three gardens, two squares.</summary>
public static class DecorationsLayerTextureName
{
    public static IReadOnlyList<string> All { get; } =
        ["DECO_A1", "DECO_A2", "DECO_A3", "DECO_A4", "DECO_A5", "DECO_A6", "DECO_B1", "DECO_B2", "DECO_B3", "DECO_C1", "DECO_C2"];
}
