using Ostrel.Game.Foundation;

namespace Ostrel.Game.Windows;

/// <summary>
/// The moment after something has moved under the player's mouse. A quick hand still means what was there before, so buttons that
/// cost gems or undo something wait until it is over. Each click meanwhile shows that he has not noticed yet.
/// </summary>
public sealed class Breather
{
    private const int Ms = 2000;

    private int _end;

    public bool IsOver => Now >= _end;

    private static int Now => GameContext.UIFramework.UITime.ElapsedTimeInMs;

    public void Begin()
    {
        _end = Now + Ms;
        GameContext.UIFramework.OnMouseDown.AddOnce(OnPress);
    }

    private void OnPress(double x, double y, bool isDown)
    {
        if (!IsOver)
            Begin();
    }
}
