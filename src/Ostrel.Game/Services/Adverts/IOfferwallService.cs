namespace Ostrel.Game.Services;

/// <summary>A page of other firms' offers, through which the player earns gems.</summary>
public interface IOfferwallService
{
    void Init(string? playerId);

    bool IsAvailable();
}
