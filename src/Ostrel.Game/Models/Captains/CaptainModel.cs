namespace Ostrel.Game.Models;

/// <summary>A hired captain of the older kind: one bonus, for a number of voyages.</summary>
public sealed class CaptainModel(CaptainDefinition definition, int objectId, int charges, int created, int bonusAmount, string? sourceType)
    : INotification
{
    public CaptainDefinition Definition { get; } = definition;

    public int ObjectId { get; } = objectId;

    /// <summary>Voyages left.</summary>
    public int Charges { get; set; } = charges;

    public int Created { get; } = created;

    /// <summary>Settled when the captain was hired.</summary>
    public int BonusAmount { get; } = bonusAmount;

    public string? SourceType { get; } = sourceType;

    /// <summary>0 while ashore.</summary>
    public int ShipId { get; set; }

    public bool AssignedToShip => ShipId != 0;

    public int DefId => Definition.DefId;

    public string? BonusType => Definition.BonusType;

    public int BonusObjectId => Definition.BonusObjectId;

    /// <summary>The material of the bonus; 0 for all.</summary>
    public int MaterialId => Definition.BonusObjectId;

    public int EventId => Definition.EventId;

    public int Rarity => Definition.Rarity;

    public string? Texture => Definition.Texture;

    public string? NameLoc => Definition.NameLoc;

    /// <summary>The place of the kind of bonus in lists.</summary>
    public int BonusOrder => BonusType switch
    {
        CaptainDefinition.CapacityFlat => 1,
        CaptainDefinition.MaterialProfitPct => 2,
        CaptainDefinition.CrewFlat => 3,
        CaptainDefinition.SailorsFlat => 4,
        CaptainDefinition.XpProfitPct => 5,
        _ => 0,
    };

    /// <summary>So many sailors fewer are taken for a voyage.</summary>
    public int SailorsFlat => BonusOf(CaptainDefinition.SailorsFlat);

    /// <summary>The ship counts as having so many sailors more.</summary>
    public int CrewFlat => BonusOf(CaptainDefinition.CrewFlat);

    public int CapacityFlat => BonusOf(CaptainDefinition.CapacityFlat);

    /// <summary>A factor: 1 without such a bonus.</summary>
    public double XpProfitPct => 1 + BonusOf(CaptainDefinition.XpProfitPct) / 100.0;

    public ObjectType ObjectType => Definition.ObjectType;

    public NotificationType NotifType => NotificationType.Info;

    public int NotifId => ObjectId;

    /// <summary>A share on top: 0 without such a bonus.</summary>
    public double MaterialsProfitPct(int materialId) =>
        MaterialId == 0 || MaterialId == materialId ? BonusOf(CaptainDefinition.MaterialProfitPct) / 100.0 : 0;

    public override string ToString() => $"objectId:{ObjectId}\ndefId: {DefId}";

    private int BonusOf(string type) => BonusType == type ? BonusAmount : 0;
}
