/*
 * Greets the player behind a full overlay, then lifts it while a ShipFollower keeps the camera on
 * the incoming ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>The pilot greets the player; then the curtain lifts, and the first ship sails in.</summary>
public sealed class GameStartController(PersonalTaskNew task) : FirstHourLesson(task)
{
    private const double CurtainSeconds = 4;
    private const int SailSeconds = 8;

    protected override GuideHudParts Known => GuideHudParts.None;

    protected override async Task Teach()
    {
        Guide.SetOverlay(1, 0);
        await Step();
        await Read();
        Guide.SetOverlay(0, CurtainSeconds);
        if (ShipAtDocks is not { Dock: { } dock } ship)
            return;
        var hasArrived = false;
        // With an entrance of 20 seconds this passes 12, leaving the 8 that the follower is given.
        ship.SetSailToDocks(fastShips: false, dock.Entrance.Seconds - SailSeconds);
        Own(new ShipFollower(ship, SailSeconds, () => hasArrived = true));
        await Delay(CurtainSeconds - 1);
        await Step();
        // The follower's timer sets the flag, not the docking itself.
        await WaitUntil(() => hasArrived);
    }
}
