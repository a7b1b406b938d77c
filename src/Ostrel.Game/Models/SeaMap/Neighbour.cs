/*
 * Holds the identity of another player and converts it from and to JSON. Read replaces an unusable
 * first name by a placeholder, and Write then stores that placeholder, not the name first
 * received.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Whom a social contract or a trade report comes from.</summary>
public sealed record Neighbour(string? Id, string Firstname, string? Lastname, string? FbGameId, string? PortalId)
{
    private const string Nameless = "John Doe";

    /// <summary>Accounts that were never named carry this in their first name.</summary>
    private const string UnnamedMark = "velmora_player";

    /// <summary>
    /// For null the comparison yields null, not false, so a missing name ends at the placeholder
    /// just like a marked one.
    /// </summary>
    internal static string ShownName(string? name) => name?.Contains(UnnamedMark, StringComparison.OrdinalIgnoreCase) == false ? name : Nameless;

    internal static Neighbour Read(JsonView row) => new(
        row.Text("friend_id"),
        ShownName(row.Text("friend_first_name")),
        row.Text("friend_last_name"),
        row.Text("friend_fb_game_id"),
        row.Text("friend_portal_id"));

    /// <summary>
    /// The keys must match those in Read, or saved neighbours lose fields.
    /// </summary>
    internal void Write(Utf8JsonWriter json)
    {
        json.WriteString("friend_id", Id);
        json.WriteString("friend_first_name", Firstname);
        json.WriteString("friend_last_name", Lastname);
        json.WriteString("friend_fb_game_id", FbGameId);
        json.WriteString("friend_portal_id", PortalId);
    }
}
