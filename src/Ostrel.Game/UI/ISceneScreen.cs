namespace Ostrel.Game.UI;

/// <summary>A scene as the windows over it need it.</summary>
public interface ISceneScreen
{
    /// <summary>The world point in the middle of the stage.</summary>
    double CameraX { get; }

    double CameraY { get; }

    /// <summary>Pixels for one unit of the world.</summary>
    double CameraZoom { get; }

    /// <summary>The zoom lies between these two.</summary>
    double MinScale { get; }

    double MaxScale { get; }

    bool IsRendered { get; }

    UISignal3<double, double, double> OnCameraUpdate { get; }

    /// <summary>True on start, false on stop.</summary>
    UISignal1<bool> OnStarted { get; }

    /// <summary>The scene no longer reacts to the pointer.</summary>
    void PauseInteraction();

    void ResumeInteraction();
}
