namespace Ostrel.Game.Windows;

/// <summary>A word on crews, when a place first asks for more sailors than the chosen ship holds.</summary>
public sealed class ShipCrewControllerNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() =>
        IsOnMap && GameContext.VesselsModel.GetSendShipData() is not null && IsInFront(UIView.DestinationUnableToVisit)
        && Shown<DestinationUnableToVisit>(UIView.DestinationUnableToVisit)?.IsCrewMissing() == true;

    protected override Task Run() => Step();
}
