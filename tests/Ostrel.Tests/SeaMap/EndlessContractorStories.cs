/*
 * Serves the requirements of an endless contractor, collects his reward and checks what follows: a
 * rest, or the next objective at once. Each story runs in the older and the newer window, which
 * differ in view, list and button names and in what happens after collecting. Progress is added to
 * the requirements directly, so that little or nothing remains to be shipped. WaitForServer comes
 * before the first visit, and the objective is read from the model only after that.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class EndlessContractorStories : SendingStory
{
    private const int FeatherIsle = 1, SawdustSpit = 2;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EverySlotIsServedTheRewardCollectedAndTheEnvoyRests(bool older)
    {
        using var player = Play(InFlow(WithLargeShips(City.AtLevel(20).WithOpen(ObjectType.EndlessContractor, FeatherIsle)), older));
        player.WaitForServer();
        var place = (EndlessContractorModel)player.Visit(ObjectType.EndlessContractor, FeatherIsle);
        var window = player.In(older ? UIView.EndlessContractorSendShip : UIView.EndlessContractorSendShip2);

        foreach (var slot in place.GetCurrentObjective()!.GetRequirements())
        {
            // Leaves nine to deliver: a goal of 100, for example, starts at 91. The assertion at
            // the end of the loop expects just those nine on the way.
            slot.AddProgress(slot.GoalProgress - 9, slot.GoalProgress - 9);
            // The older window is opened anew with a free ship for each slot, while the newer one
            // stays open and picks its ship from a list.
            if (older)
            {
                player.Escape();
                player.Visit(ObjectType.EndlessContractor, FeatherIsle, FreeShip);
            }
            Choose(slot);
            // Going back and choosing again shows that leaving a slot does not spoil it for
            // sending.
            window.Press("btnBack");
            player.Picture($"endless-{older}-slots-{slot.SlotId}");
            Choose(slot);
            // Only material slots need stock. Fifty is more than the nine still missing, so the
            // amount sent is limited by the slot and not by the storehouse.
            if (slot.IsObjectiveType(ObjectType.Material))
                SetStock(slot.ObjectiveDefId, 50);
            if (older)
            {
                window.Row("lstCosts", 0).Press("btnSend");
                player.Visit(ObjectType.EndlessContractor, FeatherIsle);
            }
            else
            {
                SendFromList(window);
            }
            Assert.Equal(9, slot.ProgressOnTheWay);
        }
        Assert.Equal(older ? "ALL_EN_ROUTE" : "PROGRESS_ON_THE_WAY", window.State);

        WaitForDeliveries(player);
        var reward = place.GetRewards()!.First(static reward => reward.ObjectType == ObjectType.Material);
        // Worked out after the deliveries and before collecting, so nothing but the reward can
        // make up the difference.
        var paid = player.Amount(reward.DefId) + reward.Amount;
        window.Press("btnCollect");
        // The window closes in both versions, but only the older one goes straight on to the view
        // of the resting envoy.
        Assert.Equal((paid, false, older), (player.Amount(reward.DefId), window.IsOpen, player.Sees(UIView.DestinationRefreshing)));

        // Finds the row by the slot it shows, not by position, so the order of the list does not
        // matter.
        void Choose(EndlessObjectiveRequirementData slot) => window
            .Row<EndlessObjectiveRequirementData>(older ? "lstObjectives" : "lstRequirements", other => other == slot)
            .Press(older ? "btnMaterial" : "btnRequirement");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVideoEndsHisRestForNothing(bool older)
    {
        using var player = Play(InFlow(WithLargeShips(City.AtLevel(20).AsTester().WithOpen(ObjectType.EndlessContractor, FeatherIsle)), older));
        player.WaitForServer();
        var place = (EndlessContractorModel)player.Visit(ObjectType.EndlessContractor, FeatherIsle);
        foreach (var slot in place.GetCurrentObjective()!.GetRequirements())
            slot.AddProgress(slot.GoalProgress, slot.GoalProgress);
        // The progress was set on the model behind the window's back, so an update is dispatched
        // and a second passes before btnCollect is pressed.
        GameContext.MaterialModel.DispatchUpdate();
        player.Wait(seconds: 1);
        player.In(older ? UIView.EndlessContractorSendShip : UIView.EndlessContractorSendShip2).Press("btnCollect");
        // Collecting in the newer window does not bring up the rest dialog, so the place has to be
        // visited once more.
        if (!older)
            player.Visit(ObjectType.EndlessContractor, FeatherIsle);
        var (dialog, gems) = (player.In(older ? UIView.DestinationRefreshing : UIView.DestinationRefreshing2), player.Amount(Material.Gem));

        // The video button need not be usable at once, hence the wait before it is pressed.
        player.WaitFor(() => dialog.CanPress("btnWatchAd"));
        player.Picture(older ? "rest-video-older" : "rest-video");
        dialog.Press("btnWatchAd");
        player.WaitFor(() => !dialog.IsOpen);

        // The gems are compared with the count taken before the video, which proves that the rest
        // ended without payment.
        Assert.Equal((false, gems), (place.IsRefreshing, player.Amount(Material.Gem)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OneWhoNeverRestsHasHisNextObjectiveWhileTheWindowIsOpen(bool older)
    {
        using var player = Play(InFlow(City.AtLevel(12).WithOpen(ObjectType.EndlessContractor, SawdustSpit), older));
        player.WaitForServer();
        var place = (EndlessContractorModel)player.Visit(ObjectType.EndlessContractor, SawdustSpit);
        var window = player.In(older ? UIView.EndlessContractorSendShip : UIView.EndlessContractorSendShip2);
        // A requirement is chosen before the objective changes, so the final state also shows that
        // this choice does not carry over to the next one.
        window.Row(older ? "lstObjectives" : "lstRequirements", 0).Press(older ? "btnMaterial" : "btnRequirement");
        foreach (var slot in place.GetCurrentObjective()!.GetRequirements())
            slot.AddProgress(slot.GoalProgress, slot.GoalProgress);
        GameContext.MaterialModel.DispatchUpdate();

        window.Press("btnCollect");
        if (!older)
        {
            player.Picture("endless-island");
            player.Visit(ObjectType.EndlessContractor, SawdustSpit);
        }
        // The next objective is not there immediately. The window has to show LOADING until the
        // server has been waited for.
        Assert.Equal("LOADING", window.State);
        player.WaitForServer();

        Assert.Equal((2, older ? "SELECT_REQUIREMENT" : "default"), (place.CurrentObjectiveId, window.State));
        // The rows must be those of the new objective; a window that kept its old list would fail
        // here.
        Assert.Equal(place.GetCurrentObjective()!.GetRequirements(), window.Items(older ? "lstObjectives" : "lstRequirements"));
    }
}
