namespace Ostrel.Game.Definitions;

/// <summary>What game and server call the types of contracts.</summary>
public static class BoardContractKind
{
    public const string Standard = "standard";
    public const string TimeLimited = "time_limited";
    public const string VideoReward = "video_reward";
    public const string Cooldown = "exchange_cooldown";
    public const string Guide = "guide";
}
