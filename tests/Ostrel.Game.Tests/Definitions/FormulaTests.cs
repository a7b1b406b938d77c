/*
 * Checks the arithmetic of formula records and of the game's economy. Formula tests pass the
 * inside of a JSON object to Formula, which reads it into one EquationDefinition, and then compare
 * GetFunctionValue for a given seed, x and Player. Economy tests build a database through Records,
 * first without files, so that the built-in figures count, then with a settings record that
 * replaces one of them. Expected numbers rest on the defaults of Player and on Target.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class FormulaTests
{
    /// <summary>
    /// One set of variables serves each kind, so the rows differ by the formula alone. With x = 3
    /// and x_offset = 1 the linear row gives 2 * (3 + 1) + 5 = 13. The last row shows that kinds
    /// are matched by exact case: "Linear" is unknown and gives 0, without even the y_offset of 5.
    /// </summary>
    [Theory]
    [InlineData("linear", 3, 13)]
    [InlineData("power", 3, 69)] // (2 * 4) ^ 2
    [InlineData("exponential", 3, 261)] // 2 ^ (2 * 4)
    [InlineData("polynomial", 3, 613)] // (2 * 4) ^ 3 + (1 * 4) ^ 2 + 20 * 4
    [InlineData("polynomial_new", 3, 229)] // 2 * 4 ^ 3 + 4 ^ 2 + 20 * 4
    [InlineData("polynomial2", 3, 186)] // 2 * (5 + 20 * 4 + 2 * 4)
    [InlineData("polynomial3", 3, 1450)] // 2 * (5 + 20 * 4 * 3 ^ 2)
    [InlineData("logarithmic", 0, 5)]
    [InlineData("logistic", 1, 6)] // half of 2, and the offset
    [InlineData("Linear", 3, 0)]
    public void EachKindReckonsItsOwnWay(string type, double x, double expected)
    {
        var formula = Formula($$"""
            "type": "{{type}}", "variables": {"variable": [{"name": "a", "value": 2}, {"name": "b", "value": 2}, {"name": "a1", "value": 20}, {"name": "a2", "value": 1},
            {"name": "a3", "value": 2}, {"name": "x_offset", "value": 1}, {"name": "y_offset", "value": 5}]}
            """);

        // A passed 0 means "take x from its source", and there is none here.
        Assert.Equal(expected, formula.GetFunctionValue(1, x, new Player()), 9);
    }

    /// <summary>
    /// A passed x other than 0 wins over value_x, so player_level gives 10 for x = 0 but 3 for x =
    /// 3. An unknown source counts as 0. Rounding goes up to the next multiple, hence 41.2 becomes
    /// 50 and -41.2 becomes -40. Where the two caps contradict each other, x_cap_max decides.
    /// </summary>
    [Theory]
    [InlineData("", 41.2, 41.2)]
    [InlineData(""", "round": 10""", 41.2, 50)]
    [InlineData(""", "round": 10""", -41.2, -40)]
    [InlineData(""", "x_cap_min": 5, "x_cap_max": 3""", 9, 3)]
    [InlineData(""", "value_x": "player_level" """, 0, 10)]
    [InlineData(""", "value_x": "player_level" """, 3, 3)]
    [InlineData(""", "value_x": "capacity_median" """, 0, 60)]
    [InlineData(""", "value_x": "difficulty" """, 0, 7)]
    [InlineData(""", "value_x": "production_time" """, 0, 40)]
    [InlineData(""", "value_x": "weather" """, 0, 0)]
    public void XComesFromItsSourceWithinItsLimits(string more, double x, double expected) => Assert.Equal(
        expected,
        Formula($$"""
            "type": "linear", "variables": {"variable": [{"name": "a", "value": 1}]}{{more}}
            """).GetFunctionValue(1, x, new Player(), new Target()));

    [Fact]
    public void TheSpreadIsTheSameForTheSameSeed()
    {
        var formula = Formula(""" "type": "linear", "random_modifier": 10, "variables": {"variable": [{"name": "a", "value": 1}]} """);
        // The first argument is the seed. With x = 100 and a modifier of 10 the results must stay
        // whole numbers from 90 to 110.
        var values = Enumerable.Range(1, 200).Select(seed => formula.GetFunctionValue(seed * 977, 100, new Player())).ToList();

        Assert.Equal(values, Enumerable.Range(1, 200).Select(seed => formula.GetFunctionValue(seed * 977, 100, new Player())));
        Assert.All(values, value => Assert.True(value is >= 90 and <= 110 && value == Math.Floor(value)));
        // Guards against a spread that is repeatable merely because it is constant.
        Assert.True(values.Distinct().Count() > 10);
    }

    [Fact]
    public void PricesAndExperienceWithBuiltInFigures()
    {
        var economy = Records.Database().Economy;

        Assert.Equal([0, 1, 9], new[] { 0, 1, 1000 }.Select(economy.GetBuildingSpeedupCost));
        Assert.Equal([1, 9], new[] { 75, 7500 }.Select(economy.GetShipSpeedupCost));
        // The inputs sit on both sides of a step: 100 still gives 90, 101 and 110 share 95, and
        // 111 moves on to 100.
        Assert.Equal([5, 10, 90, 95, 95, 100], new[] { 15, 16, 100, 101, 110, 111 }.Select(Economy.GetSailorsForTreasure));
        // 300 and 900 give the same 150, so the number stops growing.
        Assert.Equal([10, 15, 150, 150], new[] { 10, 11, 300, 900 }.Select(Economy.GetSailorsForGlobalContractor));
        Assert.Equal([1, 2], new[] { 13, 14 }.Select(Economy.GemsForSailors));
        Assert.Equal([50, 20], [Economy.GetXpForOutpost(5000, 5), Economy.GetXpForOutpost(1234, 10)]);
        // The same 34 that FleetTest names as the worth of its standard voyage: 4 sailors, 100
        // tons, 5000 seconds, level 10.
        Assert.Equal(34, Economy.CalculateXPFor(4, 100, 5000, 10));
        Assert.Equal(economy.GetPriceAmountCaptain(20, 1, 1), economy.GetPriceAmountCaptain(3, 1, 1));
    }

    /// <summary>
    /// The first row fits the root of 1000 / 2.5, which is 20, less 0.1 and cut to 19. Numbers
    /// written as text are accepted, as "4.1" shows, while text that is no number leaves the cost
    /// at the 9 of the test above.
    /// </summary>
    [Theory]
    [InlineData("""{"key": "building_speedup_div", "value": 2.5}""", 19)] // floor(20 - 0.1)
    [InlineData("""{"key": "building_speedup_div", "value": "ten"}""", 9)] // the built-in figure stays
    [InlineData("""{"key": "building_speedup_sub", "value": "4.1"}""", 5)]
    public void SettingsReplaceTheBuiltInFigures(string pair, int gems) =>
        Assert.Equal(gems, Records.Database(("settings", $$$"""{"def_id": 1, "pairs": {"pair": [{{{pair}}}]}}""")).Economy.GetBuildingSpeedupCost(1000));

    private static EquationDefinition Formula(string keys) => Records.Read<EquationDefinition>("{" + keys + "}");

    private sealed class Target : IHasDifficulty, IHasProductionEnd
    {
        public int Difficulty => 7;

        /// <summary>
        /// Player.Timestamp is 1000, so production_time comes to 1040 - 1000 = 40.
        /// </summary>
        public int ProductionEnd => 1040;
    }
}
