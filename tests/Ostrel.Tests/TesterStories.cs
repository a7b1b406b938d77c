/*
 * Plays a city flagged as a tester through its greeting, a rewarded video and the offer wall, and
 * an ordinary city as the counterpart that finds payment closed. Each test starts its own player
 * with Play and disposes it at the end. Windows and buttons are worked through the player, while
 * the video and offer wall services are reached through the static GameContext.
 */
namespace Ostrel.Tests;

/// <summary>What a tester has and nobody else.</summary>
public sealed class TesterStories : Story
{
    [Fact]
    public void HeIsToldOnceWhereHeIsAndFindsTheWayToTheShop()
    {
        // The saved flag is set to false so that the greeting is still due; the restart below
        // proves that it is shown once and not again.
        using var player = Play(City.AtLevel(2).With(Material.Gem, 0).AsTester().Edit(static city => city["owned"]!["tester_greeted"] = false));
        player.WaitFor(() => player.Sees(UIView.PushItem));
        Assert.Equal(player.Says("TESTER_WORLD"), player.In(UIView.PushItem).TextOf("lblText"));
        player.Escape();
        player.QuitAndStartAgain();
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));

        // The city holds 0 gems, so the price of 5 cannot be met and the question offers
        // btnVisitShop.
        GemPurchase.Ask("A story", "story", static () => 5, static _ => { });
        player.Press("btnVisitShop");
        Assert.True(player.Sees(UIView.ProductPurchase));
    }

    [Fact]
    public void VideosAndTheOfferWallPay()
    {
        using var player = Play(City.AtLevel(6).With(Material.Gem, 0).OnDay(9).AsTester());
        using var video = new VideoRewardWrapper(VideoRewardPlacement.Achievement);
        player.Wait(seconds: 11);
        Assert.True(video.IsAvailable());
        video.Play(1);
        player.Wait(seconds: 2);
        Assert.Equal((true, 2), (video.IsWatched(), video.Multiplier));

        GameContext.OfferwallService.Open(new VideoRewardData("gem_shop", 0, 0, 0));
        player.Wait(seconds: 2);
        player.WaitForServer();
        // The city began with 0 gems, so all 5 come from the offer wall and the video has paid
        // none by itself.
        Assert.Equal(5, player.Amount(Material.Gem));
    }

    [Fact]
    public void AVideoThatIsBrokenOffPaysNothingAndTheNextOnePlays()
    {
        using var player = Play(City.AtLevel(6).OnDay(9).AsTester());
        using var video = new VideoRewardWrapper(VideoRewardPlacement.Achievement);
        player.Wait(seconds: 11);
        // Abort takes what Play returns, so it breaks off exactly this showing; the same wrapper
        // must be able to play again afterwards.
        GameContext.VideoService.Abort(video.Play(1));
        player.Wait(seconds: 2);
        Assert.False(video.IsWatched());

        video.Play(1);
        player.Wait(seconds: 2);
        Assert.True(video.IsWatched());
    }

    [Fact]
    public void AnOrdinaryPlayerIsSoldNothing()
    {
        using var player = Play(City.AtLevel(6));
        Assert.False(player.Sees("btnGems") || GameContext.VideoService.IsEnabled() || GameContext.OfferwallService.IsAvailable());
        player.Press("btnGemCounter");
        player.In(UIView.PaymentDisabled).Press("btnOk");
        Assert.False(player.Sees(UIView.PaymentDisabled));
    }
}
