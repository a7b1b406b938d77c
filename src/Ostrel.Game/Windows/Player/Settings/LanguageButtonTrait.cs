/*
 * Shows the current language and, where the view has a list, offers the others through
 * LanguageChoice. A choice comes back on _controlSignal, and OnLanguageChanged hands it to Choose.
 * Whether the list is open is kept in the view's state alone.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>The language of the game, and a list of the others. Choosing one starts the game anew in it.</summary>
public sealed class LanguageButtonTrait : BaseViewController
{
    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private Button? btnLanguage;
    [Component] private IHaveSkin? imgLanguage;
    [Component] private IHaveText? lblLanguage;
    [Component] private ListControl? lstLanguages;

    public override void Start()
    {
        base.Start();
        LanguageChoice.ShowCurrent(GameContext.UIFactory, imgLanguage, lblLanguage);
        // A view without a list only displays the language, so none of the handlers below are
        // needed.
        if (lstLanguages is null)
            return;
        LanguageChoice.Offer(GameContext.UIFactory, lstLanguages, _controlSignal);
        MapButton(btnLanguage, () => LanguageChoice.OpenOrClose(View));
        MapSignal(_controlSignal, OnLanguageChanged);
        MapPanel(() => View.IsCurrentState(LanguageChoice.ListOpen), () => View.CurrentState = LanguageChoice.ListClosed);
        MapSignal(GameContext.UIFramework.OnMouseDown, (x, y, _) => LanguageChoice.CloseIfPressedBeside(View, lstLanguages, btnLanguage, x, y));
    }

    private void OnLanguageChanged(object? chosen)
    {
        // The window is hidden only if Choose reports success; otherwise it stays as it is.
        if (LanguageChoice.Choose(chosen))
            GameContext.UI.Hide(Id);
    }
}
