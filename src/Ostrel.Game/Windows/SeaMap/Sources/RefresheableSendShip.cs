namespace Ostrel.Game.Windows;

/// <summary>A source that gives one load and then rests, in the older flow.</summary>
public sealed class RefresheableSendShip : BaseSourceSendShip<RefresheableModel, RefresheableErrand>
{
    protected override RefresheableErrand CreateErrand(RefresheableModel place) => new(place, olderFlow: true);
}
