namespace Ostrel.Game.Models;

/// <summary>A present or a message that comes unasked, mostly from the server.</summary>
public sealed class PushItemData(JsonView data, bool claim) : IReward
{
    /// <summary>Below the name of what it comes from.</summary>
    public const string EarnedText = "OWED_EARNED";

    public int DefId { get; private init; } = data.Int("id");

    public ObjectType? ObjectType { get; private init; } = data.ObjectType("type");

    public double Amount { get; private init; } = data.Amount("amount");

    public int BonusAmount { get; private init; } = data.Int("bonus_amount");

    /// <summary>The level that a ship is made for: the player's own, unless the server says another.</summary>
    public int PlayerLevel { get; private init; } = data.Int("player_level") is >= 1 and var level ? level : GameContext.PlayerModel.Level;

    public string? TitleLoc { get; private init; } = data.Text("title_loc");

    public string? SubtitleLoc { get; private init; } = data.Text("subtitle_loc");

    public string? FlavourLoc { get; private init; } = data.Text("flavour_loc");

    public (string? Title, string? Subtitle, string? Flavour) Words => (TitleLoc, SubtitleLoc, FlavourLoc);

    /// <summary>The game is to book it; otherwise it is only shown.</summary>
    public bool Claim { get; } = claim;

    public string? SourceType => null;

    /// <summary>A thing that exists, in an amount that can be given.</summary>
    public bool IsPresent => Amount >= 0 && (ObjectType == ObjectType.Sailor || ObjectType == ObjectType.Xp
        || ((ObjectType == ObjectType.Material || ObjectType == ObjectType.Ship || ObjectType == ObjectType.Captain)
            && GameContext.Definitions.GetDefinition(ObjectType, DefId, logMissingDefinition: false) is not null));

    /// <summary>What is the player's somewhere, and was not taken while it was there. It names where, and adds up what is alike.</summary>
    public static IEnumerable<PushItemData> LeftAt(string? nameLoc, IEnumerable<IReward> rewards)
    {
        var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
        sum.Add(rewards);
        return sum.Sum().Select(reward => new PushItemData(default, claim: true)
        {
            ObjectType = reward.ObjectType,
            DefId = reward.DefId,
            Amount = reward.Amount,
            BonusAmount = reward.BonusAmount,
            PlayerLevel = GameContext.EventsModel.PlayerStartLevel,
            TitleLoc = nameLoc,
            SubtitleLoc = "OWED_SUBTITLE",
            FlavourLoc = EarnedText,
        }).Where(static present => present.IsPresent);
    }
}
