/*
 * Spends one visit on the captains: it buys shards, then improves captains, then gives them ships,
 * and does nothing until the tavern is built and the feature is on. The commands run inside the
 * predicates of Count, so the counting itself carries them out, and the sum covers those that
 * reported success.
 */
namespace Ostrel.Tests;

/// <summary>The captains in a career.</summary>
internal static class Tavern
{
    private static List<CaptainNewModel> Captains => GameContext.CaptainsNewModel.GetCaptains();

    /// <returns>The number of things done.</returns>
    public static int Visit() =>
        GameContext.BuildablesModel.TavernBuilt && GameContext.Features.IsEnabled(Feature.NewCaptains) ? Recruit() + Captains.Count(Promote) + Board() : 0;

    /// <summary>Whatever is free or costs tokens.</summary>
    private static int Recruit() => GameContext.CaptainsNewController.GetCurrentGatchaSlots().Count(static slot =>
        SlotRules.IsForSale(slot) && !slot.IsLoading
        && SlotRules.PaymentOf(slot) switch
        {
            SlotPayment.Free => true,
            SlotPayment.Material => slot.Def.PriceId == CaptainActions.TokenMaterial && SlotRules.CanAfford(slot),
            _ => false,
        }
        && new BuyCaptainShardCommand(slot).Do());

    /// <summary>
    /// A captain gets at most one step in a visit. When the chosen command is refused, the next
    /// kind is not tried.
    /// </summary>
    private static bool Promote(CaptainNewModel captain) =>
        CaptainActions.CanHire(captain) ? new HireCaptainNewCommand(captain).Do()
        : CaptainActions.CanTierUp(captain) ? new TierupCaptainCommand(captain).Do()
        : CaptainActions.CanLevelUp(captain) && new LevelupCaptainCommand(captain).Do();

    /// <summary>A captain stays with his ship; one without a ship takes the largest that has none.</summary>
    private static int Board() => Shipping.FreeShips.Where(static ship => ship.CaptainNew is null).OrderByDescending(static ship => ship.Capacity).ToList().Count(static ship =>
        Captains.Where(captain => captain.ShipId == 0 && CaptainActions.CanBoard(captain, ship)).MaxBy(static captain => (IsAskedFor(captain), captain.Level)) is { } best
        && new AssignCaptainNewCommand(best, ship).Do());

    /// <summary>
    /// Compares rarities, not captains. Board sorts by this before the level, so an asked-for
    /// captain of level 2 goes before another of level 20.
    /// </summary>
    private static bool IsAskedFor(CaptainNewModel captain) => Moves.OpenTasks.Any(task =>
        task.ProgressType == ProgressTypes.UseAnyCaptainOfRarityX && GameContext.CaptainsNewModel.GetCaptain(task.ObjectId)?.Rarity == captain.Rarity);
}
