namespace Ostrel.Game.Commands;

/// <summary>One ship fetches the chest of a wreck or a treasure; it needs nothing but its crew.</summary>
public sealed class SalvageErrand(SalvageModel place, bool olderFlow) : Errand<SalvageModel>(place, olderFlow)
{
    public override Stage Stage => Place.ProgressOnTheWay >= 1 || Place.Done ? Stage.OnTheWay : Stage.Open;

    public override Load Load => default;

    /// <summary>What the window showed when the ship left, for the log of wrecks.</summary>
    public string ViewStates { get; set; } = "";

    /// <summary>The server may have taken a wreck away.</summary>
    protected override bool IsWorthSailing => Place is not ShipwreckModel || GameContext.MapModel.GetLocation(Place.UniqueId, Place.ObjectType) == Place;

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => Place is ShipwreckModel wreck
        ? new SendShipWreckCommand(ship, wreck, Crew, ViewStates)
        : new SendShiptreasureCommand(ship, (ShiptreasureModel)Place, Crew);
}
