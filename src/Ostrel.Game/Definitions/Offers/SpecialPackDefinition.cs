using Ostrel.Game.Foundation;

namespace Ostrel.Game.Definitions;

/// <summary>A pack of the older kind. The data hold none any more.</summary>
public sealed class SpecialPackDefinition : Definition, IPurchaseable
{
    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    /// <summary>The state of the pack's window.</summary>
    public string? Type { get; private set; }

    public bool PortalLink { get; private set; }

    public string? Picture { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>0 for no end.</summary>
    public int EndTime { get; private set; }

    public int ReqLevel { get; private set; }

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; private set; }

    public bool EarlyLevelStart { get; private set; }

    /// <summary>Conditions on what the player has paid so far; -1 for none.</summary>
    public double PaymentMax { get; private set; }

    public int Transactions { get; private set; }

    public double PaymentAvgMin { get; private set; }

    public double PaymentAvgMax { get; private set; }

    public double PaymentTwm { get; private set; }

    /// <summary>Of one set only one pack is sold; 0 for none.</summary>
    public int ExclusiveSet { get; private set; }

    /// <summary>Seconds on offer; 0 until the end time.</summary>
    public int Duration { get; private set; }

    /// <summary>Seconds before another pack may follow.</summary>
    public int Cooldown { get; private set; }

    public bool Obsolete { get; private set; }

    public int EventId { get; private set; }

    /// <summary>Names the groups of players who see it; null for all.</summary>
    public string? Segment { get; private set; }

    public int LoginCount { get; private set; }

    public int BigPackCount { get; private set; }

    public bool ActiveOnCurrentPlatform { get; private set; }

    public string? InappId { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        Type = data.Text("type");
        PortalLink = data.Flag("portal_link");
        Picture = data.Text("picture");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        ReqLevel = data.Int("req_level");
        MaxLevel = data.Int("max_level");
        EarlyLevelStart = data.Flag("early_level_start");
        PaymentMax = data.Number("payment_max");
        Transactions = data.Int("transactions");
        PaymentAvgMin = data.Number("payment_avg_min");
        PaymentAvgMax = data.Number("payment_avg_max");
        PaymentTwm = data.Number("payment_twm");
        ExclusiveSet = data.Int("exclusive_set");
        Duration = data.Int("duration");
        Cooldown = data.Int("cooldown");
        Obsolete = data.Flag("obsolete");
        EventId = data.Int("event_id");
        Segment = data.Text("segment") is { Length: > 0 } segment ? segment : null;
        LoginCount = data.Int("login_count");
        BigPackCount = data.Element.TryGetProperty("big_pack_count", out _) ? data.Int("big_pack_count") : -1;
        ActiveOnCurrentPlatform = StorePlatforms.IsActive(data.Text("platform"));
        InappId = data.InappId();
        Rewards = data.List("rewards", "reward", item => RewardDefinition.Read(item, Database, RewardKeys.PortalBonus));
        Prices = data.List("prices", "price", ProductPriceDefinition.Read);
    }
}
