namespace Ostrel.Game.UI;

/// <summary>What commands and models ask of the city on screen.</summary>
public interface ICityControl
{
    /// <summary>The city is the scene that is shown.</summary>
    bool Started { get; }

    /// <summary>A building is being placed, or decorations are edited.</summary>
    bool IsBuilding { get; }

    /// <summary>A new building goes again; a moved one returns to its place.</summary>
    void CancelBuildingPlacement();

    /// <summary>Acts as on a tap.</summary>
    void HandleUp(IInteractable? target);

    /// <summary>Lets a gain or a cost rise over something. The offsets are the points of the two that meet, as shares of their sizes.</summary>
    void ShowResourceAndXpChange(
        IInteractable target,
        BaseChangeData changeData,
        double viewOffsetX = 0.5,
        double viewOffsetY = 1,
        double targetOffsetX = 0.5,
        double targetOffsetY = 0);

    /// <summary>Moves the camera to a point of the scene, slow at both ends (quadratic), and keeps its zoom.</summary>
    void GlideTo(double x, double y, double seconds);

    /// <summary>Says at a barrel whether its video was watched to the end.</summary>
    void VideoRewardBarrelHint(IInteractable barrel, bool result);
}
