namespace Ostrel.Game.Foundation;

/// <summary>What the server switches on and off for each player.</summary>
public enum Feature
{
    BoardContracts,
    LeaderBoard,
    Snowflake,
    TreasureHunt,
    Subscription,
    VideoAdsLogging,
    ParticleScreen,
    Offerwall,

    /// <summary>The newer windows of the ship shop and of ship upgrades.</summary>
    NewShipShop,
    AnimatedChest,

    /// <summary>The game tells the server of every event that begins, not only of those that a new level opens.</summary>
    ClientActivateEvent,

    /// <summary>The newer captains, with their own pictures.</summary>
    NewCaptains,
    Challenges,
    TweenUI,
    NewQuests,

    /// <summary>Ships are chosen in the window of the place that they sail to.</summary>
    NewShipflow,

    /// <summary>Windows grow a little on screens that are nearly square.</summary>
    UIScale,
    AccountDelete,
    NewShipflowSwitchButton,
    BattlepassVideoAdd,
    Pack3DModelFeature,
    Others3DModel,
}
