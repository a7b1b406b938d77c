/*
 * Reaches the tavern through the island's list of ships instead of the fleet window, while the
 * checks and the remaining steps are inherited.
 */
namespace Ostrel.Game.Windows;

/// <summary>In the newer flow the ship is chosen in the island's window.</summary>
public sealed class AdmiralsUsageGuideNSF(PersonalTaskNew task) : AdmiralsUsageGuide(task)
{
    protected override bool HasWayToTavern => true;

    private static IShipListWindow? Island => UI.ControllerFor(UIView.UpgradeableSendShip2) as IShipListWindow;

    protected override async Task OpenTavernFor(ShipModel ship)
    {
        await OpenCoinDest();
        await Step();
        var island = await Need(() => Island);
        island.ScrollToShip(ship);
        Guide.Chosen = ship;
        // A ship that is already chosen needs no select press, so the lesson goes on to her
        // captain button.
        if (island.ChosenShip != ship)
            await Press(() => Island?.GetBtnForShip(ship, "btnSelect"));
        await Step();
        await Press(() => Island?.GetBtnForShip(ship, "btnCaptain"));
    }
}
