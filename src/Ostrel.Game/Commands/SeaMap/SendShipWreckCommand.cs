/*
 * Sends a ship to a wreck as the base does, then writes the state of ship, wreck and window to the
 * wreck log.
 */
namespace Ostrel.Game.Commands;

/// <param name="currentStates">The states of the window that sends it, for the log of wrecks.</param>
public sealed class SendShipWreckCommand(ShipModel ship, ShipwreckModel wreck, int sailorsUsed, string currentStates = "")
    : SendShipCommand(ship, sailorsUsed)
{
    protected override void Run()
    {
        // Must come first: the log line below reads the wreck's progress after the base has told
        // it to expect the voyage.
        base.Run();
        ShipwreckDebugLog.AddLog(
            Now,
            "SendShipWreckCommand",
            $"shipId {Ship.ObjectId} wreckId {wreck.ObjectId} progressOnTheWay {wreck.ProgressOnTheWay}"
            + $" isHidden {(wreck.IsHidden ? "true" : "false")} currentStates {currentStates}");
    }

    protected override BaseTask CreateTask() => new SendShipwreckTask { ObjectId = Ship.ObjectId, WreckId = wreck.ObjectId };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = wreck };
}
