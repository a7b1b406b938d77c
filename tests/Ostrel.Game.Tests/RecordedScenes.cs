/*
 * Lets a test check what the game asks of the city and the map without drawing either. Calls are
 * appended to lists in the order they arrive, and nothing acts on them. SailShip, ReturnTo and
 * ShowOpened leave no trace, so a test cannot tell whether they were called.
 */
namespace Ostrel.Game.Tests;

/// <summary>Stands where the city and the sea map would be shown, and notes what is asked of them.</summary>
public sealed class RecordedScenes : ICityControl, IMapControl
{
    public bool Started { get; set; }

    public bool IsBuilding { get; set; }

    public List<IInteractable?> Tapped { get; } = [];

    public List<(IInteractable Target, BaseChangeData Change)> Shown { get; } = [];

    public List<(IInteractable Barrel, bool Result)> Hints { get; } = [];

    public List<(double X, double Y, double Seconds)> Glides { get; } = [];

    public void GlideTo(double x, double y, double seconds) => Glides.Add((x, y, seconds));

    /// <summary>
    /// The one call that changes a state: a test sets IsBuilding and sees here that the placement
    /// was given up.
    /// </summary>
    public void CancelBuildingPlacement() => IsBuilding = false;

    public void HandleUp(IInteractable? target) => Tapped.Add(target);

    /// <summary>
    /// The four offsets are dropped; only target and change can be checked.
    /// </summary>
    public void ShowResourceAndXpChange(
        IInteractable target, BaseChangeData changeData, double viewOffsetX, double viewOffsetY, double targetOffsetX, double targetOffsetY) =>
        Shown.Add((target, changeData));

    public void VideoRewardBarrelHint(IInteractable barrel, bool result) => Hints.Add((barrel, result));

    public void SailShip(BaseChangeData? changeData)
    {
    }

    /// <summary>
    /// Ends up in Tapped like HandleUp, so the two cannot be told apart there.
    /// </summary>
    public void HandleClick(IInteractable? target) => HandleUp(target);

    public void ReturnTo(IInteractable place)
    {
    }

    public void ShowOpened(IEnumerable<IInteractable> places)
    {
    }
}
