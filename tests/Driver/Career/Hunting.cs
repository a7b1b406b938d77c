/*
 * Plays one bounded stay in the treasure hunt and returns how much was done. Play opens the hunt,
 * goes through the shop once, then repeats a single action per step: claim a quest, else enter the
 * next stage, else steer towards a chest. The stay ends when none of these is possible, the step
 * limit is reached or the hunt stops running.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>The treasure hunt in a career: from chest to nearest chest, for as long as the oil lasts.</summary>
internal sealed class Hunting(GamePlayer player)
{
    /// <summary>Steps of one stay, so that the fleet does not wait for a whole visit.</summary>
    private const int MostSteps = 40;

    private static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    private static TreasureHuntQuests Quests => GameContext.TreasureHuntQuests;

    private static bool IsRunning => Hunt.CalculateState(Moves.Now) == TileMapState.Running;

    /// <returns>The number of things done.</returns>
    public int Play()
    {
        if (!IsRunning)
            return 0;
        new TreasureHuntOpen().Execute();
        player.Pass(seconds: 2);
        player.Attend();
        var done = Shop();
        // The || chain stops at the first action that succeeds, so a step does one thing, and the
        // ship steers only when there is neither a quest to claim nor a stage to enter.
        for (var step = 0; step < MostSteps && IsRunning && (TakeQuest() || Embark() || Steer()); step++, done++)
        {
            player.PassUntilAnswered();
            player.Attend();
        }
        new TreasureHuntLeave().Execute();
        return done;
    }

    private static bool TakeQuest() => Quests.FindClaimableQuests() is [var quest, ..] && new TreasureHuntQuestClaim(quest).Do();

    /// <summary>What is free or costs coins.</summary>
    private int Shop()
    {
        new TreasureHuntOpenShop().Execute();
        player.PassUntilAnswered();
        player.Attend();
        // The predicate itself buys. Count runs it item by item, and the coin stock is read again
        // for each item that costs coins.
        return GameContext.TreasureHuntShop.GetItems().Count(static item => item.IsAvailable(Moves.Now)
            && (item.IsFreeItem
                ? new TreasureHuntShopPurchaseItem(item).Do()
                : item.Cost is { Id: Material.Coin } cost && Needs.Stock(cost.Id) >= cost.Amount && new TreasureHuntShopPayItem(item, cost).Do()));
    }

    private bool Embark()
    {
        if (GameContext.TreasureHuntStages.Current is not { IsLast: false } stage || !Quests.HasAllQuestsAllLevelsFinished())
            return false;
        new TreasureHuntLoadNextStage(stage).Execute();
        player.WaitFor(() => stage.IsFinished);
        return true;
    }

    private bool Steer()
    {
        var chests =
            from x in Enumerable.Range(0, Hunt.Size)
            from y in Enumerable.Range(0, Hunt.Size)
            where Hunt.TileAt(x, y) is { IsChest: true, ChestsetProps: var chest } && chest!.OpenRequirements.All(static key => Needs.Stock(key.MaterialId) >= key.Amount)
            let way = player.WayBeside(x, y)
            where way is not null
            orderby way.Count
            select (Tile: new IsoPoint(x, y), Way: way);
        // An empty way means that the ship already lies beside the chest. Otherwise it makes one
        // move along the shortest way, and the next step works the route out anew. Too little fuel
        // gives false, which ends the stay.
        return chests.FirstOrDefault() switch
        {
            (var tile, []) => new TreasureHuntClaimChest(tile).Do(),
            (_, [var next, ..]) => Hunt.HasFuelFor(next.X, next.Y) && new TreasureHuntMoveShip(next).Do(),
            _ => false,
        };
    }
}
