namespace Ostrel.Game.Models;

/// <summary>Asks the server for the results of group challenges, from their end until they come.</summary>
public interface IChallengesCheckRewardWatcher : IDisposable
{
    void WatchForEnded(int incrementedId, int slotId, int endTime);

    void UnwatchForEnded(int incrementedId);

    bool IsWatchingForEnded(int slotDefId);
}
