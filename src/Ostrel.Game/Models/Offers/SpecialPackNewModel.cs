/*
 * Builds the queue of packs from the definitions, gives each its price group, restores what was
 * activated or bought, and saves that again. The order in Init matters: a saved price must come
 * after the one the server names now, and the queue is sorted before Begin. IsMeantForPlayer then
 * lets through the packs that have a price.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The packs of a ship and gems. The server names a price group for each type of pack; one without is never offered.</summary>
public sealed class SpecialPackNewModel : BaseSpecialPackModel<SpecialPackNewVO>, ISavedModel
{
    private const string LoginKey = "packs";
    private const string LevelPackType = "level";

    public void Init(JsonView login)
    {
        var prices = login.List("dwh_price_ids", "item", static row => (PackType: row.Text("pack_type"), Group: FindPriceGroup(row.Int("price_id"))));
        foreach (var definition in GameContext.Definitions.GetAll<SpecialPackNewDefinition>(ObjectType.SpecialPackNew))
        {
            var pack = new SpecialPackNewVO(definition, Now);
            // The last row for the type whose group has a definition wins. If there is none,
            // FindLast gives a default tuple, whose Group is null, and the pack stays without a
            // price.
            pack.SetPrice(prices.FindLast(price => price.PackType == pack.PackType && price.Group is not null).Group);
            Queue.Add(pack);
        }

        UpdateMaxLevelForPackTypeLevel();
        ExclusiveSets.UnionWith((login.Text("bought_exclusive_sets") ?? "").Split(',').Select(static set => NumberText.ParseInt(set)));
        foreach (var row in login.Array(LoginKey))
        {
            if (GetVO(row.Int("def_id")) is not { } pack)
                continue;
            Restore(pack, row.Int("activate_time"), row.Int("purchase_time"));
            pack.PlayerLevel = row.Int("at_player_level");
            // An activated pack keeps the price it was activated with. If that group has no
            // definition any more, the one set above remains.
            if (FindPriceGroup(row.Int("from_price_id")) is { } group)
                pack.SetPrice(group);
        }

        // The later StartTime goes first, and on a tie the lower DefId: a start of 200 comes
        // before 100, and with equal starts id 3 comes before 7.
        Queue.Sort(SortDefinitions);
        Begin();
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteStartArray(LoginKey);
        foreach (var pack in Queue)
        {
            // The others need no row, as Init makes them afresh from their definitions.
            if (pack.IsNotActivated && !pack.IsPurchased)
                continue;
            json.WriteStartObject();
            json.WriteNumber("def_id", pack.DefId);
            json.WriteNumber("activate_time", pack.Activated);
            json.WriteNumber("purchase_time", pack.Purchased);
            json.WriteNumber("at_player_level", pack.PlayerLevel);
            json.WriteNumber("from_price_id", pack.PriceId);
            json.WriteEndObject();
        }

        json.WriteEndArray();
    }

    protected override bool IsMeantForPlayer(SpecialPackNewVO pack) => pack.HasPrice;

    protected override void ReportActivation(SpecialPackNewVO pack) =>
        GameContext.CommunicationStack.AddTask(new ActivatePackNewTask { PackId = pack.DefId, PriceId = pack.PriceId, PlayerLevel = Player.Level });

    private static SpecialPackPriceGroupDefinition? FindPriceGroup(int defId) =>
        GameContext.Definitions.GetDefinition<SpecialPackPriceGroupDefinition>(ObjectType.SpecialPackPriceGroup, defId, logMissingDefinition: false);

    /// <summary>The latest campaign first.</summary>
    private static int SortDefinitions(SpecialPackNewVO first, SpecialPackNewVO second) =>
        (second.Definition.StartTime, first.DefId).CompareTo((first.Definition.StartTime, second.DefId));

    /// <summary>The ladder of packs for levels has no top.</summary>
    private void UpdateMaxLevelForPackTypeLevel()
    {
        // With top levels of 10, 20 and 30, the pack for 30 becomes endless. Nothing changes if
        // one is endless already or there are no level packs.
        var ladder = Queue.FindAll(static pack => pack.PackType == LevelPackType);
        if (!ladder.Exists(static pack => pack.MaxLevel == BaseSpecialPackDefinition.NoUpperLevel))
            ladder.MaxBy(static pack => pack.MaxLevel)?.SetEndlessMaxLevel();
    }
}
