using System.Collections.Immutable;

namespace Ostrel.Game.Definitions;

/// <summary>What a level or a plot costs, what it asks for, and what its owner gains.</summary>
public sealed class PriceDefinition
{
    /// <summary>Places for ships, storage and the like that come with it.</summary>
    public ImmutableArray<SlotDefinition> Slots { get; init; } = [];

    public int GemPrice { get; init; }

    public int PlayerLevel { get; init; }

    /// <summary>The level that windows show as needed for the way with gems.</summary>
    public int PlayerLevelGem { get; init; }

    public IReadOnlyList<PriceData> MaterialPrice { get; init; } = [];

    public int Xp { get; init; }

    /// <summary>Kind of an object that must have reached <see cref="RequirementLevel"/>; null for none.</summary>
    public ObjectType? RequirementTypeId { get; init; }

    public int RequirementDefId { get; init; }

    public int RequirementLevel { get; init; }

    public static IReadOnlyList<PriceData> ReadMaterialPrice(JsonView data) =>
        data.List("materials", "material", static item => new PriceData(item.Int("id"), item.Number("amount")));

    public static ImmutableArray<SlotDefinition> ReadValueSlots(JsonView data) =>
        [.. data.List("slots", "slot", static item => new SlotDefinition(item.ObjectType("type"), item.Int("id"), item.Int("amount")))];

    /// <param name="discount">In hundredths.</param>
    public PriceDefinition Reduced(int discount) => discount == 0 ? this : new()
    {
        Slots = Slots,
        GemPrice = (int)Math.Ceiling(GemPrice * (100 - discount) / 100.0),
        PlayerLevel = PlayerLevel,
        PlayerLevelGem = PlayerLevelGem,
        MaterialPrice = [.. MaterialPrice.Select(price => price with { Amount = Math.Ceiling(price.Amount * (100 - discount) / 100) })],
        Xp = Xp,
        RequirementTypeId = RequirementTypeId,
        RequirementDefId = RequirementDefId,
        RequirementLevel = RequirementLevel,
    };

    /// <summary>How many of a kind of slot come with it; 0 is the general slot of the kind.</summary>
    public int GetSlotCount(ObjectType typeId, int defId = 0)
    {
        foreach (var slot in Slots)
        {
            if (slot.TypeId == typeId && slot.DefId == defId)
                return slot.Amount;
        }
        return 0;
    }
}

/// <summary>An amount of one material.</summary>
public sealed record PriceData(int DefId, double Amount);

public sealed record SlotDefinition(ObjectType? TypeId, int DefId, int Amount);
