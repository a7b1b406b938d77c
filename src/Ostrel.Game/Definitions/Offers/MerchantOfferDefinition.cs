namespace Ostrel.Game.Definitions;

/// <summary>A ship for sale for some time.</summary>
public sealed class MerchantOfferDefinition : Definition
{
    public bool Enabled { get; private set; }

    public int ReqLevel { get; private set; }

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; private set; }

    public int ShipDefId { get; private set; }

    /// <summary>Seconds.</summary>
    public int OfferTime { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>By so many hundredths the shipyard asks more.</summary>
    public int Discount { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Enabled = data.Flag("enabled");
        ReqLevel = data.Int("req_level");
        MaxLevel = data.Int("max_level");
        ShipDefId = data.Int("ship_def_id");
        OfferTime = data.Int("offer_time");
        StartTime = data.Int("start_time");
        Discount = data.Int("discount");
    }
}
