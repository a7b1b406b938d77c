namespace Ostrel.Server;

/// <summary>
/// One subject that the server decides. A rule has no state: what it remembers stands in <see cref="Turn.Owned"/>.
/// An action that no rule knows needs only its "OK", because the saved document already shows what it did.
/// </summary>
internal abstract class Rule
{
    /// <summary>In the order in which they work: the level first, because all else is made for it, and last what the others owe.</summary>
    public static readonly IReadOnlyList<Rule> All =
    [
        new LevelUps(),
        new KnownGoods(),
        new Account(),
        new FeatureFlags(),
        new Neighbours(),

        // Whoever counts comes before the board, which takes a finished contract and its points down.
        new StoryQuests(),
        new DailyQuests(),
        new Achievements(),
        new Leaderboards(),
        new Challenges(),
        new Recalls(),

        new BoardCycles(),
        new NoticeBoard(),

        new Wrecks(),
        new Treasures(),
        new ContractorChests(),
        new EndlessObjectives(),
        new SocialContracts(),
        new Recruitment(),
        new OlderCaptains(),
        new PassChests(),
        new HuntQuests(),
        new HuntChests(),
        new HuntShop(),
        new Subscriptions(),
        new TesterWorld(),
        new Presents(),
    ];

    /// <summary>Changes the owned state and nothing else: a task may be run by a login, which has no pushes.</summary>
    public virtual void OnTask(Turn turn, PlayerTask task)
    {
    }

    /// <summary>After the tasks of a batch: pushes what has changed, what a task asked for, and what the document lacks.</summary>
    public virtual void Close(Turn turn)
    {
    }

    /// <summary>At a login, still in the season of the save: ends what has ended meanwhile, each at its own end.</summary>
    public virtual void Settle(Turn turn)
    {
    }

    /// <summary>At the first login of another season, between <see cref="Settle"/> and <see cref="Login"/>.</summary>
    public virtual void ChangeSeason(Turn turn)
    {
    }

    /// <summary>Begins what runs now, and writes the rule's keys of the login into <see cref="Turn.Push"/>.</summary>
    public virtual void Login(Turn turn)
    {
    }
}
