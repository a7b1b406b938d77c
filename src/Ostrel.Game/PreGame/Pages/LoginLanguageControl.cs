using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.PreGame;

/// <summary>The button with the flag. Another language starts the game anew.</summary>
internal sealed class LoginLanguageControl : UIController
{
    private const string ListOpen = "SELECT_LANGUAGE";
    private const string ListClosed = "LANGUAGE_SELECTED";

    private readonly UISignal1<object?> _controlSignal = new();

    [Component]
    private Button btnLanguage = null!;

    [Component]
    private IHaveSkin imgLanguage = null!;

    [Component]
    private IHaveText lblLanguage = null!;

    [Component]
    private UIGroup grpLanguages = null!;

    [Component]
    private ListControl lstLanguages = null!;

    /// <summary>A language without texts is shown in the usual one.</summary>
    private static string Shown =>
        GameLanguages.Offered.Any(static language => language.Code == OuterUI.Language) ? OuterUI.Language : GameLanguages.Default;

    public override void Start()
    {
        base.Start();
        UpdateLanguage();
        MapButton(btnLanguage, OnBtnLanguage);
        MapSignal(btnLanguage.Framework.OnMouseDown, OnPressedAnywhere);
        MapSignal(GameContext.NativeStage.OnBackButton, OnBackKey);
        MapSignal(_controlSignal, OnLanguageChanged);
        lstLanguages.ControlClass = typeof(LoginLanguageRenderer);
        lstLanguages.ControlSignal = _controlSignal;
        lstLanguages.DataProvider = ListProvider.CreateFrom(GameLanguages.Offered);
        View!.CurrentState = ListClosed;
    }

    private void OnBtnLanguage() => View!.CurrentState = View.IsCurrentState(ListOpen) ? ListClosed : ListOpen;

    private void OnBackKey(Action preventDefault)
    {
        if (!View!.IsCurrentState(ListOpen))
            return;
        View.CurrentState = ListClosed;
        preventDefault();
    }

    private void OnPressedAnywhere(double x, double y, bool down)
    {
        if (View!.IsCurrentState(ListOpen) && !UIFramework.HitTestScaled(grpLanguages, x, y) && !UIFramework.HitTestScaled(btnLanguage, x, y))
            View.CurrentState = ListClosed;
    }

    private void UpdateLanguage()
    {
        imgLanguage.Skin = OuterUI.Factory!.GetTexture(GameLanguages.GetFlag(Shown));
        lblLanguage.Text = GameLanguages.Code2Language(Shown) is { } name ? GameContext.Localization.GetValue(name) : "Unknown";
    }

    private void OnLanguageChanged(object? chosen)
    {
        if (chosen is not GameLanguage { Code: var code } || code == Shown)
            return;
        OuterUI.Language = code;
        VelmoraAIR.Login.Language = code;
        View!.CurrentState = ListClosed;
        UpdateLanguage();
        GameContext.AppService.Reload();
    }
}
