namespace Ostrel.Game.Models;

/// <summary>A place without a goal, where a ship may always take as much as it holds.</summary>
public abstract class TraderModel(MapLocationDefinition definition) : MapLocationModel(definition)
{
    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) =>
        captain.BonusType == CaptainDefinition.CapacityFlat || HelpsTheCrew(ship, captain);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) => captain.Def.BonusType switch
    {
        CaptainNewDefinition.CrewBonus => LacksCrew(ship),
        CaptainNewDefinition.FlatCargoBonus => true,
        _ => false,
    };

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        OlderCaptainsServe && (captain.BonusType == CaptainDefinition.CapacityFlat ? UsesExtraRoom(ship, shipData) : HelpsTheCrew(ship, captain));

    /// <summary>Whether the voyage counts as one that the ship could not make without a larger hold.</summary>
    protected abstract bool UsesExtraRoom(ShipModel ship, BaseShipData shipData);
}
