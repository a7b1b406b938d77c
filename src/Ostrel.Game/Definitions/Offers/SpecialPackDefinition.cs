/*
 * Adds payment and login conditions, a store id and prices of its own to what the base pack reads.
 * InitBy lets the base read the shared values and the rewards first, then fills in the rest.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A pack of the older kind. The data hold none.</summary>
public sealed class SpecialPackDefinition : BaseSpecialPackDefinition, IPurchaseable
{
    public string? Picture { get; private set; }

    /// <summary>Conditions on what the player has paid so far; -1 for none.</summary>
    public double PaymentMax { get; private set; }

    public int Transactions { get; private set; }

    public double PaymentAvgMin { get; private set; }

    public double PaymentAvgMax { get; private set; }

    public double PaymentTwm { get; private set; }

    public int LoginCount { get; private set; }

    public int BigPackCount { get; private set; }

    public bool ActiveOnCurrentPlatform { get; private set; }

    public string? InappId { get; private set; }

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Picture = data.Text("picture");
        PaymentMax = data.Number("payment_max");
        Transactions = data.Int("transactions");
        PaymentAvgMin = data.Number("payment_avg_min");
        PaymentAvgMax = data.Number("payment_avg_max");
        PaymentTwm = data.Number("payment_twm");
        LoginCount = data.Int("login_count");
        // A missing key becomes -1, which means no condition, while a 0 written in the data stays
        // 0 and remains a condition.
        BigPackCount = data.Element.TryGetProperty("big_pack_count", out _) ? data.Int("big_pack_count") : -1;
        ActiveOnCurrentPlatform = StorePlatforms.IsActive(data.Text("platform"));
        InappId = data.InappId();
        Prices = data.List("prices", "price", ProductPriceDefinition.Read);
    }

    /// <summary>
    /// The base InitBy hands this to the list reader before this class has filled its own
    /// properties, so it must work from the row and Database alone.
    /// </summary>
    protected override RewardDefinition ReadReward(JsonView data) => RewardDefinition.Read(data, Database, RewardKeys.PortalBonus);
}
