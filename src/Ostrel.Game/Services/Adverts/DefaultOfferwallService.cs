namespace Ostrel.Game.Services;

/// <summary>For a machine that has no such page.</summary>
public sealed class DefaultOfferwallService : IOfferwallService
{
    public void Init(string? playerId)
    {
    }

    public bool IsAvailable() => false;
}
