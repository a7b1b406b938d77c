namespace Ostrel.Game.Services;

/// <summary>A scene or view that the pointer moves. Positions are in pixels of the stage.</summary>
public interface IScreenInteractionTarget
{
    /// <summary>Two fingers change the zoom by a factor, the wheel by a difference; the other one is 1 or 0.</summary>
    void Zoom(double scale, double delta, double x, double y);

    void TouchDown(double x, double y);

    void TouchUp(double x, double y);

    void StartDragging(double x, double y);

    /// <summary>The way back from the present place to the last one.</summary>
    void Drag(double dx, double dy);

    void StopDragging(double x, double y);
}
