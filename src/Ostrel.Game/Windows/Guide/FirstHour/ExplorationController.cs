/*
 * Puts the goods that the contractor still lacks in the store, sails to him and has a ship sent.
 * Teach fixes these steps and leaves the sending to Deliver, which a subclass may replace. The
 * goal depends on whether another lesson of the same type follows.
 */
namespace Ostrel.Game.Windows;

/// <summary>Wood goes to the second contractor. He needs two loads, so the older flow has this lesson twice.</summary>
public class ExplorationController(PersonalTaskNew task) : FirstHourLesson(task)
{
    protected override GuideHudParts Known => Trade | GuideHudParts.Level;

    /// <summary>
    /// One load is enough if this lesson comes again; otherwise the contractor must be done or have
    /// his final progress on the way.
    /// </summary>
    protected override bool? GoalReached => Outpost1Contractor is { } contractor && (IsSupplied(contractor) || (ComesAgain && HasGoods(contractor)));

    private bool ComesAgain => GameContext.PersonalGuideModelNew!.Tasks!.Any(other => other.Type == Type && other.RequiredTaskId == GuideTaskId);

    protected static bool IsSupplied(ContractorModel contractor) => contractor.Done || contractor.IsFinalProgressOnTheWay();

    protected sealed override async Task Teach()
    {
        var contractor = await Need(() => Outpost1Contractor);
        LendGoods(contractor);
        await SetSail(glideSeconds: 1);

        await (HasGoods(contractor) ? LookAt(contractor, 0) : TravelFromHomeTo(contractor));
        await Step(new GuideTarget(contractor, ThingSize, ThingSize));
        await TapOnMap(contractor);

        await Step();
        await Delay(Glance);
        await Deliver(contractor);
        await Step();
    }

    protected virtual Task Deliver(ContractorModel contractor) => Send(static () => ButtonOf(UIView.ContractorSendShip, "btnSend"), backToCity: true);
}
