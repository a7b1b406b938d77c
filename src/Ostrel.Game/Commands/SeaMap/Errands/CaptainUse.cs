namespace Ostrel.Game.Commands;

/// <summary>What the captain of the chosen ship is good for at a place.</summary>
public enum CaptainUse
{
    /// <summary>No ship is chosen, or it has no captain.</summary>
    None,
    NotUsable,
    Cargo,
    Crew,
    Xp,
}

public static class CaptainUses
{
    /// <param name="bonusType">Of a captain of either kind.</param>
    /// <param name="usable">The place's own answer; experience helps everywhere.</param>
    public static CaptainUse Of(string? bonusType, bool usable) => bonusType switch
    {
        CaptainDefinition.XpProfitPct => CaptainUse.Xp,
        CaptainDefinition.CrewFlat or CaptainDefinition.SailorsFlat or CaptainNewDefinition.CrewBonus when usable => CaptainUse.Crew,
        CaptainDefinition.CapacityFlat or CaptainDefinition.MaterialProfitPct or CaptainNewDefinition.FlatCargoBonus
            or CaptainNewDefinition.FlatCargoBonusForContractors or CaptainNewDefinition.FlatCargoBonusOnMaterial
            or CaptainNewDefinition.PercBonusOnMaterial or CaptainNewDefinition.SupplierBonus when usable => CaptainUse.Cargo,
        _ => CaptainUse.NotUsable,
    };
}
