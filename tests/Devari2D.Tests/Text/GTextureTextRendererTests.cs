namespace Devari2D.Tests;

public sealed class GTextureTextRendererTests : EngineTest
{
    [Theory]
    // Text, wrap width, breaks at words, longest line, lines
    [InlineData("ab cd", 1000, true, 50, 1)]
    [InlineData("ab cd", 30, true, 20, 2)] // the space may stand outside
    [InlineData("ab.cd", 40, true, 30, 2)]
    [InlineData("a 12 345", 60, true, 60, 2)] // a number stays whole
    [InlineData("abcdef gh", 40, true, 40, 3)] // a longer word ends where it no longer fits
    [InlineData("ab cd", 40, false, 40, 2)]
    [InlineData("ab\ncdef\r\ng", 0, null, 40, 3)]
    [InlineData("aЖb", 0, null, 20, 1)] // no such letter in the font
    [InlineData("", 100, true, 0, 0)]
    public void LinesBreakWhereTheyShould(string text, double width, bool? atWords, double textWidth, int lines)
    {
        var renderer = new GTextureTextRenderer(MakeFont("font"))
        {
            Text = text,
            Width = width,
            WordWrap = atWords is not null,
            WordWrapWhitespace = atWords == true,
        };
        using var font = renderer.Font;

        Assert.Equal((textWidth, lines * 20), (renderer.TextWidth, renderer.TextHeight));

        renderer.FontScale = 0.5;
        renderer.Width /= 2;
        Assert.Equal((textWidth / 2, lines * 10), (renderer.TextWidth, renderer.TextHeight));
    }
}
