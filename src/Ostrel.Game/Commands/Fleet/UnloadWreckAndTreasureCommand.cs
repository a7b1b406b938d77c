namespace Ostrel.Game.Commands;

/// <summary>Claims and books the cargo of a ship that is back from a wreck or a treasure, and the chest that it fetched.</summary>
/// <param name="isRewarded">The player has watched a video, for which the chest's contents are multiplied.</param>
public sealed class UnloadWreckAndTreasureCommand(ShipCargoModel cargo, bool isRewarded = false, double rewardMultiplier = 1) : GuardedCommand
{
    public override bool IsAllowed => cargo.Ship.Cargo == cargo;

    protected override void Act()
    {
        var chest = ((IWreckAndTreasureModel)cargo.MapLocation).ChestRewardProvider;
        // A looted wreck is only hidden until now: a login must still find it for its ship.
        if (cargo.MapLocation is ShipwreckModel wreck)
        {
            GameContext.MapModel.RemoveLocation(wreck.ObjectId, wreck.ObjectType);
            ShipwreckDebugLog.AddLog(Now, "unloadWreck", $"shipId {cargo.Ship.ObjectId} wreckId {wreck.ObjectId}");
        }
        if (cargo.ChargeCaptain)
            new ChargeCaptainCommand(cargo.Ship).Execute();
        var task = ClaimTasks.UnloadShip(cargo, isCollectAll: false);
        task.WatchedVideo = isRewarded ? 1 : null;
        Tasks.AddTask(task);
        GameContext.VesselsModel.ClaimShipCargo(cargo.Ship.ObjectId);
        chest.WhenFilled(rewards => AddRewards(rewards, task));
        new CollectResourcesAndXpCommand(cargo.ToChangeData()).Execute();
    }

    private void AddRewards(IReadOnlyList<IReward> rewards, UnloadShipTask task)
    {
        List<Goods> goods = [.. task.Deed!.Goods!];
        foreach (var reward in rewards)
        {
            var amount = isRewarded ? reward.Amount * rewardMultiplier : reward.Amount;
            Book(reward.ObjectType, reward.DefId, amount);
            if (reward.ObjectType == ObjectType.Material)
                goods.Add(new Goods(reward.DefId, amount));
        }
        task.Deed = task.Deed with { Goods = goods };
    }
}
