/*
 * Shows an error's title and text with a single button, whose label and action both follow
 * ReloadApp: reload the app or merely close.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>An error while the game runs.</summary>
public sealed class ErrorScreenControl : Window<ErrorScreenData>
{
    [Component] private Button btnReload = null!;
    [Component] private IHaveText lblText = null!, lblTitle = null!;

    protected override void Begin(ErrorScreenData error)
    {
        lblTitle.Text = error.Title;
        lblText.Text = error.Text;
        btnReload.Text = (error.ReloadApp ? "SPCLMA013" : "SPCLMA022").Localized();
        MapButton(btnReload, error.ReloadApp ? Reload : Close);
        // With ReloadApp set no closing by keyboard is added here, which leaves the player the
        // button.
        if (!error.ReloadApp)
            AddTrait(KeyboardTrait.CloseStatic());
    }

    private void Reload()
    {
        Close();
        GameContext.AppService.Reload();
    }
}
