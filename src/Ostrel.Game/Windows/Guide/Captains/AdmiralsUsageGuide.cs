/*
 * Teaches the player to put the tutorial captain aboard a ship bound for an island. IsStartable
 * settles the island and the ship, and Run uses both, so it needs a successful check first.
 * OpenTavernFor is the stretch that a subclass may replace to reach the tavern through other
 * windows.
 */
namespace Ostrel.Game.Windows;

/// <summary>The first captain goes aboard a ship that could fetch coins.</summary>
public class AdmiralsUsageGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    private UpgradeableModel? _coinDest;
    private ShipModel? _ship;

    /// <summary>No way leads from the older list of ships to a place and its tavern.</summary>
    protected virtual bool HasWayToTavern => GameContext.PlayerModel.FleetID == UIView.FleetOverview2;

    private static FleetOverview2? Fleet => Shown<FleetOverview2>(UIView.FleetOverview2);

    protected sealed override bool IsLearnt => CaptainsAboard > 0;

    public sealed override bool IsStartable()
    {
        if (!RequiredTaskIsDone || TutorialCaptain is not { IsHired: true } || !PlayerIsFree || !HasWayToTavern)
            return false;
        // The island is kept once found, while the ship is looked up anew at each check because
        // its state and cargo change.
        _coinDest ??= GetCoinDest();
        _ship = _coinDest is null ? null : GetShipThatCanSailTo(_coinDest);
        return _ship is not null;
    }

    protected sealed override async Task Run()
    {
        await Step();
        if (IsInCity)
            await Press(UIView.MainHud, "btnMap", Right);
        await OpenTavernFor(_ship!);
        await Step();
        await Press(await Need(() => TutorialCaptain), "btnAction");
        await Step();
    }

    protected virtual async Task OpenTavernFor(ShipModel ship)
    {
        await Step();
        if (Fleet is null)
            await Press(UIView.MainHud, "btnFleet", Right);

        await Step();
        var fleet = await Need(() => Fleet);
        fleet.Show();
        // Scrolling comes before the press because the button is searched for in this ship's own
        // row, which may be null.
        fleet.ScrollToShip(ship);
        await Press(() => Fleet?.GetRenderer(ship)?.View.Find<Button>("btnSail"));

        await OpenCoinDest();
        await Step();
        await Press(UIView.SendShipInfo, "btnAdd", Right);
    }

    protected async Task OpenCoinDest()
    {
        await Step();
        await LookAt(_coinDest!, 1.5);
        await TapOnMap(_coinDest!);
    }

    /// <summary>The richer island once it has been found, else the first one.</summary>
    private static UpgradeableModel? GetCoinDest() =>
        GameContext.MapModel.GetLocation(3, ObjectType.Upgradeable) as UpgradeableModel is { IsHidden: false } richer
            ? richer
            : GameContext.MapModel.GetLocation(262, ObjectType.Upgradeable) as UpgradeableModel;

    /// <summary>One load must leave something to fetch, or the captain's help would not show.</summary>
    private static ShipModel? GetShipThatCanSailTo(UpgradeableModel island)
    {
        if (island.GetConfirmationPending(Now) || island.IsFinalProgressOnTheWay() || GameContext.SailorsModel.SailorsCount < island.Sailors)
            return null;
        // The cargo must be strictly smaller than what is missing. With a goal of 1000, progress
        // of 400 and a MaterialKoef of 2, 600 is missing: a capacity of 299 passes with 598, one
        // of 300 fails with 600.
        return GameContext.VesselsModel.Ships.FirstOrDefault(ship =>
            ship is { IsSubscription: false, State: ShipState.AtDocks or ShipState.Pending, CaptainNew: null, Captain: null, Cargo: null }
            && ship.Sailors >= island.Sailors && island.GoalProgress - island.CurrentProgress() > (double)ship.Capacity * island.MaterialKoef);
    }
}
