namespace Ostrel.Game.UI;

/// <summary>What follows the life of a window: its controller and the traits that the controller has.</summary>
public interface BaseViewBehaviour
{
    /// <summary>The window's view, and the id that stands for this one window.</summary>
    void SetView(IView view, UIView viewId);

    void SetData(object? data)
    {
    }

    void Start();

    void Stop();
}
