namespace Ostrel.Game.Commands;

/// <summary>After the hunt: hands over what its quests have earned and the player has not taken, and coins for the supplies that are left.</summary>
public sealed class TreasureHuntOpenQuestsRewardsClaimAll(int mapDefId) : TreasureHuntCommand
{
    public override bool IsAllowed => mapDefId == Hunt.CurrentMapDefId && Hunt.CalculateState(Now) == TileMapState.Cooldown;

    protected override void Act()
    {
        var claimables = Quests.FindClaimableQuests();
        var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
        sum.Add([.. Quests.Untaken, .. Hunt.ExchangeSupplies()]);
        var rewards = sum.Sum();
        UI?.Show(UIView.TreasureHuntQuestsRewardsClaimAll, UILayerType.Popup, new TreasureHuntQuestRewardsClaimAllData(rewards, Hunt.ShipModelShop));
        new TreasureHuntQuestsRewardsClaimAll(claimables, rewards).Execute();
    }

    protected override void Refuse() =>
        Log.Debug("Tilemap ids do not match {0} vs {1} or state ({2}) is not Cooldown", Hunt.CurrentMapDefId, mapDefId, Hunt.CalculateState(Now));
}

public sealed record TreasureHuntQuestRewardsClaimAllData(IReadOnlyList<IReward> Rewards, string ShipModel);
