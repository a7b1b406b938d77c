/*
 * Runs the flag button and its list of languages by switching view states, with the decisions left
 * to LanguageChoice. The button opens or closes the list, and a press beside both closes it. A row
 * sends its language through _controlSignal to OnLanguageChanged. LoginScreenController calls
 * CloseList when the back key is pressed.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The button with the flag. Another language starts the game anew.</summary>
internal sealed class LoginLanguageControl : UIController
{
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

    public override void Start()
    {
        base.Start();
        UpdateLanguage();
        MapButton(btnLanguage, () => LanguageChoice.OpenOrClose(View!));
        // The button is passed along so that a press on it does not count as beside the list.
        // Otherwise the mouse down would close the list and the button's own handler would open it
        // again.
        MapSignal(btnLanguage.Framework.OnMouseDown, (x, y, _) => LanguageChoice.CloseIfPressedBeside(View!, grpLanguages, btnLanguage, x, y));
        MapSignal(_controlSignal, OnLanguageChanged);
        LanguageChoice.Offer(OuterUI.Factory!, lstLanguages, _controlSignal);
        View!.CurrentState = GameContext.AppService.IsIPhoneX ? "IPHONE_X" : "HIDE_LANG_IMG";
    }

    /// <summary>False when the list is not open.</summary>
    public bool CloseList()
    {
        if (!View!.IsCurrentState(LanguageChoice.ListOpen))
            return false;
        View.CurrentState = LanguageChoice.ListClosed;
        return true;
    }

    private void UpdateLanguage() => LanguageChoice.ShowCurrent(OuterUI.Factory!, imgLanguage, lblLanguage);

    private void OnLanguageChanged(object? chosen)
    {
        // False comes back for the language already shown, and the list then stays as it is.
        if (!LanguageChoice.Choose(chosen))
            return;
        View!.CurrentState = LanguageChoice.ListClosed;
        UpdateLanguage();
    }
}
