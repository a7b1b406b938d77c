/*
 * Leads the player to sea, to the pay of the second contractor, to the confirming of the first
 * outpost and home again. Teach fixes the order and is sealed; a subclass changes only the windows
 * and buttons, through the two tuples that Teach and TakePay read. GoalReached looks at the
 * outpost alone, so the pay by itself does not complete the lesson.
 */
namespace Ostrel.Game.Windows;

/// <summary>The second contractor pays, and the first outpost lifts the fog.</summary>
public class Exploration2Controller(PersonalTaskNew task) : FirstHourLesson(task)
{
    protected override GuideHudParts Known => Trade | GuideHudParts.Level | GuideHudParts.FishAmount;

    protected override bool? GoalReached => Outpost1 is { Done: true };

    protected virtual (UIView View, string Collect, string Leave) ContractorWindow => (UIView.ContractorSendShip, "btnCollect", "btnOk");

    protected virtual (UIView View, string Discover) OutpostWindow => (UIView.OutpostSendShip, "btnDiscover");

    protected sealed override async Task Teach()
    {
        await Step();
        await GoToSea();

        var contractor = await Need(() => Outpost1Contractor);
        // The number matches the three Step calls in TakePay; a step added there must be counted
        // here too.
        if (contractor.Done)
            SkipSteps(3);
        else
            await TakePay(contractor);

        // The outpost is taken only while its confirmation is pending, so one that is already done
        // does not match.
        var outpost = await Need(() => Outpost1 is { } tower && tower.GetConfirmationPending(Now) ? tower : null);
        await LookAt(outpost, SeaGlide);
        await Step(new GuideTarget(outpost, ThingSize, ThingSize));
        await TapOnMap(outpost);
        await Step();
        await Press(OutpostWindow.View, OutpostWindow.Discover);
        await Delay(1);

        await Step();
        await GoHome(before: LookAtDocks);
        await Step();
    }

    private async Task TakePay(ContractorModel contractor)
    {
        await Step();
        await TravelFromHomeTo(contractor);
        await TapOnMap(await WaitForDelivery(contractor));
        await Step();
        await Delay(Glance);
        await Press(ContractorWindow.View, ContractorWindow.Collect, before: () => Hud.Show(GuideHudParts.GemsAmount));
        await Step();
        await TakeLeave(ContractorWindow.View, ContractorWindow.Leave);
    }
}
