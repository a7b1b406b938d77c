namespace Ostrel.Game.Definitions;

/// <summary>One cell of the city's grid.</summary>
public readonly record struct TileDefinition(int Column, int Row);
