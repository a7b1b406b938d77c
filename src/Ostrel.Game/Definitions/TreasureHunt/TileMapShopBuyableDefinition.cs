/*
 * Holds the name, description, in-app id and prices of something sold in an island's shop, as
 * InitBy reads them from JSON.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Something that the shop of an island sells for real money.</summary>
public sealed class TileMapShopBuyableDefinition : Definition, IPurchaseable
{
    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    public string? InappId { get; private set; }

    /// <summary>
    /// Null until InitBy has run, unlike the lists of TileMapDefinition, which start empty.
    /// </summary>
    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        InappId = data.InappId();
        Prices = data.List("prices", "price", ProductPriceDefinition.Read);
    }
}
