/*
 * Books one recruitment slot: the purchase is counted first, then the contents are given, reported
 * and paid for, and last the slot is emptied or removed and listeners are told. The contents are
 * read once, so what the player gets and what the server hears are the same lines.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes what a recruitment slot holds. One with a store's price has been paid, and reported, by the store.</summary>
public sealed class BuyCaptainShardCommand(CaptainGachaSlot slot) : GuardedCommand
{
    public override bool IsAllowed => SlotRules.CanTake(slot);

    protected override void Act()
    {
        var (model, def) = (GameContext.CaptainsNewModel, slot.Def);
        // Kept from before the purchase is counted, so that price and announcement go by the state
        // in which the slot was taken.
        var wasFree = slot.IsForFree;
        slot.PurchasedCount++;
        slot.PurchasedAt = Now;
        // CollectPaidSlotsCommand picks the first loaded slot from this list, so the id must go or
        // its loop could meet the slot again.
        model.PaidSlotIds.Remove(def.DefId);
        var lines = slot.IsTokenOffer ? [] : TavernGachaUIData.GetData(slot);
        if (slot.IsTokenOffer)
            GiveTokens();
        lines.ForEach(Give);
        if (!def.ForHardCurrency)
        {
            var captains = string.Join(',', lines.Select(static line => line.CaptainDefId));
            Tasks.AddTask(new BuyCaptainShardTask { DefId = def.DefId, Captains = captains, WatchedVideo = slot.IsVideoReward ? 1 : 0 }, triggerUpdate: true);
            // A slot that a video pays for has no price.
            if (!wasFree && def.PriceAmount != 0)
                Materials.AddMaterialPlayer(def.PriceId, -def.PriceAmount);
        }
        if (slot.IsChest)
            slot.Shards = [];
        // A chest or shard with a store or gem price leaves the list after one purchase; one
        // priced in another material stays.
        var isGone = (slot.IsChest || slot.IsShard) && (def.ForHardCurrency || slot.IsGemPrice);
        if (isGone)
            model.RemoveSlot(def.DefId);
        if (slot.IsVideoReward)
            GameContext.CaptainsNewController.SetTriggerVideoGacha();
        if (slot.IsVideoReward || wasFree || isGone || slot.IsSoldOut)
            model.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
    }

    private static void Give(TavernGachaUIData line)
    {
        if (line.Type == TavernGachaUIData.Shard)
            GameContext.CaptainsNewController.AddShard(line.CaptainDefId, line.Amount);
        else
            Materials.AddMaterialPlayer(CaptainActions.XpMaterial, line.Amount);
    }

    private void GiveTokens()
    {
        foreach (var reward in slot.GetRewards(Player.Level).Where(static reward => reward.ObjectType == ObjectType.Material))
            Materials.AddMaterialPlayer(reward.ObjectDefId, reward.GetAmount(Player.Level, GameContext.PlayerFigures));
    }
}
