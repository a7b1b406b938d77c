using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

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
            Assert.Same(place, player.Under(place));
            Open(player, place);
        }
    }

    [Theory]
    [InlineData(2, "contractor", 698)]
    [InlineData(8, "endless_contractor", 3)]
    [InlineData(12, "upgradeable", 268)]
    [InlineData(14, "outpost", 1346)]
    public void AGuestStaysUntilTheLastDayOfItsEvent(int day, string kind, int defId)
    {
        using var player = Play(City.AtLevel(12).OnDay(day, hour: 23.5));
        player.GoToMap();
        player.WaitForServer();
        var guest = player.PlaceOf(ObjectType.From(kind)!, defId);
        Open(player, guest);

        player.Wait(hours: 1);

        Assert.True(guest.IsHidden);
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
