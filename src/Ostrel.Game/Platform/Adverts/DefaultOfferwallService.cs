namespace Ostrel.Game.Platform;

/// <summary>For a build that has no such page.</summary>
public sealed class DefaultOfferwallService : IOfferwallService
{
    public bool InternalEnabled => false;

    public void Init(string? playerId)
    {
    }

    public bool IsAvailable() => false;

    public void Open(VideoRewardData data, Action<bool>? callback = null)
    {
    }

    public void Dispose()
    {
    }
}
