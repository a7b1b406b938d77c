namespace Ostrel.Game.Commands;

/// <summary>What the captain of a ship adds to a voyage.</summary>
/// <param name="Cargo">More room in the hold.</param>
/// <param name="Crew">The ship counts as having so many sailors more.</param>
/// <param name="SailorsSaved">So many of the crew that a place asks for stay at home.</param>
/// <param name="Percent">A share on top of what is fetched, 0.2 for a fifth.</param>
public readonly record struct CaptainHelp(int Cargo, int Crew, int SailorsSaved, double Percent)
{
    /// <param name="olderFlow">Captains who are hired for some voyages count only there, and then before the others.</param>
    public static CaptainHelp Of(ShipModel? ship, ObjectType place, int materialId, bool olderFlow) => ship switch
    {
        { Captain: { } hired } when olderFlow => new(hired.CapacityFlat, hired.CrewFlat, hired.SailorsFlat, hired.MaterialsProfitPct(materialId)),
        { CaptainNew: { } captain } =>
            new(captain.GetCapacityFlat(materialId, place), captain.CrewFlat, 0, captain.GetMaterialsProfitPct(materialId, place)),
        _ => default,
    };
}
