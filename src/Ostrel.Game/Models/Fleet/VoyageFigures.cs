namespace Ostrel.Game.Models;

/// <summary>What a place makes of a ship's voyage to it.</summary>
/// <param name="Sailors">The crew that the place asks for, not the one aboard.</param>
/// <param name="CapacityUsed">Units that come home, each worth <paramref name="Ratio"/> of the output.</param>
public readonly record struct VoyageFigures(
    int Sailors,
    int CapacityUsed = 0,
    int MaterialKoef = 1,
    ObjectType? OutputType = null,
    int OutputId = 0,
    int Ratio = 1);
