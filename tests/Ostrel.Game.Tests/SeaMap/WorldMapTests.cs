/*
 * Plays the shipped map instead of invented places, to show that it can be completed, that saving
 * and loading keep it the same, and that event guests come and go on time. Shown lists the visible
 * places as sorted text, which lets a test compare the map before and after a restart. Progress is
 * set directly and confirmed by command, so no ship has to sail.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>The game's own sea, from the first contract to the last island.</summary>
public sealed class WorldMapTests : SeaTest
{
    private const int Day = SynchronizedTime.OneDayInSeconds;

    private static IEnumerable<string> Shown => Everything.Where(place => !place.IsHidden).Select(place => $"{place.ObjectType} {place.DefId}").Order();

    [Fact]
    public void ANewPlayerSeesHisFirstContractorAndHisFirstSource()
    {
        Start("""{"level":1}""");

        Assert.Equal(["contractor 652", "hometown 1", "outpost 1", "upgradeable 261"], Shown);
    }

    /// <summary>
    /// A crossroad shuts the way that was not chosen, so each option leaves two contractors hidden
    /// for good: 668 and 673 with option 0, 667 and 672 with option 1.
    /// </summary>
    [Theory]
    [InlineData(0, 668, 673)]
    [InlineData(1, 667, 672)]
    public void EveryPlaceOpensTheMomentItsWayIsFreeExceptTheWaysNotTaken(int option, int deepWayNotTaken, int nearWayNotTaken)
    {
        Start("""{"level":41}""");
        // Searches afresh in each round, because finishing a place opens others and Restart
        // replaces the models. The loop ends when no visible contractor, outpost or crossroad is
        // left undone.
        while (Everything.FirstOrDefault(place => place is { IsHidden: false, Done: false } and (ContractorModel or OutpostModel or CrossroadModel)) is { } next)
        {
            // One confirmation need not finish a place, so it is filled to its current goal and
            // confirmed until it is done. A crossroad has no goal and gets 0.
            while (!next.Done)
            {
                next.UpdateProgress((next as ContractorModel)?.GoalProgress ?? (next as OutpostModel)?.GoalProgress ?? 0);
                BaseCommand finish = next switch
                {
                    ContractorModel contractor => new ConfirmContractCommand(contractor),
                    OutpostModel outpost => new OutpostConfirmCommand(outpost),
                    _ => new ChooseCrossroadOptionCommand((CrossroadModel)next, option),
                };
                finish.Execute();
            }
            // What opened during play must be the same as what loading works out from the save.
            var shown = Shown.ToList();
            Restart();
            Assert.Equal(shown, Shown);
        }

        ObjectType[] kinds =
        [
            ObjectType.Contractor, ObjectType.GlobalContractor, ObjectType.EndlessContractor, ObjectType.Outpost, ObjectType.Shiptreasure, ObjectType.Crossroad,
            ObjectType.Dealer, ObjectType.Marketplace, ObjectType.Supplier, ObjectType.Upgradeable, ObjectType.Refresheable,
        ];
        // Places that belong to an event are left out, since their visibility depends on the date
        // and not on progress.
        var all = kinds.SelectMany(Rules.GetAll<MapLocationDefinition>).Where(place => place.EventId == 0).Select(place => $"{place.ObjectType} {place.DefId}");
        Assert.Equal([$"contractor {deepWayNotTaken}", $"contractor {nearWayNotTaken}"], all.Except(Shown).Order());
        Assert.Empty(Warnings);
        AssertSavingAllocatesNothing();
    }

    [Theory]
    [InlineData("outpost", 1338, 3, true)]
    [InlineData("supplier", 2, 9, false)]
    [InlineData("dealer", 4, 15, true)]
    public void AnEventsGuestOpensSixHoursLateAndLeavesWithIt(string kind, int id, int day, bool seenEarly)
    {
        Have("outpost", """{"def_id":1333,"done":1}""");
        Start();
        var guest = Find(kind, id)!;
        Assert.True(guest.IsHidden);

        // Days count from 1, so day 3 means two whole days and one hour: the event is on, but its
        // guest is not open yet. Some guests are already visible and locked by then, others still
        // hidden.
        PassSeconds((day - 1) * Day + 3600);
        Assert.Equal((seenEarly, seenEarly), (!guest.IsHidden, guest.IsLocked));
        // Now seven hours into the day, past the delay of six.
        PassSeconds(6 * 3600);
        Assert.Equal((false, false), (guest.IsHidden, guest.IsLocked));
        // Goes exactly to the end time, at which the guest must already be gone.
        PassSeconds(GameContext.EventsModel.GetEvent(guest.EventId)!.EndTime - Now);
        Assert.True(guest.IsHidden);
    }

    private static void AssertSavingAllocatesNothing()
    {
        ISavedModel[] models = [Map, Contractors, GameContext.GlobalContractorsModel, Outposts];
        var buffer = new System.Buffers.ArrayBufferWriter<byte>(1 << 18);
        using var json = new Utf8JsonWriter(buffer);
        long allocated = 0;
        // The first round may allocate while code and buffers are used for the first time; its
        // figure is overwritten, and the second round is the one that counts. The large buffer
        // keeps growth out of the measurement.
        for (var round = 0; round < 2; round++)
        {
            json.Reset();
            var before = GC.GetAllocatedBytesForCurrentThread();
            json.WriteStartObject();
            foreach (var model in models)
                model.Write(json);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, allocated);
    }
}
