namespace Ostrel.Game.Windows;

/// <content>The parts of the display. Each is a class of its own, in the folder of its subject, with one line here.</content>
public sealed partial class MainHUDControl
{
    // They start in this order.
    private readonly HudTrait[] _hudTraits =
    [
        new LevelHUDControl(),
        new MaterialHUDControl(),
        new SettingsHUDControl(),
        new ReadableSigns(),

        new GiftHUDControl(),

        new SummerSaleHUDControl(),

        // Quests
        new QuestsHUDControl(),

        // Leaderboard
        new LeaderBoardHUDControl(),

        new BattlepassHUDControl(),

        new SubscriptionHUDControl(),
        new OfferwallHUDControl(),

        new TreasureHuntHUDControl(),

        // Board
        new BoardContractsHUDControl(),

        // Ship of an event
        new ShipTokenUpgradeControl(),

        // Challenges
        new ChallengesHUDControl(),

        new SpecialPackHUDControl(),
    ];

    /// <summary>For the guide, which points at buttons. Null for a part that this session does not have.</summary>
    public T? Trait<T>()
        where T : HudTrait => _hudTraits.OfType<T>().FirstOrDefault();
}
