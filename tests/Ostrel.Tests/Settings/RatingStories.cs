/*
 * Plays the rating dialog from the moment it appears to the one tracking task that its buttons
 * queue. Both stories start in a level 2 tester city whose saved data says that it has not been
 * rated yet. One walks through the answers and compares the reported type and the opened address.
 * The other checks where the dialog may appear, and that a restart does not bring it back.
 */
namespace Ostrel.Tests;

public sealed class RatingStories : Story, IDisposable
{
    private static City NotYetAsked => City.AtLevel(2).AsTester().InLanguage("EN").Edit(static city => city["owned"]!["rated"] = false);

    /// <summary>
    /// The addresses are static. xUnit disposes the instance after each case, so none of them
    /// reaches the next story.
    /// </summary>
    public void Dispose() => AppConfig.StoreURL = AppConfig.SupportURL = AppConfig.ManualURL = null;

    [Theory]
    [InlineData("btnClose", "closed", null)]
    [InlineData("btnConfirm btnClose", "having_fun_remind_later", null)]
    [InlineData("btnConfirm btnConfirm", "having_fun_rated_at_shop", "https://store.example/ostrel")]
    [InlineData("btnCancel btnCancel", "not_having_fun_closed", null)]
    [InlineData("btnCancel btnManual", "not_having_fun_manual", "https://web.example/public/?a=index.manual&game_lang=EN")]
    [InlineData("btnCancel btnContact", "not_having_fun_support", "https://help.example/en")]
    public void EveryAnswerIsReportedOnce(string buttons, string reported, string? opened)
    {
        (AppConfig.StoreURL, AppConfig.SupportURL, AppConfig.ManualURL) = ("https://store.example/ostrel", "https://help.example/{lang}", "https://web.example/");
        using var player = Play(NotYetAsked);
        player.WaitFor(() => player.Sees(UIView.Rate), seconds: 70);
        foreach (var button in buttons.Split(' '))
            player.In(UIView.Rate).Press(button);

        Assert.Equal(reported, Assert.Single(GameContext.CommunicationStack.QueuedTasks.OfType<RateBoxTrackingTask>()).Type);
        // Null stands for no opened page; a second page would make SingleOrDefault throw.
        Assert.Equal(opened, player.OpenedAddresses.SingleOrDefault()?.AbsoluteUri);
    }

    [Fact]
    public void HeIsAskedOnlyInHisCityAndOnlyOnceAndNoButtonLeadsNowhere()
    {
        using var player = Play(NotYetAsked);
        player.GoToMap();
        player.Wait(seconds: 70);
        Assert.False(player.Sees(UIView.Rate));
        GameContext.ModelsController.GoToCity();
        player.WaitFor(() => player.Sees(UIView.Rate));
        player.Wait(seconds: 1);
        player.Press("btnConfirm");
        // No shop address is set in this story, so the second step must not offer the button.
        Assert.False(player.In(UIView.Rate).Sees("btnConfirm"));
        player.Escape();

        player.QuitAndStartAgain();
        player.Wait(seconds: 70);
        Assert.False(player.Sees(UIView.Rate));
    }
}
