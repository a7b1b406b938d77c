namespace Ostrel.Game.Models;

/// <summary>A present or a message that the server has sent unasked.</summary>
public sealed class PushItemData(JsonView data, bool claim) : IReward
{
    public int DefId { get; } = data.Int("id");

    public ObjectType? ObjectType { get; } = data.ObjectType("type");

    public double Amount { get; } = data.Amount("amount");

    public int BonusAmount { get; } = data.Int("bonus_amount");

    /// <summary>The level that a ship is made for: the player's own, unless the server says another.</summary>
    public int PlayerLevel { get; } = data.Int("player_level") is >= 1 and var level ? level : GameContext.PlayerModel.Level;

    public string? TitleLoc { get; } = data.Text("title_loc");

    public string? SubtitleLoc { get; } = data.Text("subtitle_loc");

    public string? FlavourLoc { get; } = data.Text("flavour_loc");

    public (string? Title, string? Subtitle, string? Flavour) Words => (TitleLoc, SubtitleLoc, FlavourLoc);

    /// <summary>The game is to book it; otherwise it is only shown.</summary>
    public bool Claim { get; } = claim;

    public string? SourceType => null;

    /// <summary>A thing that exists, in an amount that can be given.</summary>
    public bool IsPresent => Amount >= 0 && (ObjectType == ObjectType.Sailor || ObjectType == ObjectType.Xp
        || ((ObjectType == ObjectType.Material || ObjectType == ObjectType.Ship || ObjectType == ObjectType.Captain)
            && GameContext.Definitions.GetDefinition(ObjectType, DefId, logMissingDefinition: false) is not null));
}
