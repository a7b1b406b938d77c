/*
 * Pins the helpers for number and time texts, map coordinates, hit tests, stable sorting and
 * address parameters. Most tests compare one call with a fixed result; the coordinate and address
 * tests also run the inverse function and expect the starting value back. The tests share no state
 * of their own.
 */
namespace Ostrel.Game.Tests;

public sealed class UtilsTests : GameTest
{
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(100, "100", "100")]
    [InlineData(9999, "9 999", "9 999")]
    [InlineData(-250, "-250", "-250")]
    [InlineData(12.5, "12.5", "12.5")]
    [InlineData(12345, "12 345", "12 K")]
    [InlineData(1234567, "1 234 567", "1 234 K")]
    [InlineData(999999999, "999 999 999", "999 M")]
    [InlineData(10000000000, "10 000 000 000", "10 B")]
    [InlineData(12345678901234, "12 345 678 901 234", "12 T")]
    public void NumbersAreGroupedAndShortened(double number, string full, string brief)
    {
        Assert.Equal(full, Utils.FormatNumber(number));
        // The short form cuts and does not round, and moves to the next unit only from ten
        // thousand of the current one: 1 234 567 stays "1 234 K", while 999 999 999 becomes "999
        // M".
        Assert.Equal(brief, Utils.FormatNumberKMBT(number));
    }

    [Theory]
    [InlineData(-5, "0s", "00:00:00")]
    [InlineData(59, "59s", "00:00:59")]
    [InlineData(60, "1m 0s", "00:01:00")]
    [InlineData(3725, "1h 2m", "01:02:05")]
    [InlineData(90061, "1d 1h", "25:01:01")]
    [InlineData(172800, "2d 0h", "48:00:00")]
    public void RemainingTimesShowTheirLargestUnits(int seconds, string units, string clock)
    {
        // Only the difference between the two times counts, and less than zero shows as zero. The
        // unit form keeps two units, so 3725 seconds lose their last 5; the clock form has no days
        // and runs on to 25:01:01.
        Assert.Equal(units, Utils.CreateTimeString(1000, 1000 + seconds));
        Assert.Equal(clock, Utils.CreateTimeString(1000, 1000 + seconds, dotSeparator: true));
    }

    [Fact]
    public void EventsCountDownInTheirLastTwoDays()
    {
        Assert.Equal("47:00:00", Utils.CreateEventTimeString(0, 47 * 3600));
        // Exactly 48 hours already leaves the clock form, and two full days are shown as 3.
        Assert.Equal("3 d", Utils.CreateEventTimeString(0, 48 * 3600));
    }

    [Fact]
    public void PricesAndStepsRoundAsShown()
    {
        // The 2 is a minimum of decimals for fractions and whole prices alike: 4 is padded to
        // 4.00, but 4.567 keeps its third digit.
        Assert.Equal(["4.00", "4.50", "4.567"], new[] { 4, 4.5, 4.567 }.Select(price => Utils.FormatCurrency(price, 2)));
        // RoundTo goes up to the next multiple, so 13 gives 20 and -13 gives -10. A step of 0
        // rounds up to a whole number.
        Assert.Equal([20, 20, -10, 3], [Utils.RoundTo(13, 10), Utils.RoundTo(20, 10), Utils.RoundTo(-13, 10), Utils.RoundTo(2.1, 0)]);
    }

    [Fact]
    public void PlacesSurviveTheWayThereAndBack()
    {
        // X is 1000 + (3 - 1) * 64 = 1128 and Y is 500 + (3 + 1) * 32 = 628.
        var point = Utils.TwoDToIso(3, 1, 64, 32, 1000, 500);
        Assert.Equal(new GPoint(1128, 628), point);
        Assert.Equal(new GPoint(3, 1), Utils.IsoToTwoD(point.X, point.Y, 64, 32, 1000, 500));

        // The distance from the camera is scaled and added to half the screen: (1128 - 1100) * 0.5
        // + 960 = 974 and (628 - 600) * 0.5 + 540 = 554.
        var screen = Utils.IsoToScreen(point, 1100, 600, 0.5, 1920, 1080);
        Assert.Equal(new GPoint(974, 554), screen);
        Assert.Equal(point, Utils.ScreenToIso(screen, 1100, 600, 0.5, 1920, 1080));
    }

    [Theory]
    [InlineData(500, 300, true)]
    [InlineData(519, 300, true)]
    [InlineData(521, 300, false)]
    [InlineData(500, 349, true)]
    [InlineData(500, 351, false)]
    public void AModelIsHitWhereItsBoxLies(double x, double y, bool hit)
    {
        var matrix = new GMatrix3D();
        // A ship of 100 by 40 that lies across: turned by a quarter.
        Utils.UpdateSceneMatrix(matrix, 1, 500, 300, 70, 0, 0, 90);
        // The line runs straight down through x and y. After the quarter turn the box covers x
        // from 480 to 520 and y from 250 to 350, so 519 hits and 521 misses.
        Assert.Equal(hit, Utils.CheckLineAndBox(
            new GVector3D(x, y, 1000), new GVector3D(x, y, -1000), new GVector3D(-50, -20, 0), new GVector3D(50, 20, 30), matrix, 1));
    }

    [Fact]
    public void SortingKeepsTheOrderOfEquals()
    {
        List<(double Price, string Name)> items = [(2, "a"), (1, "b"), (2.5, "c"), (1, "d"), (9, "e"), (0, "f"), (1, "g")];
        // The comparison returns a fraction whose sign decides. The three items priced 1 must stay
        // in the order b, d, g, which List.Sort would not promise.
        ArrayUtils.Sort(items, (x, y) => x.Price - y.Price);
        Assert.Equal("fbdgace", string.Concat(items.Select(item => item.Name)));
    }

    [Fact]
    public void AddressParametersSurviveTheWayThereAndBack()
    {
        var parameters = new Dictionary<string, string> { ["OS"] = "A & B = C", ["R"] = "1920x1080" };
        var text = GetUrlUtil.CreateUrlParamString(parameters);
        Assert.Equal("OS=A%20%26%20B%20%3D%20C&R=1920x1080", text);
        // A part without an equals sign and one with an empty value are both dropped, so the
        // result matches the starting dictionary.
        Assert.Equal(parameters, GetUrlUtil.ParseUrlParamString(text + "&broken&x="));
    }
}
