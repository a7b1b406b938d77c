using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Which class drives which view. The rows stand in the order of the views' names.</summary>
public static class WindowBindings
{
    public static void Init()
    {
        UIView.ErrorScreen.Map<ErrorScreenControl>();
        UIView.MainHud.Map<MainHUDControl>();
        UIView.TextHint.Map<TextHint>();
    }
}
