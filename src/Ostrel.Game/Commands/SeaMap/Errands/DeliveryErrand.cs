/*
 * Works out stage, load and costs from the objective that a subclass supplies, anew at each
 * question. The load is capped by what the player owns, what the ship can carry and the
 * objective's Remaining. Costs and the send command both build on it.
 */
namespace Ostrel.Game.Commands;

/// <summary>Ships bring goods or sailors to a place until its goal is reached.</summary>
public abstract class DeliveryErrand<TPlace>(TPlace place, bool olderFlow) : Errand<TPlace>(place, olderFlow)
    where TPlace : MapLocationModel
{
    public abstract Objective Objective { get; }

    public override Stage Stage => Place.Done ? Stage.Done : Objective.Stage;

    public override bool Fetches => false;

    public override Load Load => LoadOutOf(Objective.Owned);

    public override MiniFleetCostsData Costs
    {
        get
        {
            var load = Load;
            // Missing sailors are counted against the load that an unlimited stock would give:
            // with a factor of 1 and enough Remaining, a ship for 10 whose captain adds 2 wants
            // 12, so 7 free ones leave 5 missing.
            return Objective.OfSailors
                ? new() { Sailors = load.Own, SailorsBonus = load.Bonus, SailorsMissing = LoadOutOf(int.MaxValue).Total - FreeSailors }
                : base.Costs with { MaterialId = MaterialId, MaterialAmount = load.Own, MaterialBonus = load.Bonus };
        }
    }

    protected override int MaterialId => Objective.MaterialId;

    protected override double Available => Objective.Owned;

    /// <summary>
    /// Sailors who are the load also count as the crew, so Crew is not added.
    /// </summary>
    protected sealed override SendShipCommand CreateSendCommand(ShipModel ship) =>
        Objective.OfSailors ? CreateSendCommand(ship, 0, Load.Total) : CreateSendCommand(ship, Load.Total, Crew);

    /// <param name="sailors">The crew of a ship with goods, or the load of one without.</param>
    protected abstract SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors);

    private Load LoadOutOf(double owned) => (Ship, Objective) switch
    {
        (null, _) => default,
        ({ } ship, { OfSailors: true } asked) => Load.Give(owned, ship.Sailors, Help.Crew, asked.MaterialKoef, asked.Remaining),
        ({ } ship, var asked) => Load.Give(owned, ship.Capacity, Help.Cargo, asked.MaterialKoef, asked.Remaining),
    };
}
