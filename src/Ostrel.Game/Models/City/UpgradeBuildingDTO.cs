namespace Ostrel.Game.Models;

/// <summary>The next level of a building as it is offered at one moment.</summary>
public class UpgradeBuildingDTO
{
    public BuildingModel Building { get; set; } = null!;

    public int NewLevel { get; set; }

    /// <summary>Seconds when paid with materials.</summary>
    public int UpgradeTime { get; set; }

    /// <summary>Seconds when paid with gems; 0 is at once.</summary>
    public int GemUpgradeTime { get; set; }

    public IReadOnlyList<PriceData> MaterialPrice { get; set; } = [];

    public bool MissingMaterials { get; set; }

    public int GemPrice { get; set; }

    public bool GemsNeeded { get; set; }

    public string? CurrentTexture { get; set; }

    public string? NewTexture { get; set; }

    public BuildingBounds CurrentBounds { get; set; }

    public BuildingBounds NewBounds { get; set; }

    public double Xp { get; set; }

    /// <summary>The building's name in the player's language.</summary>
    public string? NameLoc { get; set; }

    public int ShipSlots { get; set; }

    /// <summary>The level that the player must reach first; null when he has it.</summary>
    public int? PlayerLevel { get; set; }

    /// <summary>The same for paying with gems.</summary>
    public int? PlayerLevelGem { get; set; }

    /// <summary>The building that must reach <see cref="RequirementLevel"/> first; null when none is in the way.</summary>
    public string? RequirementName { get; set; }

    public int RequirementDefId { get; set; }

    public int RequirementLevel { get; set; }

    public bool PlayerLevelNeed => PlayerLevel is not null;

    public bool PlayerLevelGemNeed => PlayerLevelGem is not null;

    public bool RequirementNeed => RequirementName is not null;

    /// <summary>The work can be started with materials now.</summary>
    public bool UpgradePossible =>
        Building.State == BuildingModel.Idle
        && Building.UpgradeAvailable(GameContext.SynchronizedTime.Timestamp)
        && !(PlayerLevelNeed || RequirementNeed || MissingMaterials);
}
