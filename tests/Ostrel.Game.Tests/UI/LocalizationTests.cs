/*
 * Checks how text data is parsed, which source wins when a code has several texts, and how values
 * and alternative wordings are put in. Each test with state builds its own Localization, so loaded
 * texts and wordings already used do not pass from one test to another.
 */
namespace Ostrel.Game.Tests;

public sealed class LocalizationTests : GameTest
{
    /// <summary>
    /// The code is the part just before the last separator, a later line replaces an earlier one
    /// with the same code, and spaces around a text are kept. The last line needs no line end.
    /// </summary>
    [Theory]
    [InlineData("A*#*x@@@y\n", "A", "x\ny")]
    [InlineData("A*#*x\nA*#* z \n", "A", " z ")]
    [InlineData("PREȚ*#*preț\n", "PRET", "pret")]
    [InlineData("A*#*B*#*x\n", "B", "x")]
    [InlineData("A*#*x\nB*#*last", "B", "last")]
    [InlineData("no code\n", "", "")]
    public void TextsAreReadLineByLine(string data, string code, string? text) =>
        Assert.Equal(text, Localization.ParseData(data).GetValueOrDefault(code));

    [Fact]
    public void DownloadedTextsComeBeforePackedOnesAndThoseBeforeTheLastResort()
    {
        var texts = new Localization();
        Assert.Equal("Restart", texts.GetValue("SPCLMA013"));
        texts.LoadEmbeddedLoca("SPCLMA013*#*Again\nPACKED*#*%s of %s\n");
        Assert.Equal("Again", texts.GetValue("SPCLMA013"));
        var updated = new List<LocalizationId>();
        // The listener joins after the packed texts are loaded, so the list holds just the two
        // downloads.
        texts.AddEventListener(LocalizationEvent.Updated, update => updated.Add(update.LocaId));
        texts.LoadLoca("SPCLMA013*#*Main\nA*#*first\n", LocalizationId.Main);
        texts.LoadLoca("A*#*second\n", LocalizationId.Museum);

        Assert.Equal("Main", texts.GetValue("SPCLMA013"));
        Assert.Equal("second", texts.GetValue("A"));
        Assert.Equal([LocalizationId.Main, LocalizationId.Museum], updated);
        Assert.Equal("%s of %s", texts.GetValue("PACKED"));
        Assert.Equal("3 000 of %s", texts.GetValue("PACKED", [3000]));
        // A null uses up no placeholder and a surplus value is dropped, while too few values leave
        // the placeholder standing.
        Assert.Equal("3 of 5.5", texts.GetValue("PACKED", [3, null, 5.5, 7]));
        // A value that contains a placeholder itself is not filled again, so 4 goes to the second
        // place of the text.
        Assert.Equal("Mr %s of 4", texts.GetValue("PACKED", ["Mr %s", 4]));
    }

    /// <summary>
    /// Wordings are numbered from _2 and end at the first gap: without A_3, A_4 is not found. That
    /// leaves three wordings for nine calls, so each group of three must hold them all, and no
    /// wording may repeat across the border of two groups.
    /// </summary>
    [Fact]
    public void NoWordingComesAgainBeforeTheOthers()
    {
        var texts = new Localization();
        texts.LoadEmbeddedLoca("A*#*a %s\nA_2*#*b %s\nA_4*#*never\nB*#*c %s\n");
        var said = Enumerable.Range(0, 9).Select(_ => texts.SayAnother(["A", "B"], [1])).ToList();

        Assert.All(said.Chunk(3), static round => Assert.Equal(["a 1", "b 1", "c 1"], round.Order()));
        Assert.All(said.Zip(said.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void AMissingTextShowsItsCodeAndIsReportedOnce()
    {
        var texts = new Localization();
        Assert.Equal(("!!NONE!!", "!!NONE!!"), (texts.GetValue("NONE"), texts.GetValue("NONE")));
        Assert.Single(Logged);
    }
}
