/*
 * Connects the keys of server pushes with the code that applies them to the models. Map hands each
 * row to a CommunicationStack, which is then given the reader for its key. A reader wraps the JSON
 * value, or converts it to a number, and passes it to a model, a command or the UI. Nothing is
 * kept here between pushes; all state lies in what GameContext holds.
 */
using System.Text.Json;
using Ostrel.Game.Windows;

namespace Ostrel.Game.App;

/// <summary>
/// Who reads what the server pushes: one row for each key, in the order of <see cref="TagName"/>. The stack reads its own,
/// and a few are taken from the whole answer by those who listen to it.
/// </summary>
internal static class ServerPushes
{
    /// <summary>
    /// The readers are static and capture nothing: they look up GameContext when a push is read,
    /// not when this table is built, so the same rows serve after a restart has put new models in
    /// place. Some rows treat the value specially. Subscription passes a JSON null on as null and
    /// converts anything else to a number; BoardContractCycle passes null for whatever is not an
    /// object. CaptainMigration shows nothing when there is no UI yet.
    /// </summary>
    private static readonly (string Key, Action<JsonElement> Read)[] Rows =
    [
        (TagName.Achievement, static value => GameContext.Achievements.UpdateAchievementProgress(value)),
        (TagName.SocialContract, static value =>
        {
            // The contractors go into the model before SetTrigger is called, so a trigger worked
            // out from them already counts the new ones.
            GameContext.SocialContracts.AddNextContractors(new JsonView(value));
            GameContext.SocialContracts.SetTrigger();
        }),
        (TagName.SocialContractReward, static value => GameContext.SocialContracts.AddRewards(new JsonView(value), dispatchAdded: true)),
        (TagName.LevelUp, static value => GameContext.PlayerModel.UpdateToLevel(JsonView.ToInt(value))),
        (TagName.Wreck, static value => GameContext.MapModel.AddWrecks(new JsonView(value), dispatchAdded: true)),
        (TagName.NextWreck, static value =>
        {
            // The new time is stored first; in the reverse order SetTrigger would run while the
            // old one still stood in the model.
            GameContext.MapModel.NextShipwreck = JsonView.ToInt(value);
            GameContext.MapModel.SetTrigger();
        }),
        (TagName.SocialContractPlace, static value => GameContext.SocialContracts.UpdatePlaces(new JsonView(value))),
        (TagName.NextSocialContract, static value =>
        {
            // As with the next wreck, the value must be in place before SetTrigger runs.
            GameContext.SocialContracts.NextSocialContract = JsonView.ToInt(value);
            GameContext.SocialContracts.SetTrigger();
        }),
        (TagName.NewsCount, static value => GameContext.PlayerModel.NewsCount = JsonView.ToInt(value)),
        (TagName.Shiptreasure, static value => GameContext.OutpostsModel.AddShiptreasureRewards(new JsonView(value))),
        (TagName.GlobalContracts, static value =>
        {
            // One push may carry progress for several contractors. Each item is applied by its own
            // def_id, and those the push does not list are not touched here.
            foreach (var item in new JsonView(value).Array("item"))
                GameContext.GlobalContractorsModel.UpdateMilestone(item.Int("def_id"), item.Int("progress"));
        }),
        (TagName.QuestSystem, static value => GameContext.Quests.UpdateQuests(new JsonView(value))),
        (TagName.ShowRating, static value => RateBox.SetTrigger(NumberText.ParseInt(new JsonView(value).Text("delay")))),
        (TagName.CaptainMigration, static value => GameContext.UI?.Show(UIView.CaptainMigration, UILayerType.Alert, new JsonView(value))),
        (TagName.GetPushNotificationToken, static value => ServicesInitStep.OfferPushToken(value)),
        (TagName.Features, static value => ((FeatureModel)GameContext.Features).Update(new JsonView(value))),
        (TagName.Leaderboard, static value => new LeaderBoardUpdateCommand(new JsonView(value)).Execute()),
        (TagName.LeaderboardPlayer, static value => new LeaderBoardUpdatePlayerCommand(new JsonView(value)).Execute()),
        (TagName.EndlessContractor, static value => new EndlessContractorUpdateCommand(new JsonView(value)).Execute()),
        (TagName.Subscription, static value =>
            new SubscriptionUpdateAvailCommand(value.ValueKind == JsonValueKind.Null ? null : JsonView.ToInt(value)).Execute()),
        (TagName.Tilemap, static value => new TreasureHuntQuestsUpdate(new JsonView(value)).Execute()),
        (TagName.TilemapShop, static value => new TreasureHuntShopModelUpdate(GameContext.TreasureHuntStages.Current, new JsonView(value)).Execute()),
        (TagName.TilemapShopPaymentRewards, static value => new TreasureHuntPaymentConfirmationUpdate(new JsonView(value)).Execute()),
        (TagName.OpenedTilemapChestset, static value => new TreasureHuntRewardReceived(new JsonView(value)).Execute()),
        (TagName.ChallengeSystem, static value => new ChallengesUpdateCommand(new JsonView(value), isInitializing: false).Execute()),
        (TagName.BoardContract, static value => new BoardContractsUpdateCommand(new JsonView(value)).Execute()),
        (TagName.BoardContractCycle, static value =>
            new BoardContractCycleUpdateCommand(value.ValueKind == JsonValueKind.Object ? new JsonView(value) : null).Execute()),
        (TagName.Contractor, static value => new ContractorUpdateCommand(new JsonView(value)).Execute()),
        (TagName.Battlepass, static value => GameContext.Battlepasses.UpdatePass(new JsonView(value))),
    ];

    /// <summary>
    /// The readers belong to the stack that is passed in, so each new stack has to be mapped before
    /// its pushes can reach the models.
    /// </summary>
    public static void Map(CommunicationStack stack)
    {
        foreach (var (key, read) in Rows)
            stack.HandlePush(key, read);
    }
}
