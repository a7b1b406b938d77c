/*
 * Plays the club subscription through its windows: a trial, its end, a purchase with gems, the end
 * of that, and a store purchase by a tester. Each test describes a City, starts a player on it and
 * acts through named controls, then compares what the windows show with IsMember. The window
 * handle is taken once and goes on being used after restarts. The first test is one long sequence
 * in which each step relies on the gems, the trial and the date that the steps before it left
 * behind.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class SubscriptionStories : Story
{
    /// <summary>
    /// Asks the running game afresh at each use, so the same expression gives the answer before and
    /// after a restart or a jump in time.
    /// </summary>
    private static bool IsMember => GameContext.Subscription.IsActive(GameContext.SynchronizedTime.Timestamp);

    [Fact]
    public void TheTrialIsHadOnceAndThenGemsPay()
    {
        // The 150 gems must cover price row 0 but not row 1: pressing row 1 leads to OutOfGems2,
        // and buying row 0 later leaves exactly 0.
        using var player = Play(City.AtLevel(10).With(Material.Gem, 150).MeetingTheClub());
        var window = player.In(UIView.Subscription2);
        player.Picture("club-trial");
        window.Press("btnFree");
        Assert.Equal(("TRIAL", true), (player.In(UIView.SubscriptionPaymentConfirmation).State, IsMember));
        player.Wait(seconds: 1);
        player.KillAndStartAgain();
        Assert.Equal((true, false), (IsMember, window.IsOpen));
        // The club's captain has no tavern to sit in, and sends yarn and tokens instead.
        player.WaitForServer();
        player.Picture("club-gift");
        player.In(UIView.PushItem).Press("btnOk");
        Assert.False(player.Sees(UIView.PushItem));
        Assert.Equal((750, 10), (player.Amount(CaptainActions.XpMaterial), player.Amount(CaptainActions.TokenMaterial)));

        player.QuitAndStartAgain(after: TimeSpan.FromDays(15));
        ReadFarewell();
        player.Picture("club-prices");
        window.Row("lstPrice", 1).Press("btnBuy");
        Assert.True(player.Sees(UIView.OutOfGems2));

        player.QuitAndStartAgain();
        Assert.False(window.IsOpen);
        ShipShop.OpenSubscription();
        window.Row("lstPrice", 0).Press("btnBuy");
        player.PayGems();
        player.In(UIView.SubscriptionPaymentConfirmation).Press("btnOk");
        Assert.Equal((0, true), (player.Amount(Material.Gem), IsMember));

        ShipShop.OpenSubscription();
        player.Wait(seconds: 1);
        player.Picture("club-running");
        Assert.Equal("PURCHASED", window.State);

        player.QuitAndStartAgain(after: TimeSpan.FromDays(7));
        ReadFarewell();

        // The notice may come some time after the start, hence the wait of up to 600 seconds. It
        // is closed here so that the steps after it find the screen free.
        void ReadFarewell()
        {
            player.WaitFor(() => player.Sees(UIView.PushItem), seconds: 600);
            player.Picture("club-over");
            Assert.Equal(player.Says("CLUB_OVER"), player.In(UIView.PushItem).TextOf("lblText"));
            player.In(UIView.PushItem).Press("btnOk");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATesterSubscribesInTheStore(bool cancels)
    {
        // Marking the trial as used in the saved city brings the price rows up at once, without
        // playing a trial first.
        using var player = Play(City.AtLevel(10).MeetingTheClub().AsTester().Edit(static city => city["owned"]!["subscription_tried"] = true));
        // Shift held down makes the tester's purchase fail: the confirmation shows FAILED and no
        // membership begins. With cancels false the key is sent as released and the purchase goes
        // through.
        player.SendKey(GKeyCode.Shift, down: cancels);
        player.In(UIView.Subscription2).Row("lstPrice", 2).Press("btnBuy");
        player.Wait(seconds: 2);
        Assert.Equal((cancels ? "FAILED" : "default", !cancels), (player.In(UIView.SubscriptionPaymentConfirmation).State, IsMember));
    }
}
