/*
 * Tells listeners what changed in PlayerModel. One class serves several event types, told apart by
 * the name handed to the base; the two level numbers are set by UpdateToLevel for LevelChanged,
 * and PlayerModel leaves them 0 for the others.
 */
namespace Ostrel.Game.Models;

public sealed class PlayerModelEvent(EventType<PlayerModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>Once for each level gained.</summary>
    public static readonly EventType<PlayerModelEvent> LevelChanged = new("PlayerModelEvent.LEVEL_CHANGED");
    /// <summary>
    /// Also follows each UpdateToLevel, and Init through its UpdateXp(0).
    /// </summary>
    public static readonly EventType<PlayerModelEvent> XpChanged = new("PlayerModelEvent.XP_CHANGED");
    public static readonly EventType<PlayerModelEvent> RevenueChanged = new("PlayerModelEvent.REVENUE_CHANGED");
    public static readonly EventType<PlayerModelEvent> NewsCountChanged = new("PlayerModelEvent.NEWS_COUNT_CHANGED");
    public static readonly EventType<PlayerModelEvent> GiftCollected = new("PlayerModelEvent.GIFT_COLLECTED");
    public static readonly EventType<PlayerModelEvent> LoginCountChanged = new("PlayerModelEvent.LOGIN_COUNT_CHANGED");

    public int CurrentLevel { get; init; }

    /// <summary>The level just completed, whose rewards are due.</summary>
    public int RewardLevel { get; init; }
}
