using Ostrel.Game.Definitions;

namespace Ostrel.Game.Models;

/// <summary>The next level of a building as it is offered at one moment.</summary>
public class UpgradeBuildingDTO
{
    public IReadOnlyList<PriceData> MaterialPrice { get; set; } = [];

    public int GemPrice { get; set; }
}
