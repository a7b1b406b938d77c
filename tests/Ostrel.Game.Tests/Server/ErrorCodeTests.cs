/*
 * Checks which texts ErrorCode picks for a code and which codes it counts as server errors. The
 * texts are found through the static LocalizeKey, so a test sets it first and Dispose clears it
 * for the tests that follow.
 */
namespace Ostrel.Game.Tests;

public sealed class ErrorCodeTests : GameTest
{
    public override void Dispose()
    {
        ErrorCode.LocalizeKey = null;
        base.Dispose();
    }

    [Fact]
    public void ThePlayerIsToldWhatIsWrong()
    {
        // Returns the key itself, so that the assertions show which text was picked.
        ErrorCode.LocalizeKey = key => key;
        Assert.Equal(["SPCLMA005", "SPCLMA002", "SPCLMA004", "SPCLMA004"], [ErrorCode.GetTitle(1006), ErrorCode.GetTitle(1011), ErrorCode.GetTitle(1007), ErrorCode.GetTitle()]);
        Assert.Equal("SPCLMA003", ErrorCode.GetServerErrorText(1009, "x"));
        Assert.Equal("SPCLMA016", ErrorCode.GetErrorText(2032, "x"));
        Assert.Equal("SPCLMA011\nx", ErrorCode.GetErrorText(0, "x"));

        // Before there are any texts.
        ErrorCode.LocalizeKey = null;
        Assert.Equal("Error", ErrorCode.GetTitle(1006));
        // Without LocalizeKey the text is a fixed one followed by details, of which player id,
        // platform and environment come from this session.
        ChannelTest.Register("""{"pid":7,"platform":"device","environment":"local"}""");
        Assert.Equal(
            $"{ErrorCode.WentWrong}\nx\n"
            + "environment: local\nplayer id: 7\nplatform: device\nversion: 1.0.231",
            ErrorCode.GetServerErrorText(1009, "x"));
    }

    [Theory]
    [InlineData(true, 0, 7, 101, 103, 107, 1003, 1013, 1018)]
    [InlineData(false, 8, 104, 106, 110, 1001, 1016, 2005, 2032)]
    public void SomeErrorsAreTheServers(bool expected, params int[] codes) =>
        Assert.All(codes, code => Assert.Equal(expected, ErrorCode.IsServerError(code)));
}
