using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Asks the player how he likes the game: in his city, and once at most while the program runs.</summary>
public sealed class RateBox : BaseViewController
{
    private static int _delay;
    private static bool _displayed;

    /// <param name="delay">In seconds, counted from the end of the start.</param>
    public static void SetTrigger(int delay)
    {
        _delay = delay;
        GameContext.SharedDispatcher.AppDisposeStarted.Add(StopWaiting);
        if (GameContext.IsStarting)
            GameContext.SharedDispatcher.AppInitFinished.Add(OnAppInitFinished);
        else
            OnAppInitFinished();
    }

    private static void OnAppInitFinished()
    {
        if (_delay < 1)
            Show();
        else
            GameContext.SynchronizedTime.AddTrigger(Show, _delay);
    }

    private static void Show()
    {
        if (GameContext.CityScreen is not { IsRendered: true })
        {
            GameContext.UI?.OnSceneChanged.Add(ShowOnSceneChanged);
            return;
        }
        if (_displayed)
            return;
        StopWaiting();
        _displayed = true;
        GameContext.UI.LazyShowView(UIView.Rate, UILayerType.RateBox);
    }

    private static void ShowOnSceneChanged(ISceneScreen screen)
    {
        if (screen == GameContext.CityScreen)
            Show();
    }

    private static void StopWaiting()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(OnAppInitFinished);
        GameContext.SharedDispatcher.AppDisposeStarted.Remove(StopWaiting);
        GameContext.UI?.OnSceneChanged.Remove(ShowOnSceneChanged);
        GameContext.SynchronizedTime.RemoveTrigger(Show);
    }
}
