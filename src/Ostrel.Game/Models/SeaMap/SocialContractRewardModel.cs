/*
 * Takes one report from a row of data when constructed and offers it through get-only properties.
 * The neighbour's share is read by Neighbour from the same row and passed on here. Write uses the
 * keys that the constructor reads, so a saved row can be loaded again.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A trade report: a neighbour's thanks, which wait at the lighthouse.</summary>
public sealed class SocialContractRewardModel(JsonView data)
{
    private readonly Neighbour _friend = Neighbour.Read(data);

    public int ObjectId { get; } = data.Int("inst_id");

    public ObjectType? ObjType { get; } = data.ObjectType("type");

    public int DefId { get; } = data.Int("def_id");

    public int Amount { get; } = data.Int("amount");

    public string? FriendId => _friend.Id;

    public string Firstname => _friend.Firstname;

    public string? FbGameId => _friend.FbGameId;

    public string? PortalId => _friend.PortalId;

    internal void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("inst_id", ObjectId);
        json.WriteString("type", ObjType?.ToString());
        json.WriteNumber("def_id", DefId);
        json.WriteNumber("amount", Amount);
        // Adds the neighbour's fields to the object that is still open, so it must stay before
        // WriteEndObject.
        _friend.Write(json);
        json.WriteEndObject();
    }
}
