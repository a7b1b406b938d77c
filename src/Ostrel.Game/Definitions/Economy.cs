/*
 * Computes speed-up costs, captain bonuses and prices, crew sizes and experience from closed
 * formulas. The static methods use fixed numbers, while the instance methods use coefficients that
 * the constructor takes from the default settings record. The coefficients never change after
 * construction. DefinitionsDatabase builds its instance on the first access to its Economy
 * property, so the settings must be loaded before that.
 */
namespace Ostrel.Game.Definitions;

/// <summary>
/// Prices and figures of the economy that stand in no record, tuned by the settings of the same data.
/// A setting that is missing or spoilt keeps the built-in value.
/// </summary>
public sealed class Economy
{
    private static readonly Logger Log = Logger.Of<Economy>();

    /// <summary>
    /// These initial values double as the fallbacks handed to Tune in the constructor.
    /// </summary>
    private readonly double _buildingSpeedupDiv = 10;
    private readonly double _buildingSpeedupSub = 0.1;
    private readonly double _shipSpeedupDiv = 75;
    private readonly double _shipSpeedupSub = 1;
    private readonly double _refreshSpeedupDiv = 5;
    private readonly double _refreshSpeedupSub = 1;
    private readonly double _captainBonusCapacityMulti1 = 0.0012;
    private readonly double _captainBonusCapacityPow = 2;
    private readonly double _captainBonusCapacityMulti2 = 0.2;
    private readonly double _captainBonusCapacityAdd = 15;
    private readonly double _captainBonusCrewMulti = 0.5;
    private readonly double _captainBonusCrewAdd = 65;
    private readonly double _captainPriceMulti = 0.5;
    private readonly double _captainPricePow = 2.3;
    private readonly int _captainBonusMinLvl = 20;
    private readonly int _captainBonusMaxLvl = 450;

    public Economy(DefinitionsDatabase definitions)
    {
        // Without a settings record all the built-in values stay in force.
        if (SettingsDefinition.RetrieveDefaultDefinition(definitions) is not { } settings)
        {
            Log.Verbose(LogLevel.Warn, "Settings definitions defId 1 doesn't exist!", tags: ["BussinessEquation.init"]);
            return;
        }
        _buildingSpeedupDiv = settings.Tune(SettingsDefinition.BuildingSpeedupDiv, _buildingSpeedupDiv);
        _buildingSpeedupSub = settings.Tune(SettingsDefinition.BuildingSpeedupSub, _buildingSpeedupSub);
        _shipSpeedupDiv = settings.Tune(SettingsDefinition.ShipSpeedupDiv, _shipSpeedupDiv);
        _shipSpeedupSub = settings.Tune(SettingsDefinition.ShipSpeedupSub, _shipSpeedupSub);
        _refreshSpeedupDiv = settings.Tune(SettingsDefinition.RefreshSpeedupDiv, _refreshSpeedupDiv);
        _refreshSpeedupSub = settings.Tune(SettingsDefinition.RefreshSpeedupSub, _refreshSpeedupSub);
        _captainBonusCapacityMulti1 = settings.Tune(SettingsDefinition.CaptainBonusCapacityMulti1, _captainBonusCapacityMulti1);
        _captainBonusCapacityPow = settings.Tune(SettingsDefinition.CaptainBonusCapacityPow, _captainBonusCapacityPow);
        _captainBonusCapacityMulti2 = settings.Tune(SettingsDefinition.CaptainBonusCapacityMulti2, _captainBonusCapacityMulti2);
        _captainBonusCapacityAdd = settings.Tune(SettingsDefinition.CaptainBonusCapacityAdd, _captainBonusCapacityAdd);
        _captainBonusCrewMulti = settings.Tune(SettingsDefinition.CaptainBonusCrewMulti, _captainBonusCrewMulti);
        _captainBonusCrewAdd = settings.Tune(SettingsDefinition.CaptainBonusCrewAdd, _captainBonusCrewAdd);
        _captainPriceMulti = settings.Tune(SettingsDefinition.CaptainPriceMulti, _captainPriceMulti);
        _captainPricePow = settings.Tune(SettingsDefinition.CaptainPricePow, _captainPricePow);
        // The cast cuts off any fraction, so a tuned 20.9 becomes level 20.
        _captainBonusMinLvl = (int)settings.Tune(SettingsDefinition.CaptainBonusMinLvl, _captainBonusMinLvl);
        _captainBonusMaxLvl = (int)settings.Tune(SettingsDefinition.CaptainBonusMaxLvl, _captainBonusMaxLvl);
    }

    /// <summary>Experience of a voyage, not rounded.</summary>
    public static double CalculateXPFor(int sailors, int capacity, int travelTime, int playerLevel) =>
        Math.Sqrt((double)sailors * capacity) + Math.Sqrt(travelTime / 50.0) + playerLevel / 2.5;

    /// <summary>
    /// Each begun group of 13 costs one gem: 13 sailors cost 1, 14 cost 2.
    /// </summary>
    public static int GemsForSailors(int sailors) => (int)Math.Ceiling(sailors / 13.0);

    /// <summary>Levels above 100 count half.</summary>
    public static int GetSailorsForTreasure(int playerLevel)
    {
        var over = Math.Max(0, playerLevel - 100);
        // Rounds up to a step of 5. Level 40 gives 30 / 5 = 6 steps, so 30 sailors; level 110
        // counts as 105 and gives 95. The clamp lifts low levels, where the term is zero or
        // negative, to 5.
        var sailors = 5 * (int)Math.Ceiling((playerLevel - over + 0.5 * over - 10) / 5);
        return Math.Clamp(sailors, 5, 100);
    }

    /// <summary>
    /// Grows by 5 with every ten levels begun: level 25 gives 5 * 3 + 5 = 20. The cap of 150 is
    /// reached at level 281.
    /// </summary>
    public static int GetSailorsForGlobalContractor(int playerLevel) =>
        Math.Min(150, 5 * (int)Math.Ceiling(playerLevel / 10.0) + 5);

    /// <summary>A share of the experience to the next level, in thousandths and at least 10 of them.</summary>
    public static int GetXpForOutpost(double xpNext, int xpPct) =>
        Utils.RoundTo(Math.Ceiling(Math.Max(10, xpPct) / 1000.0 * xpNext), 10);

    public static int GetXpForCaptainSell(int playerLevel, int charges, int sellXpCoef) => playerLevel * charges * sellXpCoef;

    public int GetBuildingSpeedupCost(int remainingSeconds) =>
        SpeedupCost(remainingSeconds, _buildingSpeedupDiv, _buildingSpeedupSub);

    public int GetShipSpeedupCost(int remainingSeconds) => SpeedupCost(remainingSeconds, _shipSpeedupDiv, _shipSpeedupSub);

    public int GetRefreshSpeedupCost(int remainingSeconds) =>
        SpeedupCost(remainingSeconds, _refreshSpeedupDiv, _refreshSpeedupSub);

    /// <summary>
    /// With the built-in values, level 100 gives 15 + 12 + 20 = 47 before the multiplier and the
    /// rounding.
    /// </summary>
    public int GetBonusAmountCapacityFlatCaptain(int playerLevel, double bonusMulti, int bonusRound)
    {
        var level = CaptainLevel(playerLevel);
        var bonus = _captainBonusCapacityAdd
            + _captainBonusCapacityMulti1 * Math.Pow(level, _captainBonusCapacityPow)
            + _captainBonusCapacityMulti2 * level;
        return Utils.RoundTo(bonus * bonusMulti, bonusRound);
    }

    /// <summary>
    /// The bonus is rounded up to a whole number before the multiplier applies: level 21 gives 65 +
    /// 10.5 = 75.5, hence 76. Rounding only at the end could give another result.
    /// </summary>
    public int GetBonusAmountCrewFlatCaptain(int playerLevel, double bonusMulti, int bonusRound)
    {
        var bonus = Math.Ceiling(_captainBonusCrewAdd + _captainBonusCrewMulti * CaptainLevel(playerLevel));
        return Utils.RoundTo(bonus * bonusMulti, bonusRound);
    }

    /// <summary>
    /// The price follows a power of the limited level, so every level up to the minimum costs the
    /// same.
    /// </summary>
    public int GetPriceAmountCaptain(int playerLevel, double priceMulti, int priceRound) =>
        Utils.RoundTo(_captainPriceMulti * Math.Pow(CaptainLevel(playerLevel), _captainPricePow) * priceMulti, priceRound);

    /// <summary>
    /// The cost grows with the square root of the time left, so long waits are cheaper per second.
    /// With the built-in building values, 1000 seconds give 10 - 0.1 = 9.9, hence 9 after rounding
    /// down. Any wait of a second or more costs at least 1; with no time left it is 0.
    /// </summary>
    private static int SpeedupCost(int remainingSeconds, double divisor, double subtrahend) =>
        remainingSeconds < 1 ? 0 : Math.Max(1, (int)Math.Floor(Math.Sqrt(remainingSeconds / divisor) - subtrahend));

    /// <summary>
    /// Limits the level to the tuned range, by default 20 to 450: level 5 counts as 20. If the
    /// settings put the minimum above the maximum, the minimum wins, whereas Math.Clamp would
    /// throw.
    /// </summary>
    private int CaptainLevel(int playerLevel) =>
        Math.Max(_captainBonusMinLvl, Math.Min(_captainBonusMaxLvl, playerLevel));
}
