/*
 * Plays visits to the sea map and checks that late rooms and event guests can be reached with a
 * click. One story finishes an outpost and then visits the places it unlocks, while the other
 * keeps a guest's window open past the end of its event. Both go through Open, which taps a place,
 * expects a close button and escapes again, so that the next tap meets the map and not a window.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>The rooms of the later levels and the guests of the events can be seen and clicked.</summary>
public sealed class FarRoomStories : Story
{
    [Theory]
    [InlineData(1339, 29)]
    [InlineData(1340, 34)]
    [InlineData(1341, 38)]
    [InlineData(1342, 41)]
    public void AnOutpostLiftsTheCloudsFromAllThatLiesBehindIt(int outpostId, int level)
    {
        using var player = Play(City.AtLevel(level).WithOpen(ObjectType.Outpost, outpostId));
        var outpost = GameContext.Definitions.GetDefinition<OutpostDefinition>(ObjectType.Outpost, outpostId)!;
        // The query is lazy: PlaceOf runs inside the foreach below, after the outpost is finished.
        // Unlocked outposts are left out.
        var room = from opened in outpost.UnlockedLocations!
                   let kind = ObjectType.From(opened.ObjectType)!
                   where kind != ObjectType.Outpost
                   from id in opened.Ids
                   select player.PlaceOf(kind, id);
        player.GoToMap();

        player.Finish(GameContext.OutpostsModel.GetOutpost(outpostId)!);
        player.WaitForServer();
        player.Wait(seconds: 3);
        player.CloseWindows();

        foreach (var place in room)
        {
            player.LookAt(place);
            player.Picture($"room-{outpostId}");
            // A cloud still lying over the place would be returned here instead of the place
            // itself.
            Assert.Same(place, player.Under(place));
            Open(player, place);
        }
    }

    [Theory]
    [InlineData(Festival.OpeningDay, "contractor", 698, true)]
    [InlineData(Festival.OpeningDay, "contractor", 698, false)]
    [InlineData(Festival.Regatta, "endless_contractor", 3, true)]
    [InlineData(Festival.LemonadeDay, "supplier", 2, true)]
    [InlineData(Festival.GreatNap, "upgradeable", 268, true)]
    [InlineData(Festival.GreatNap, "upgradeable", 268, false)]
    [InlineData(Festival.Lanterns, "outpost", 1346, true)]
    [InlineData(Festival.Harvest, "dealer", 4, true)]
    [InlineData(Festival.Harvest, "dealer", 4, false)]
    public void AGuestStaysUntilTheLastDayOfItsEventAndTakesItsWindowAlong(int festival, string kind, int defId, bool newFlow)
    {
        using var player = Play(City.AtLevel(12).OnLastDayOf(festival, hour: 23.5).WithFeature("new_shipflow", newFlow));
        player.GoToMap();
        player.WaitForServer();
        var guest = player.PlaceOf(ObjectType.From(kind)!, defId);
        Open(player, guest);
        // Open has escaped from the window, so a second tap is needed to have it standing open
        // when the event ends.
        player.TapOn(player.PlaceOnMap(guest));
        player.Wait(seconds: 1);
        var window = LocationKind.WindowOf(guest)!.Value.View;
        Assert.True(player.Sees(window));

        // The story starts at 23:30, so the guest has half an hour left and the limit of an hour
        // is enough.
        player.WaitFor(() => guest.IsHidden, seconds: 3600);
        player.Wait(seconds: 0.2);
        player.Picture($"gone-{kind}-{newFlow}");

        Assert.Equal((true, false), (player.Sees(UIView.TextHint), player.Sees(window)));
    }

    private static void Open(GamePlayer player, MapLocationModel place)
    {
        player.TapOn(player.PlaceOnMap(place));
        player.Wait(seconds: 1);
        player.Picture($"place-{place.ObjectType}-{place.DefId}");
        Assert.True(player.Sees("btnClose"));
        player.Escape();
        player.Wait(seconds: 1);
    }
}
