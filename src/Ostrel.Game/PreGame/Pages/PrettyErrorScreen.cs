namespace Ostrel.Game.PreGame;

/// <summary>An error where the game's own windows cannot be shown. Its button starts the game anew or closes the page.</summary>
public sealed class PrettyErrorScreen : OuterUIScreen
{
    [Component]
    private Button btnReload = null!;

    [Component]
    private IHaveText lblText = null!;

    [Component]
    private IHaveText lblTitle = null!;

    public PrettyErrorScreen(string title, string text, bool reloadGame = true)
        : base("error")
    {
        if (View is null)
            return;
        ReloadsGame = reloadGame;
        lblTitle.Text = title;
        lblText.Text = text;
        if (GameContext.Localization is { } texts)
            btnReload.Text = texts.GetValue(reloadGame ? "SPCLMA013" : "SPCLMA022");
        btnReload.OnTriggered.Add(OnBtnReload);
    }

    public bool ReloadsGame { get; }

    private void OnBtnReload()
    {
        if (ReloadsGame)
            GameContext.AppService?.Reload();
        OuterUI.HideErrorScreen();
    }
}
