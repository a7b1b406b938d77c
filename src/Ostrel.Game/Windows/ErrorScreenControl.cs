using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>What an error window says; its button starts the game anew or closes the window.</summary>
public sealed record ErrorScreenData(string Title, string Text, bool ReloadApp = true);

/// <summary>An error while the game runs.</summary>
public sealed class ErrorScreenControl : BaseViewController
{
    [Component]
    private Button btnReload = null!;

    [Component]
    private IHaveText lblText = null!;

    [Component]
    private IHaveText lblTitle = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not ErrorScreenData error)
            return;
        lblTitle.Text = error.Title;
        lblText.Text = error.Text;
        btnReload.Text = GameContext.Localization.GetValue(error.ReloadApp ? "SPCLMA013" : "SPCLMA022");
        MapSignal(btnReload.OnTriggered, error.ReloadApp ? Reload : Close);
    }

    private void Reload()
    {
        Close();
        GameContext.AppService.Reload();
    }
}
