namespace Ostrel.Game.Models;

/// <summary>How rewards are handed over.</summary>
/// <param name="Source">Where a ship says that it comes from. Null: ships and captains say what their reward does.</param>
/// <param name="ShipLevel">The player's level that a ship is made for, where that is not the usual one.</param>
/// <param name="ByAmount">As many ships and captains as the amount says, in place of one.</param>
public readonly record struct RewardTerms(string? Source, int? ShipLevel = null, bool ByAmount = false);
