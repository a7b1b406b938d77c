/*
 * Gives presents for older captains while the new captains are switched on. Close looks through
 * the captains in the player's document, pays for those that arrived since the last payment and,
 * in a tester world, pushes a summary for the migration. OnTask pays for the captain of a club
 * when a subscription is activated. Both ways lead to Pay, which turns rarity into two presents.
 * The owned state keeps the highest captain number already dealt with.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;
using Ostrel.Game.Windows;

namespace Ostrel.Server;

/// <summary>
/// Captains who are hired for some voyages have no tavern beside the newer one. They stay in the document, and bring something instead.
/// The club's captain is nobody's there, so its members get a present from the club.
/// </summary>
internal sealed class OlderCaptains : Rule
{
    private const string Migrated = "captains_migrated";
    private const string LastPaid = "last_older_captain";

    private static readonly Figures Tuned = Tuning.Section<Figures>("olderCaptain");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != "activate_subscription" || !FeatureFlags.IsOn(turn, FeatureFlags.NewCaptains))
            return;
        var offered = turn.Definitions.GetAll<SubscriptionDefinition>(ObjectType.Subscription).SelectMany(static club => club.CaptainDefIds ?? []);
        // Pays for the rarest captain on offer, not for their sum. With none found, Max over
        // nullable numbers gives null, and the 0 makes Pay do nothing.
        Pay(turn, offered.Max(defId => Find(turn, defId)?.Rarity) ?? 0, "CLUB_GIFT", titleCode: "CLUB_TITLE");
    }

    public override void Close(Turn turn)
    {
        if (!FeatureFlags.IsOn(turn, FeatureFlags.NewCaptains))
            return;
        // Rows whose captain has no definition are left out, since their rarity is unknown.
        var captains = (
            from row in turn.Document.Rows("captain")
            let definition = Find(turn, row.Int("def_id"))
            where definition is not null
            select (Row: row, Definition: definition)).ToList();
        // The Max in PayForRewarded would throw on an empty list.
        if (captains.Count == 0)
            return;
        PayForRewarded(turn, captains);
        if (turn.World.Options.Tester && turn.Owned.Int(Migrated) == 0)
            Migrate(turn, captains);
    }

    /// <summary>
    /// Null is an expected result here, so a missing definition is not logged.
    /// </summary>
    private static CaptainDefinition? Find(Turn turn, int defId) =>
        turn.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, defId, logMissingDefinition: false);

    private static void PayForRewarded(Turn turn, List<(JsonView Row, CaptainDefinition Definition)> captains)
    {
        // Starts at -1, so that a captain with number 0 still counts as new.
        var lastPaid = turn.Owned.ContainsKey(LastPaid) ? turn.Owned.Int(LastPaid) : -1;
        // With 4 as the last number, captain 5 from a reward with rarity 2 and captain 6 from the
        // shop with rarity 3 give 2. Bought and subscribed captains earn nothing here.
        var rarities = captains
            .Where(captain => captain.Row.Int("inst_id") > lastPaid && captain.Row.Text("source_type") is not (SourceType.Shop or SourceType.Subscription))
            .Sum(static captain => captain.Definition.Rarity);
        // Moves past unpaid captains too, to 6 in that case. The outer Max keeps the mark from
        // falling when the newest captain is gone, which would pay for later ones twice.
        turn.Owned[LastPaid] = Math.Max(lastPaid, captains.Max(static captain => captain.Row.Int("inst_id")));
        Pay(turn, rarities, "CAPTAIN_REGARDS");
    }

    private static void Pay(Turn turn, int rarities, string textCode, string? titleCode = null)
    {
        if (rarities == 0 || SettingsDefinition.RetrieveDefaultDefinition(turn.Definitions) is not { } settings)
            return;
        // Rarity 3 gives one present of three times YarnPerRarity and one of three times
        // TokensPerRarity.
        foreach (var (material, amount) in new[] { (settings.CaptainXpDefId, Tuned.YarnPerRarity), (settings.RecruitTokenDefId, Tuned.TokensPerRarity) })
        {
            var present = Rewards.OfMaterial(material, rarities * amount);
            (present["title_loc"], present["flavour_loc"]) = (titleCode, textCode);
            Presents.Owe(turn, present);
        }
    }

    private static void Migrate(Turn turn, List<(JsonView Row, CaptainDefinition Definition)> captains)
    {
        turn.Owned[Migrated] = true;
        // The bonus amount comes from the player's own row, the rest from the definition.
        var items = captains.Select(static captain => new JsonObject
        {
            ["texture"] = captain.Definition.Texture,
            ["bonus_type"] = captain.Definition.BonusType,
            ["bonus_object_id"] = captain.Definition.BonusObjectId,
            ["bonus_amount"] = captain.Row.Int("bonus_amount"),
        });
        // The captains' rows stay untouched; the xp in the message grows with their number, so
        // three captains give three times MigrationXp.
        turn.Push[TagName.CaptainMigration] = new JsonObject
        {
            ["xp"] = Tuned.MigrationXp * captains.Count,
            ["news_id"] = 0,
            ["captains"] = new JsonObject { ["items"] = items.ToJsonArray() },
        };
    }

    private sealed record Figures(int MigrationXp, int YarnPerRarity, int TokensPerRarity);
}
