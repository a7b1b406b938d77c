/*
 * Leads the player through his first trade: pay from the contractor, a voyage for wood, and
 * unloading at the docks. Teach reads the state of the game to find which parts are already done,
 * and passes over those with SkipSteps, so its counts must match the steps of the parts left out.
 * Subclasses may replace Claim and SendForWood.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player takes his first pay, sends the ship for wood and unloads it.</summary>
public class ConfirmContractorController(PersonalTaskNew task) : FirstHourLesson(task)
{
    private const int CargoSize = 200;
    private const int SecondsToWatchTheShip = 9;
    protected const double SecondsToWatchTheGain = 2;

    protected override GuideHudParts Known => GuideHudParts.WoodAmount | GuideHudParts.CoinAmount;

    protected override bool? GoalReached =>
        FirstContractor is { Done: true } && (IsDone || HasUnloadedWood);

    /// <summary>How many steps <see cref="SendForWood"/> has.</summary>
    protected virtual int StepsToSend => 1;

    /// <summary>
    /// The level is checked too, so an island beyond level 1 counts even when its current progress
    /// is 0.
    /// </summary>
    private static bool HasSailedForWood => Bamboo is { } island && (island.CurrentProgress() > 0 || island.Level > 1);

    /// <summary>
    /// No ship may still hold cargo, so wood that is on its way or waiting at the docks does not
    /// count as unloaded.
    /// </summary>
    private static bool HasUnloadedWood => HasSailedForWood && !GameContext.VesselsModel.Ships.Any(static ship => ship.Cargo is not null);

    private static bool IsShipOut => GameContext.VesselsModel.Ships.Any(static ship => ship.State is ShipState.FromDocks or ShipState.AtSea);

    private static ShipCargoModel? CargoAtDocks =>
        GameContext.VesselsModel.Ships.FirstOrDefault(static ship => ship is { State: ShipState.AtDocks, Cargo: not null })?.Cargo;

    protected override async Task Teach()
    {
        var contractor = await Need(() => FirstContractor);
        // The four steps are the one in TakePay and the three in Claim.
        if (contractor.Done)
            SkipSteps(4);
        else
            await TakePay(contractor);

        if (HasSailedForWood)
            SkipSteps(4 + StepsToSend);
        else
            await SailForWood();

        // Only the way home is left.
        if (HasUnloadedWood)
        {
            // These are the step for watching the ship and the one for unloading her.
            SkipSteps(2);
            await GoHome();
            return;
        }

        // The time in which he reads counts.
        var watchedUntil = Now + SecondsToWatchTheShip;
        await Step();
        // If the step began at 100 and ended at 106, 3 of the 9 seconds remain. The wait is
        // dropped when no ship is leaving or at sea.
        if (IsOnMap)
            await Delay(watchedUntil - Now, unless: static () => !IsShipOut);
        await GoHome();

        LookAtDocks();
        await Step();
        var cargo = await Need(() => CargoAtDocks, ShipsAreUnderWay);
        LookAt(cargo.Ship);
        await TapInCity(cargo, CargoSize);
        await Delay(SecondsToWatchTheGain);
    }

    /// <summary>Three steps: the contractor, his pay, and leaving him.</summary>
    protected virtual async Task Claim(ContractorModel contractor)
    {
        await Step();
        await TapOnMap(await WaitForDelivery(contractor));
        await Step();
        await Delay(Glance);
        await Press(UIView.ContractorSendShip, "btnCollect");
        await Step();
        await TakeLeave(UIView.ContractorSendShip, "btnOk");
    }

    /// <summary>
    /// An override with a different number of steps must change StepsToSend as well: with two steps
    /// it returns 2, and Teach then skips 6 instead of 5.
    /// </summary>
    protected virtual async Task SendForWood()
    {
        await Step();
        // The player is kept at sea because Teach lets him watch the ship before it takes him
        // home.
        await Send(static () => ButtonOf(UIView.UpgradeableSendShip, "btnSend"), backToCity: false);
    }

    private async Task TakePay(ContractorModel contractor)
    {
        await Step();
        if (IsInCity)
            Hud.Show(GuideHudParts.Map);
        await GoToSea();
        await Claim(contractor);
    }

    private async Task SailForWood()
    {
        // Who quit over his reward comes back into the city, and needs no way there.
        if (IsInCity)
            SkipSteps(1);
        else
            await Step();
        Hud.Show(GuideHudParts.Home);
        await GoHome(before: LookAtDocks);
        await SetSail();

        var island = await Need(() => Bamboo);
        await LookAt(island, SeaGlide);
        await Step(new GuideTarget(island, ThingSize, ThingSize));
        await TapOnMap(island);
        await SendForWood();
    }
}
