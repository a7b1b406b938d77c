namespace Ostrel.Game.Commands;

/// <summary>An empty ship sails to a place and comes home with its hold full of one material.</summary>
public abstract class FetchErrand<TPlace>(TPlace place, bool olderFlow) : Errand<TPlace>(place, olderFlow)
    where TPlace : MapLocationModel
{
    /// <summary>The place counts a ship's hold so many times.</summary>
    public virtual int MaterialKoef => Place.MaterialKoef;

    public override Load Load => Ship is { } ship ? Load.Fetch(ship.Capacity, Help.Cargo, Help.Percent, MaterialKoef, Remaining) : default;

    public virtual StorageState Storage =>
        !Place.GivesCommodity ? StorageState.Ok
        : StorageRoom.Capacity < 1 ? StorageState.Missing
        : StorageRoom.IsFull ? StorageState.Full
        : StorageState.Ok;

    public override MiniFleetCostsData Costs => base.Costs.With(Storage);

    /// <summary>What the place still has to give.</summary>
    public virtual double Remaining => int.MaxValue;

    /// <summary>The list of ships has looked at the storehouse already; one that filled up while sailors were bought stops nobody.</summary>
    protected override bool SailsWithFullStorage => !OlderFlow;
}
