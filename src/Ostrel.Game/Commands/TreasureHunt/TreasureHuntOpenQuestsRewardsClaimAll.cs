namespace Ostrel.Game.Commands;

/// <summary>After the hunt: hands over what its quests have earned and the player has not taken.</summary>
public sealed class TreasureHuntOpenQuestsRewardsClaimAll(int mapDefId) : TreasureHuntCommand
{
    public override bool IsAllowed => mapDefId == Hunt.CurrentMapDefId && Hunt.CalculateState(Now) == TileMapState.Cooldown;

    protected override void Act()
    {
        var claimables = Quests.FindClaimableQuests();
        var rewards = ClaimablesToRewards(claimables);
        UI?.Show(UIView.TreasureHuntQuestsRewardsClaimAll, UILayerType.Popup, new TreasureHuntQuestRewardsClaimAllData(rewards, Hunt.ShipModelShop));
        new TreasureHuntQuestsRewardsClaimAll(claimables, rewards).Execute();
    }

    protected override void Refuse() =>
        Log.Debug("Tilemap ids do not match {0} vs {1} or state ({2}) is not Cooldown", Hunt.CurrentMapDefId, mapDefId, Hunt.CalculateState(Now));

    private List<IReward> ClaimablesToRewards(List<TreasureHuntQuest> quests)
    {
        var map = GameContext.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, mapDefId);
        var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
        foreach (var reward in quests.SelectMany(static quest => quest.GetClaimableLevels()).SelectMany(static level => level.Rewards))
        {
            if (map is null || reward.ObjectType != ObjectType.Material)
            {
                sum.AddSingle(reward);
                continue;
            }
            var (material, amount) = map.PaidAfterwards(reward.DefId, reward.Amount, GameContext.PlayerFigures);
            sum.AddSingle(new TreasureHuntQuestReward { ObjectType = ObjectType.Material, DefId = material, Amount = amount, SourceType = reward.SourceType });
        }
        return sum.Sum();
    }
}

public sealed record TreasureHuntQuestRewardsClaimAllData(IReadOnlyList<IReward> Rewards, string ShipModel);
