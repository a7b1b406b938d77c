/*
 * Gives a supplier's travel times, voyage figures and captain rules, nearly all of them by the
 * SupplierMaterialId that the ship carries. That id is looked up in the definition for figures and
 * in the sorted Materials for times. An id that the supplier lacks yields null figures and a time
 * of 0. Captain questions that are not about a material bonus go on to TraderModel, which calls
 * back into UsesExtraRoom.
 */
namespace Ostrel.Game.Models;

/// <summary>Loads a ship with one of its materials, each with a voyage of its own length.</summary>
public sealed class SupplierModel(SupplierDefinition definition) : TraderModel(definition)
{
    private const int FirstMaterial = 1;

    private static readonly Logger Log = Logger.Of<SupplierModel>();

    public override SupplierDefinition Definition => (SupplierDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Supplier;

    public override bool GivesCommodity => true;

    /// <summary>In the order in which the player gets them.</summary>
    public IReadOnlyList<SupplierMaterialDefinition> Materials =>
        field ??= [.. (Definition.Materials ?? []).Order(Comparer<SupplierMaterialDefinition>.Create(SortByPlayerLevel))];

    /// <summary>
    /// Ties on the level fall to the lower id: (3, 7) comes before (3, 9), and both before (4, 1).
    /// </summary>
    public static int SortByPlayerLevel(SupplierMaterialDefinition a, SupplierMaterialDefinition b) =>
        (a.PlayerLevel, a.Id).CompareTo((b.PlayerLevel, b.Id));

    public bool MaterialUnlocksAtLevel(int level) => Materials.Any(material => material.PlayerLevel == level);

    /// <summary>For its first material.</summary>
    public override int TravelTime => TravelTimeFor(FirstMaterial);

    public override int GetTravelTime(ShipModel ship) => TravelTimeFor(ship.SupplierMaterialId);

    public override VoyageFigures? FiguresFor(ShipModel ship) => Definition.GetMaterialById(ship.SupplierMaterialId) is { } material
        ? new VoyageFigures(Sailors, ship.CapacityUsed, material.MaterialKoef, ObjectType.Material, material.OutputId)
        : null;

    /// <summary>
    /// A material captain is charged only if the cargo exceeds what the hold yields unaided:
    /// capacity 100 at a koef of 2 makes 200, so 220 charges him and 200 does not.
    /// </summary>
    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        captain.BonusType == CaptainDefinition.MaterialProfitPct
            ? OlderCaptainsServe && IsCaptainUsable(ship, captain, 0)
                && ship.Capacity * Definition.GetMaterialKoefById(ship.SupplierMaterialId) < ship.CapacityUsed
            : base.ChargeCaptain(ship, captain, shipData);

    /// <summary>
    /// Any material of the supplier may match the bonus, not just the one that the ship has chosen;
    /// a BonusObjectId of 0 fits them all.
    /// </summary>
    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) =>
        captain.BonusType == CaptainDefinition.MaterialProfitPct
            ? captain.BonusObjectId == 0 || Definition.GetMaterialByOutputId(captain.BonusObjectId) is not null
            : base.IsCaptainUsable(ship, captain, available);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        captain.Def.BonusType == CaptainNewDefinition.SupplierBonus || base.IsCaptainNewUsable(ship, captain, available);

    /// <summary>
    /// A CapacityFlat captain is thus charged whenever older captains serve, without a look at the
    /// cargo.
    /// </summary>
    protected override bool UsesExtraRoom(ShipModel ship, BaseShipData shipData) => true;

    private int TravelTimeFor(int id)
    {
        // A ship at sea asks in every frame.
        for (var i = 0; i < Materials.Count; i++)
        {
            if (Materials[i].Id == id)
                return Materials[i].TravelTime;
        }
        Log.Warn("Supplier {0} has no material {1}.", DefId, id);
        return 0;
    }
}
