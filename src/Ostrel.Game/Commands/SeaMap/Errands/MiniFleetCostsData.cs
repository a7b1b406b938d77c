namespace Ostrel.Game.Commands;

/// <summary>What the voyage of the chosen ship takes, as its row shows it, and what stands in its way.</summary>
public readonly record struct MiniFleetCostsData
{
    public int Sailors { get; init; }

    public int SailorsBonus { get; init; }

    public int SailorsMissing { get; init; }

    /// <summary>They are missing to sail the ship, not as its load.</summary>
    public bool SailorsForCrewOnly { get; init; }

    /// <summary>0 when the voyage takes no goods along.</summary>
    public int MaterialId { get; init; }

    public int MaterialAmount { get; init; }

    public int MaterialBonus { get; init; }

    public bool StorageFull { get; init; }

    public bool StorageMissing { get; init; }

    public bool MaterialMissing => MaterialId >= 1 && MaterialAmount + MaterialBonus < 1;

    public MiniFleetCostsData With(StorageState storage) =>
        this with { StorageFull = storage == StorageState.Full, StorageMissing = storage == StorageState.Missing };
}
