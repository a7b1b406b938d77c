namespace Ostrel.Game.Models;

/// <summary>What a contract of any kind asks of a ship, and so which captains are of use to it.</summary>
/// <param name="OfSailors">It asks for sailors, not for goods.</param>
/// <param name="Crew">The crew that a ship with goods needs.</param>
/// <param name="Remaining">What is neither delivered nor under way.</param>
internal readonly record struct Delivery(bool OfSailors, int MaterialKoef, int Crew, double Remaining = 0)
{
    public bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => captain.BonusType switch
    {
        CaptainDefinition.CapacityFlat => NeedsMoreRoom(ship, available),
        CaptainDefinition.CrewFlat => NeedsMoreCrew(ship, available),
        CaptainDefinition.SailorsFlat => !OfSailors && Crew > 0,
        CaptainDefinition.XpProfitPct => true,
        _ => false,
    };

    public bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) => captain.Def.BonusType switch
    {
        CaptainNewDefinition.CrewBonus => NeedsMoreCrew(ship, available),
        CaptainNewDefinition.FlatCargoBonus or CaptainNewDefinition.FlatCargoBonusForContractors => NeedsMoreRoom(ship, available),
        _ => false,
    };

    public bool ChargeCaptain(ShipModel ship, CaptainModel captain) => captain.BonusType switch
    {
        CaptainDefinition.CapacityFlat => !OfSailors && ship.Capacity * MaterialKoef < ship.CapacityUsed,
        CaptainDefinition.CrewFlat => ship.Sailors < (OfSailors ? ship.SailorsUsed : Crew),
        CaptainDefinition.SailorsFlat => !OfSailors && Crew > 0,
        CaptainDefinition.XpProfitPct => true,
        _ => false,
    };

    private bool NeedsMoreRoom(ShipModel ship, double available) =>
        !OfSailors && Math.Min(available, Remaining) > ship.Capacity * MaterialKoef;

    private bool NeedsMoreCrew(ShipModel ship, double available) =>
        OfSailors ? Math.Min(available, Remaining) > ship.Sailors * MaterialKoef : ship.Sailors < Crew;
}
