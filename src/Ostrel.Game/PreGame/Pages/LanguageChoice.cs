namespace Ostrel.Game.PreGame;

/// <summary>The choice of the language, which is the same on the first page and in the settings.</summary>
internal static class LanguageChoice
{
    public const string ListOpen = "SELECT_LANGUAGE";
    public const string ListClosed = "LANGUAGE_SELECTED";

    /// <summary>A language without texts is shown in the usual one.</summary>
    private static string Shown =>
        GameLanguages.Offered.Any(static language => language.Code == OuterUI.Language) ? OuterUI.Language : GameLanguages.Default;

    public static void ShowCurrent(UIFactory factory, IHaveSkin? flag, IHaveText? name)
    {
        flag?.Skin = factory.GetTexture(GameLanguages.GetFlag(Shown));
        name?.Text = GameLanguages.Code2Language(Shown) is { } code ? GameContext.Localization.GetValue(code) : "Unknown";
    }

    /// <param name="chosen">Carries what <see cref="Choose"/> takes.</param>
    public static void Offer(UIFactory factory, ListControl list, UISignal1<object?> chosen)
    {
        list.RendererContext = factory;
        list.ControlClass = typeof(LoginLanguageRenderer);
        list.ControlSignal = chosen;
        list.DataProvider = ListProvider.CreateFrom(GameLanguages.Offered);
    }

    public static void OpenOrClose(IView view) => view.CurrentState = view.IsCurrentState(ListOpen) ? ListClosed : ListOpen;

    public static void CloseIfPressedBeside(IView view, IBaseControl list, IBaseControl? button, double x, double y)
    {
        if (view.IsCurrentState(ListOpen) && !list.Covers(x, y) && button?.Covers(x, y) != true)
            view.CurrentState = ListClosed;
    }

    /// <summary>True: it is another language, and the game is about to begin anew in it.</summary>
    public static bool Choose(object? chosen)
    {
        if (chosen is not GameLanguage { Code: var code } || code == Shown)
            return false;
        VelmoraAIR.Login.Language = OuterUI.Language = code;
        GameContext.AppService.Reload();
        return true;
    }
}
