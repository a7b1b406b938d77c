/*
 * Plays the choice between two ways at a crossroad on the sea map by pressing the buttons a player
 * would press. One story runs in both the older and the newer windows and follows a way from
 * choice through confirmation to the map. The other stays with the newer windows and compares the
 * amount shown before the choice with what the opened way generates. Each story starts its own
 * player first, because everything after that reads the static GameContext.
 */
namespace Ostrel.Tests;

public sealed class CrossroadStories : TradingStory
{
    private const int SweetOrSour = 2, JamPot = 672, PickleJar = 673, SockSwap = 3, RedHeel = 680;

    [Theory]
    [InlineData(false, "btnFirst", JamPot, PickleJar)]
    [InlineData(true, "btnSecond", PickleJar, JamPot)]
    public void AWayOpensOnlyOnceItIsConfirmed(bool older, string button, int chosen, int other)
    {
        using var player = Play(InFlow(City.AtLevel(9).WithOpen(ObjectType.Crossroad, SweetOrSour), older));
        var crossroad = (CrossroadModel)player.Visit(ObjectType.Crossroad, SweetOrSour);
        var story = player.In(older ? UIView.Crossroad : UIView.Crossroad2);
        story.Press(button);
        // Escape leaves the confirmation without taking the way: the story window stays open and
        // the crossroad undone, so the button has to be pressed again below.
        player.Escape();
        Assert.Equal((true, false), (story.IsOpen, crossroad.Done));

        story.Press(button);
        player.In(older ? UIView.CrossroadConfirmation : UIView.CrossroadConfirmation2).Press("btnConfirm");

        var way = GameContext.ContractorsModel.GetContractor(chosen)!;
        player.Wait(seconds: 2);
        player.Picture($"way-{chosen}");
        Assert.Equal((way.IsoX, way.IsoY), (GameContext.MapScreen!.CameraX, GameContext.MapScreen.CameraY));
        player.LookAt(crossroad);
        player.TapOn(player.PlaceOnMap(crossroad));
        player.Picture($"way-{chosen}-again");
        Assert.Contains(player.Says("SEA_WAY", player.Says(way.NameLoc!)), player.In(UIView.TextHint).TextOf("lblText"));

        Assert.False(story.IsOpen);
        // GetContractor may give null for the way that was not taken, and the fallback counts that
        // as hidden.
        Assert.Equal((false, true), (GameContext.ContractorsModel.GetContractor(chosen)!.IsHidden, GameContext.ContractorsModel.GetContractor(other)?.IsHidden ?? true));
    }

    [Theory]
    [InlineData(29)]
    [InlineData(30)]
    public void AWayPaysWhatTheForkPromises(int level)
    {
        using var player = Play(City.AtLevel(level).OnDay(23).WithOpen(ObjectType.Crossroad, SockSwap));
        player.Visit(ObjectType.Crossroad, SockSwap);
        var fork = player.In(UIView.Crossroad2);
        // Read before the choice, so that the promise cannot be taken from the way it is compared
        // with.
        var promised = fork.Row("lstRewards", 0).TextOf("lblAmount");
        player.Picture($"promised-{level}");
        fork.Press("btnFirst");
        player.In(UIView.CrossroadConfirmation2).Press("btnConfirm");

        var way = GameContext.ContractorsModel.GetContractor(RedHeel)!;
        Assert.Equal($"{way.GenerateRewards(isFinal: true)[0].Amount}", promised);
    }
}
