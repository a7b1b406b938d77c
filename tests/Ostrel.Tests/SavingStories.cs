/*
 * Checks what reaches the disk and the server, and when, by killing the game or holding back its
 * connection at awkward moments. The saving stories compare the stock before a kill with the stock
 * after the restart, so the short wait before the kill is the time the game is given to write. The
 * two stories about experience raise the level after a heartbeat has been issued and expect the
 * server to accept it.
 */
namespace Ostrel.Tests;

public sealed class SavingStories : Story
{
    [Fact]
    public void AChangeIsSavedWithinASecondAndAnIdleSecondWritesNothing()
    {
        using var player = Play(City.AtLevel(3).With(Material.Wood, 10));
        player.WaitForServer();
        player.Wait(seconds: 5);
        // Taken after five quiet seconds, so that the writes of the start are not counted.
        var saves = player.SaveCount;
        player.Wait(seconds: 5);
        Assert.Equal(saves, player.SaveCount);

        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        player.Wait(seconds: 1);
        player.KillAndStartAgain();

        Assert.Equal(11, player.Amount(Material.Wood));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverPlaysOnAFullDiskReadsItSoonAndKeepsAllOnceThereIsRoom(bool isInHisFirstLesson)
    {
        using var player = Play((isInHisFirstLesson ? City.New : City.AtLevel(8)).Tolerating("could not be saved"));
        player.WaitForServer();
        var (notice, wood) = (player.In(UIView.PushItem), player.Amount(Material.Wood));
        if (!isInHisFirstLesson)
            player.Press("btnSettings");
        player.FillTheDisk();

        // Each poll adds one wood, so there is a new change to save until the notice appears.
        player.WaitFor(Earns, seconds: 120);
        player.Wait(seconds: 1);
        player.Picture($"full-disk-{isInHisFirstLesson}");
        Assert.Contains(player.Says("ACCOUNT_NO_ROOM"), notice.Texts);
        notice.Press("btnOk");
        Assert.False(notice.IsOpen);

        player.MakeRoomOnTheDisk();
        Earns();
        // Read again because the polling added an unknown amount; the two seconds that follow
        // leave time to save it.
        wood = player.Amount(Material.Wood);
        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        Assert.Equal(wood, player.Amount(Material.Wood));

        bool Earns()
        {
            GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
            return notice.IsOpen;
        }
    }

    [Fact]
    public void TheFirstLoginOfASeasonChangesOnlyWhatBelongedToTheLastOne()
    {
        using var player = Play(City.AtLevel(20).OnDay(28, hour: 23));
        // Else the season would begin before he leaves.
        player.Press("btnSettings");
        // From 23:00 on day 28 this leads past midnight into the next day.
        player.Wait(hours: 2);

        player.CheckSaving();
    }

    [Fact]
    public void ExperienceThatIsBookedAfterItsBatchWasMadeIsNoDiscrepancy()
    {
        using var player = Play(City.AtLevel(8));
        player.WaitForServer();

        // The batch is made before the experience is booked, so it cannot contain it. XpNext is
        // just enough for one level, from 8 to 9.
        new HeartbeatCommand(sendAtOnce: true).Execute();
        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.WaitForServer();

        Assert.Equal(9, player.Level);
    }

    [Fact]
    public void NorIsExperienceThatIsBookedWhileItsBatchWaitsForTheLine()
    {
        using var player = Play(City.AtLevel(8));
        player.WaitForServer();
        // With the line cut the heartbeat stays queued, and the experience is booked while it
        // waits.
        player.CutTheLine();
        new HeartbeatCommand(sendAtOnce: true).Execute();
        player.Wait(seconds: 1);

        GameContext.PlayerModel.UpdateXp(GameContext.PlayerModel.XpNext);
        player.MendTheLine();
        player.WaitForServer();

        Assert.Equal(9, player.Level);
    }
}
