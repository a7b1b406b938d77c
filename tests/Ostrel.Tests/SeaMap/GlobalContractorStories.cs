/*
 * Plays the global contractor in its older and newer windows, from the sign on the map to the
 * chests of its milestones. The stories push progress straight into GlobalContractorsModel to come
 * near a goal, then press the real buttons and compare the model with what the window says. The
 * flag older selects the window, its control names and the moment at which a ship is chosen. The
 * last theory needs no player, as it checks the arithmetic of the older progress bar alone.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class GlobalContractorStories : SendingStory
{
    private static City Port => City.AtLevel(20).WithOpen(ObjectType.GlobalContractor, 1).WithEveryBerthTaken();

    [Fact]
    public void TheSignPromisesNoMoreThanThePlayerHas()
    {
        using var player = Play(Port);
        var place = (GlobalContractorModel)player.PlaceOf(ObjectType.GlobalContractor);
        SetStock(place.MaterialId, 0);
        player.GoToMap(FreeShip);
        player.LookAt(place, near: true);
        Assert.Equal("0", player.Sign(place).TextOf("lblProgress"));
        player.Picture("global-sign-nothing");

        // The stock changes while the sign is already up, so the sign has to follow without being
        // opened again. Nothing in stock reads as a bare 0, without the plus.
        SetStock(place.MaterialId, 7);
        Assert.Equal("+7", player.Sign(place).TextOf("lblProgress"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnObjectiveIsServedAndTheNextOneIsShownAtOnce(bool older)
    {
        using var player = Play(InFlow(Port, older));
        var ship = FreeShip;
        // The older flow needs its ship before the visit; the newer one picks it from a list
        // inside the window.
        var place = (GlobalContractorModel)player.Visit(ObjectType.GlobalContractor, ship: older ? ship : null);
        var window = player.In(older ? UIView.GlobalContractorSendShip : UIView.GlobalContractorSendShip2);
        if (place.ObjectiveType == ObjectType.Material)
            SetStock(place.MaterialId, 5000);
        // Leaves the objective five short, so that of 5000 in stock just 5 may count as on the
        // way.
        GameContext.GlobalContractorsModel.UpdateObjective(place.UniqueId, place.ObjectiveGoalProgress - 5);
        player.Wait(seconds: 1);
        player.Picture($"global-{older}-open");

        if (older)
        {
            window.Press("btnSend");
            player.Visit(ObjectType.GlobalContractor);
        }
        else
        {
            SendFromList(window);
        }
        // In the older flow the place has been visited again by now, while the newer window is
        // read directly after sending.
        Assert.Equal((5, older ? "ALL_EN_ROUTE" : "PROGRESS_ON_THE_WAY"), (place.ProgressOnTheWay, window.State));
        WaitForDeliveries(player);
        // The button is tapped twice, yet the reward must count once: 10 points and the second
        // objective, as checked next.
        player.TapOn(window.Control(older ? "btnCollect" : "btnClaim"), times: 2);

        Assert.Equal((2, 10), (place.TotalObjectives, place.MilestoneProgress));
        Assert.EndsWith(Utils.FormatNumber(place.ObjectiveGoalProgress), window.TextOf(older ? "lblProgressNumber" : "lblProgress"));
        Assert.Contains(player.Says(older ? "PERCENT" : "SEND_NEXT_CHEST", 33), window.Texts);

        var chest = player.In(UIView.GlobalContractorChest);
        foreach (var (index, contracts) in (ReadOnlySpan<(int, int)>)[(0, 2), (3, 24)])
        {
            window.Row("lstGlobal", index).Press("btnChest");
            Assert.Equal(player.Says("SEND_CHEST_FILLS", contracts), chest.TextOf("lblFilled"));
            player.Picture($"global-{older}-look-{index}");
            chest.Press("btnClose");
        }
        // For the older window default is an empty span, so the loop does not run and its missing
        // buttons are not looked for.
        foreach (var (button, number) in older ? default : (ReadOnlySpan<(string, int)>)[("btnNextChest", 1), ("btnLastChest", 4)])
        {
            player.Hover(window.Control(button));
            player.Picture(button);
            window.Press(button);
            Assert.Equal(player.Says("SEND_CHEST_NUMBER", number), chest.TextOf("lblTitle"));
            player.Escape();
        }
        // The Escape inside the loop may close the chest but not the window behind it.
        Assert.True(window.IsOpen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MilestonesReachedTogetherAreOpenedOneAfterTheOtherAndTheLastEndsTheVisit(bool older)
    {
        using var player = Play(InFlow(Port, older));
        var place = (GlobalContractorModel)player.Visit(ObjectType.GlobalContractor);
        var window = player.In(older ? UIView.GlobalContractorSendShip : UIView.GlobalContractorSendShip2);
        var chest = player.In(older ? UIView.GlobalContractorMilestoneReward : UIView.GlobalContractorMilestoneReward2);

        // 100 points reach levels 1 and 2 together, and 250 reach 3 and 4. After the last of these
        // the window has to close as well, hence points < 250 below.
        foreach (var (points, levels) in (ReadOnlySpan<(int, int[])>)[(100, [1, 2]), (250, [3, 4])])
        {
            GameContext.GlobalContractorsModel.UpdateMilestone(place.DefId, points);
            player.Wait(seconds: 1);
            player.Picture($"global-{older}-chest-{points}");
            // Taken before the first chest opens. The materials of the chests are added to it, so
            // the comparison afterwards finds goods that are missing, paid twice or changed
            // without a reason.
            var stock = GameContext.MaterialModel.GetAllPlayerMaterials().Keys.ToDictionary(static id => id, player.Amount);
            window.Press(older ? "btnOk" : "btnClaim");
            foreach (var level in levels)
            {
                // The level is already confirmed while its chest is on show, before OK is pressed.
                Assert.Equal(level, place.MilestoneConfirmedLevel);
                foreach (var reward in chest.Items("lstItems").Cast<IReward>().Where(static reward => reward.ObjectType == ObjectType.Material))
                    stock[reward.DefId] = stock.GetValueOrDefault(reward.DefId) + reward.Amount;
                chest.Press("btnOk");
            }
            Assert.All(stock, material => Assert.Equal(material.Value, player.Amount(material.Key)));
            Assert.Equal((false, points < 250), (chest.IsOpen, window.IsOpen));
            player.Picture($"global-{older}-{points}");
        }
        Assert.Contains(place, player.Isles);
        player.WaitForServer();
    }

    [Fact]
    public void AChestThatHasComeAsAPresentWhenItsFestivalEndedIsNotHadAgain()
    {
        const int LongTable = 2;
        using var player = Play(City.AtLevel(20).OnLastDayOf(Festival.Harvest, hour: 23.9));
        var place = (GlobalContractorModel)player.Visit(ObjectType.GlobalContractor, LongTable);
        GameContext.GlobalContractorsModel.UpdateMilestone(LongTable, place.Milestones[1].GoalProgress);
        player.In(UIView.GlobalContractorSendShip2).Press("btnClaim");
        var chest = player.In(UIView.GlobalContractorMilestoneReward2);

        // From 23:54 this passes midnight with the chest still on the screen. Its content then
        // arrives as a present, and the OK that follows must close the chest without raising the
        // confirmed level beyond 1.
        player.Wait(minutes: 10);
        player.Picture("global-festival-over");
        player.TakePresents();
        chest.Press("btnOk");

        Assert.Equal((false, 1), (chest.IsOpen, place.MilestoneConfirmedLevel));
    }

    /// <summary>
    /// Level 5 with a full share and level 7 with a tenth both give 728: the bar stops at its last
    /// chest, and the share no longer matters there.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 5)]
    [InlineData(3, 0.5, 338)]
    [InlineData(5, 1, 728)]
    [InlineData(7, 0.1, 728)]
    public void TheOlderBarStandsBetweenItsChests(int level, double share, double value) =>
        Assert.Equal(value, GlobalContractorSendShip.BarValue(level, share));
}
