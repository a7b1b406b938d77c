namespace Ostrel.Game.Foundation;

/// <summary>Edges of a building's footprint in tiles.</summary>
public record struct BuildingBounds(int Left, int Right, int Top, int Bottom);
