namespace Ostrel.Game.Models;

/// <summary>The ship that was chosen for a vintage offer, and for which level of the player.</summary>
public sealed record VintageOfferServerData(int DefId, int ObjectId, int Level);
