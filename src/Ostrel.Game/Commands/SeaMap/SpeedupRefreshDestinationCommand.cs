/*
 * Ends a place's rest at once, by queuing the task, paying if need be and refreshing the place in
 * the map model.
 */
namespace Ostrel.Game.Commands;

/// <summary>Ends the rest of a place for gems, or for a video that was watched.</summary>
public sealed class SpeedupRefreshDestinationCommand(int currentCost, MapLocationModel mapLocation, bool watchedVideoReward = false) : GuardedCommand
{
    /// <summary>
    /// A watched video skips the gem check here and the payment in Act; the two must agree.
    /// </summary>
    public override bool IsAllowed => mapLocation.IsRefreshing && (watchedVideoReward || CanPayGems(currentCost));

    protected override void Act()
    {
        Tasks.AddTask(new SpeedupRefreshDestinationTask
        {
            DestId = mapLocation.UniqueId,
            ObjectiveType = mapLocation.ObjectType.ToString(),
            WatchedVideo = watchedVideoReward ? 1 : null,
        });
        if (!watchedVideoReward)
            Materials.SubstractGems(currentCost);
        GameContext.MapModel.SpeedupRefreshLocation(mapLocation.UniqueId, mapLocation.ObjectType);
    }
}
