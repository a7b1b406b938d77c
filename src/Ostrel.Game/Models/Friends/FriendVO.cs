namespace Ostrel.Game.Models;

/// <summary>One harbour of the list in which the player compares himself with his neighbours.</summary>
/// <param name="ShipSlotUsed">Ships of the fleet and of the museum.</param>
/// <param name="GlobalContracts">Objectives done for the global contractor.</param>
public sealed record FriendVO(
    string? Id, string? FirstName, int Level, double Xp, int ShipSlotUsed, int GlobalContracts, double Coins, string? GameFbId, string? PortalFbId)
{
    /// <summary>The picture of whoever has none of his own.</summary>
    public const string JohnDoeIcon = "21x19-john-doe-icon";

    public static FriendVO ParseItem(JsonView item) => new(
        item.Text("friend_id"),
        item.Text("first_name") is { } name ? Neighbour.ShownName(name) : null,
        item.Int("level"),
        item.Number("xp"),
        item.Int("ships_count"),
        item.Int("global_contractor_quests"),
        item.Number("coins"),
        item.Text("game_fb_id") is { Length: > 0 } gameId ? gameId : null,
        item.Text("portal_fb_id") is { Length: > 0 } portalId ? portalId : null);

    public static FriendVO FromPlayer(string myId, PlayerModel player) => new(
        myId,
        player.FirstName,
        player.Level,
        player.Xp,
        GameContext.VesselsModel.TotalShips + GameContext.MuseumModel.ItemsCount,
        GameContext.GlobalContractorsModel.GetObjectivesCount(),
        GameContext.MaterialModel.GetAmount(Material.Coin),
        player.GameFbId,
        player.PortalId);

    public override string ToString() => $"Friend {FirstName} ({Id})";
}
