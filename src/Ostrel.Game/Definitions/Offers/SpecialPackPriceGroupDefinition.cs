/*
 * Reads a price point: its store id, its price in two currencies and the gems that come with it.
 * InitBy builds the gem reward and the price list from flat keys of the row.
 */
namespace Ostrel.Game.Definitions;

/// <summary>One price point of packs: the same pack costs different players differently.</summary>
public sealed class SpecialPackPriceGroupDefinition : Definition
{
    public string? Picture { get; private set; }

    /// <summary>
    /// Null until InitBy has run, although the type does not say so.
    /// </summary>
    public RewardDefinition RewardGems { get; private set; } = null!;

    public IReadOnlyList<ProductPriceDefinition> Prices { get; private set; } = [];

    public string? InappId { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Picture = data.Text("picture");
        RewardGems = ReadGems(data);
        // Both entries are always there, so GetUSDPrice finds one in this list.
        Prices = [new("EUR", data.Number("canvas_price_eur")), new("USD", data.Number("canvas_price_usd"))];
        InappId = data.InappId();
    }

    private RewardDefinition ReadGems(JsonView data) => new(Database)
    {
        ObjectType = ObjectType.Material,
        ObjectDefId = Material.Gem,
        Amount = data.Number("reward_gems"),
        PortalBonus = data.Int("portal_bonus_gems"),
    };
}
