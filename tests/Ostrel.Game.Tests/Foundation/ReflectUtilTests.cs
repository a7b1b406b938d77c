/*
 * Pins how the JSON field readers convert values of the wrong kind, when they fall back to the
 * default and when they log a warning. The warnings are read from the log that the base class
 * records, so result and message are checked together.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class ReflectUtilTests : GameTest
{
    [Theory]
    [InlineData("\"12\"", 12, false)]
    [InlineData("\" 1,000 \"", 1000, false)]
    [InlineData("\"1.5\"", 0, false)]
    [InlineData("-3.9", -3, false)]
    [InlineData("true", 7, true)]
    [InlineData("null", 7, true)]
    public void WholeNumbersComeInManyForms(string json, int expected, bool warns)
    {
        // The default of 7 tells a fallback from a conversion: the text "1.5" gives 0 without a
        // warning, while true and null give 7 with one.
        Assert.Equal(expected, Parse($$"""{"a":{{json}}}""").GetIntField("a", defaultValue: 7));
        Assert.Equal(warns, Logged.Any(entry => entry.Message == "Field \"a\" does not contains valid int value!"));
    }

    [Theory]
    [InlineData("1.0", true, false)]
    [InlineData("2", false, false)]
    [InlineData("\"true\"", true, false)]
    [InlineData("\"TRUE\"", false, false)]
    [InlineData("0.5", true, true)]
    public void FlagsComeInManyForms(string json, bool expected, bool warns)
    {
        // Here 0.5 falls back to the default and warns, whereas 2 is read as false in silence.
        // Text is compared with its case, so "TRUE" is false.
        Assert.Equal(expected, Parse($$"""{"a":{{json}}}""").GetBoolField("a", defaultValue: true));
        Assert.Equal(warns, Logged.Any(entry => entry.Message.Contains("valid bool")));
    }

    [Fact]
    public void OnlyAMandatoryFieldIsMissed()
    {
        var data = Parse("""{"a":null,"n":5,"list":[1,2,3]}""");
        Assert.Equal("x", data.GetStringField("b", mandatory: false, "x"));
        Assert.Null(data.GetStringField("a"));
        Assert.Equal("5", data.GetStringField("n"));
        // An array is read like an object whose field names are the indexes, so "2" is the third
        // element.
        Assert.Equal(3, data.GetArrayField("list")!.Value.GetIntField("2"));
        Assert.DoesNotContain(Logged, entry => entry.Message.StartsWith("Mandatory", StringComparison.Ordinal));

        Assert.Null(data.GetObjectField("b"));
        Assert.Contains(Logged, entry => entry.Message == "Mandatory field \"b\" is not defined!");
    }

    private static JsonElement Parse(string json) => JsonDocument.Parse(json).RootElement;
}
