namespace Ostrel.Game.Definitions;

/// <summary>A product that a factory makes in its queue.</summary>
public sealed class ProductionRecipeDefinition : Definition
{
    /// <summary>Seconds of one batch.</summary>
    public int Duration { get; private set; }

    public int MaterialId { get; private set; }

    /// <summary>Level n stands at position n.</summary>
    public IReadOnlyList<ProductionRecipeLevelDefinition>? Levels { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Duration = data.Int("duration");
        MaterialId = data.Int("material_id");
        Levels = data.ListOrNull("levels", "level", static item => new ProductionRecipeLevelDefinition(item));
    }
}

public sealed class ProductionRecipeLevelDefinition(JsonView data)
{
    public int Id { get; } = data.Int("level_id");

    public int Amount { get; } = data.Int("output_amount");

    public int PlayerLevel { get; } = data.Int("unlocks_at_player_level");

    public IReadOnlyList<ProductionRecipeInputData> Input { get; } =
        data.List("inputs", "input",
            static item => new ProductionRecipeInputData(item.Int("material_id"), item.Int("amount")));

    public IReadOnlyList<PriceData> Price { get; } =
        data.List("unlock_costs", "unlock_cost",
            static item => new PriceData(item.Int("material_id"), item.Number("amount")));
}

public sealed record ProductionRecipeInputData(int DefId, int Amount);
