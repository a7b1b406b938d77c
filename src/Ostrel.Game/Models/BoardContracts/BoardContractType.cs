namespace Ostrel.Game.Models;

public enum BoardContractType
{
    None,
    Standard,
    TimeLimited,

    /// <summary>Wants a video watched instead of goods.</summary>
    VideoReward,

    /// <summary>An empty slot that waits for its next contract.</summary>
    Cooldown,

    /// <summary>The one on which the pilot teaches the board.</summary>
    Guide,
}
