/*
 * Forwards economic questions to the Economy of the definitions that GameContext holds, and
 * neither computes nor stores anything itself. Callers pass plain figures such as seconds or
 * levels and get the result of Economy unchanged. The equation method goes another way: it calls
 * the given equation directly and supplies the session's player figures. GameContext has to be set
 * up before the first call.
 */
namespace Ostrel.Game.Definitions;

/// <summary>
/// The economy as windows and models ask for it: with the data and the player of the running session, so only on the
/// main thread. The rules themselves are those of <see cref="Economy"/> and <see cref="EquationDefinition"/>.
/// </summary>
public static class BussinessEquation
{
    /// <summary>
    /// Looked up anew on each call and not kept, so a change of GameContext.Definitions takes
    /// effect with the next call.
    /// </summary>
    private static Economy Economy => GameContext.Definitions.Economy;

    public static int GetBuildingSpeedupCost(int remainingSeconds) => Economy.GetBuildingSpeedupCost(remainingSeconds);

    public static int GetShipSpeedupCost(int remainingSeconds) => Economy.GetShipSpeedupCost(remainingSeconds);

    public static int GetRefreshSpeedupCost(int remainingSeconds) => Economy.GetRefreshSpeedupCost(remainingSeconds);

    public static double CalculateXPFor(int sailors, int capacity, int travelTime, int playerLevel) =>
        Economy.CalculateXPFor(sailors, capacity, travelTime, playerLevel);

    public static int GemsForSailors(int sailors) => Economy.GemsForSailors(sailors);

    public static int GetSailorsForTreasure(int playerLevel) => Economy.GetSailorsForTreasure(playerLevel);

    public static int GetSailorsForGlobalContractor(int playerLevel) => Economy.GetSailorsForGlobalContractor(playerLevel);

    public static int GetXpForOutpost(double xpNext, int xpPct) => Economy.GetXpForOutpost(xpNext, xpPct);

    public static int GetXpForCaptainSell(int playerLevel, int charges, int sellXpCoef) =>
        Economy.GetXpForCaptainSell(playerLevel, charges, sellXpCoef);

    public static int GetBonusAmountCapacityFlatCaptain(int playerLevel, double bonusMulti, int bonusRound) =>
        Economy.GetBonusAmountCapacityFlatCaptain(playerLevel, bonusMulti, bonusRound);

    public static int GetBonusAmountCrewFlatCaptain(int playerLevel, double bonusMulti, int bonusRound) =>
        Economy.GetBonusAmountCrewFlatCaptain(playerLevel, bonusMulti, bonusRound);

    public static int GetPriceAmountCaptain(int playerLevel, double priceMulti, int priceRound) =>
        Economy.GetPriceAmountCaptain(playerLevel, priceMulti, priceRound);

    /// <summary>
    /// The target comes first here but last in the equation's own method, so mind the order when
    /// moving a call from one to the other. A caller that needs figures other than those in
    /// GameContext.PlayerFigures must call the equation itself.
    /// </summary>
    public static double GetFunctionValue(object? target, EquationDefinition equation, double seed, double valueX = 0) =>
        equation.GetFunctionValue(seed, valueX, GameContext.PlayerFigures, target);
}
