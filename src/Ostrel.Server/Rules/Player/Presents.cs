using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>The server never writes a reward into the player's document. What it owes him is left on the quay, and the game books it.</summary>
internal sealed class Presents : Rule
{
    private const string Owed = "owed";

    /// <param name="reward">A row of <see cref="Rewards"/>; a "title_loc" and a "flavour_loc" in it say where it comes from.</param>
    /// <param name="earnedAt">The name of what has paid it and is over.</param>
    public static void Owe(Turn turn, JsonObject reward, string? earnedAt = null)
    {
        var owed = reward.DeepClone().AsObject();
        Hunts.Exchange(turn, owed);
        if (earnedAt is not null)
            (owed["title_loc"], owed["flavour_loc"]) = (earnedAt, PushItemData.EarnedText);
        turn.Owned.List(Owed).Add(owed);
    }

    /// <summary>A few words without a present, for the list of items that are only shown.</summary>
    public static JsonObject Message(string textCode) => WithTexts(Rewards.Row(ObjectType.CmMessage, 0, 0), "NOTICE", textCode);

    public override void Close(Turn turn)
    {
        if (!turn.Owned.Remove(Owed, out var owed))
            return;
        foreach (var reward in owed!.AsArray())
            turn.Push.AddRow(TagName.PushItem, WithTexts(reward!.DeepClone().AsObject(), "OWED", "OWED_TEXT"));
    }

    private static JsonObject WithTexts(JsonObject item, string heading, string text)
    {
        item["title_loc"] ??= heading + "_TITLE";
        item["subtitle_loc"] = heading + "_SUBTITLE";
        item["flavour_loc"] ??= text;
        return item;
    }
}
