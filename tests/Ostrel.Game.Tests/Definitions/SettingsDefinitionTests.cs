/*
 * Checks how key and value pairs from the settings become numbers, and when the caller's default
 * is used instead.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class SettingsDefinitionTests
{
    /// <summary>
    /// GetInt cuts the number 12.7 to 12 but answers 0 for the text "12.7". Just null yields the
    /// defaults 5 and 6.
    /// </summary>
    [Theory]
    [InlineData("12.7", 12, 12.7)]
    [InlineData("\"12.7\"", 0, 12.7)]
    [InlineData("\"12.0\"", 12, 12)]
    [InlineData("\"1,000\"", 1000, 1000)]
    [InlineData("\"abc\"", 0, double.NaN)]
    [InlineData("null", 5, 6)]
    public void ValuesAreReadAsNumbers(string value, int whole, double number)
    {
        var settings = Records.Read<SettingsDefinition>($$$"""{"pairs":{"pair":[{"key":"a","value":{{{value}}} }]}}""");

        Assert.Equal(whole, settings.GetInt("a", 5));
        Assert.Equal(number, settings.GetFloat("a", 6));
        // Tune replaces NaN by its default, where GetFloat hands it on.
        Assert.Equal(double.IsNaN(number) ? 3 : settings.GetFloat("a", 3), settings.Tune("a", 3));
    }

    [Fact]
    public void WithoutPairsEveryLookupAnswersItsDefault()
    {
        var settings = Records.Read<SettingsDefinition>("{}");

        Assert.Null(settings.GetPair("a"));
        Assert.Equal(5, settings.GetInt("a", 5));
        Assert.Equal(0, settings.ShipCancelTime);
    }
}
