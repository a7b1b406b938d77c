/*
 * Reads a gem product with its prices, store id and sale time, and works out how many gems a
 * purchase gives. GemSale uses the two times to decide whether the product is on sale. Each reward
 * row adds up its own bonuses in GetFinalAmount, which builds on AmountOn and SaleBonusOn.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Gems for real money.</summary>
public sealed class ProductDefinition : Definition, IPurchaseable
{
    /// <summary>When its sale begins; 0 when it is always sold.</summary>
    public int StartTime { get; private set; }

    /// <summary>
    /// The first moment after the sale, as GemSale needs now to be below it. It plays no part there
    /// when StartTime is 0.
    /// </summary>
    public int EndTime { get; private set; }

    public bool IsFavourite { get; private set; }

    public string? Picture { get; private set; }

    public string? DescriptionLoc { get; private set; }

    public string? NameLoc { get; private set; }

    public bool ActiveOnCurrentPlatform { get; private set; }

    public string? InappId { get; private set; }

    public IReadOnlyList<ProductRewardDefinition> Rewards { get; private set; } = [];

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        // Only exactly 1 marks a favourite; 2 would not.
        IsFavourite = data.Int("favourite") == 1;
        Picture = data.Text("picture");
        DescriptionLoc = data.Text("description");
        NameLoc = data.Text("name_loc");
        ActiveOnCurrentPlatform = StorePlatforms.IsActive(data.Text("platform"));
        InappId = data.InappId();
        Rewards = data.List("rewards", "reward", static item => new ProductRewardDefinition(item));
        Prices = data.List("prices", "price", ProductPriceDefinition.Read);
    }
}

public sealed class ProductRewardDefinition(JsonView data)
{
    public int DefId { get; } = data.Int("id");

    public int Amount { get; } = data.Int("amount");

    public int PortalBonus { get; } = data.Int("portal_bonus");

    public int FbSaleBonus { get; } = data.Int("fb_sale_bonus");

    public int PortalSaleBonus { get; } = data.Int("portal_sale_bonus");

    public int PriceBonus { get; } = data.Int("price_bonus");

    public int AmountOn(bool isPortal) => Amount + (isPortal ? PortalBonus : 0);

    /// <summary>
    /// May be negative; GetFinalAmount cuts it off at 0. Amount 100, PortalBonus 20, PriceBonus 10
    /// and PortalSaleBonus 50 give 180 on the portal; elsewhere, with FbSaleBonus -1, they give
    /// 110.
    /// </summary>
    public int SaleBonusOn(bool isPortal) => isPortal ? PortalSaleBonus : FbSaleBonus;

    /// <summary>Everything that is given: on the portal and in a sale it is more.</summary>
    public double GetFinalAmount(bool isPortal) => AmountOn(isPortal) + PriceBonus + Math.Max(0, SaleBonusOn(isPortal));
}
