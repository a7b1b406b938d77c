/*
 * Collects rewards that cost nothing and counts them, from quests and achievements to the pass,
 * visiting ships and the gift button. Take runs its collectors from left to right, and many of
 * them execute the command inside the counting predicate, so the counting does the work. The gift
 * is pressed in the main view instead, and so needs the windows out of the way.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>Takes whatever is earned or given for nothing.</summary>
internal sealed class Prizes(GamePlayer player)
{
    /// <returns>The number of things taken.</returns>
    public int Take() => TakeQuests() + TakeAchievements() + TakePass() + TakeFreeChests() + ((bool[])[TakeGift(), TakeReports(), TakeTrial()]).Count(static taken => taken);

    /// <summary>
    /// The tasks are collected before the quest is checked for finishing, as the left side of the
    /// sum runs first. A quest with two collectible tasks that can then be finished counts 3.
    /// </summary>
    private static int TakeQuests() => Moves.Quests.ToList().Sum(static quest =>
        quest.Tasks.Count(task => task.IsCollectible && !quest.AutoCollect && new DailyQuestTaskCollectCommand(quest.DefId, task.DefId).Do())
        + (quest.CanBeFinished && new FinishQuestCommand(quest).Do() ? 1 : 0));

    private static int TakeAchievements() => GameContext.Achievements.GetAchievements(sort: false)
        .Count(static achievement => achievement.IsCollectable(GameContext.EventsModel.PlayerStartLevel) && new ConfirmAchievementCommand(achievement).Do());

    private static int TakeFreeChests() => GameContext.OffersModel.Ships.ToList().Count(static visitor =>
    {
        if (GameContext.OffersModel.GetCargoByObjectId(visitor.ObjectId) is not { IsForFree: true, Interactable: true } chest)
            return false;
        // Generated once and handed to both the delivery and the purchase, so that the two work
        // with the same rewards.
        var rewards = chest.GenerateRewards();
        _ = new ItemsOfferDelivery(rewards);
        return new BuyItemsOfferCommand(chest, rewards).Do();
    });

    private static bool TakeReports() => GameContext.SocialContracts.RewardsCount > 0 && new ConfirmSocialContractRewardsCommand().Do();

    private static bool TakeTrial() =>
        GameContext.Subscription is { Active: null, Avail: { } club } offer && offer.IsAvailable() && club.GetFreePriceDef() is { } trial
        && new SubscriptionActivateCommand(club.DefId, trial.DefId).Do();

    private bool TakeGift()
    {
        // What was taken before may have brought a level.
        player.CloseWindows();
        if (!player.In(UIView.MainHud).Sees("btnGift"))
            return false;
        // Or it brings one just now.
        if (!player.CanReach(player.In(UIView.MainHud).Control("btnGift")))
            player.CloseWindows();
        player.Press("btnGift");
        player.CloseWindows();
        return true;
    }

    /// <summary>
    /// Count visits each type once, so a call takes at most one tier of each; further tiers wait
    /// for the next call.
    /// </summary>
    private int TakePass() => GameContext.Battlepasses.Battlepass is { } pass
        ? ((string[])[BattlepassesModel.Standard, BattlepassesModel.Extra, BattlepassesModel.Bonus]).Count(type => pass.CanClaimNow(type) && TakeTier(pass, type))
        : 0;

    private bool TakeTier(BattlepassModel pass, string type)
    {
        // A type without a track is paid from the bonus provider, chosen by the last claimed bonus
        // tier and the player's level.
        if (pass.GetTrack(type) is not { } track)
        {
            var bonus = pass.GetBonusProvider(pass.ClaimedBonusTierId, player.Level);
            new ClaimBattlepassRewardsCommand(bonus.Rewards!, type).Execute();
            player.Open(UIView.ChestRewardOpened, bonus);
            return true;
        }
        var reward = pass.RewardOf(type, track.NextTierId)!;
        // Looked up before the claim, so that chest and reward are asked for with the same
        // NextTierId.
        var chest = reward.ObjectType == ObjectType.Chest ? track.GetProvider(track.NextTierId, player.Level) : null;
        new ClaimBattlepassRewardsCommand([reward], type).Execute();
        if (chest is not null)
            player.Open(UIView.ChestRewardOpened, chest);
        return true;
    }
}
