/*
 * Checks the small parsers that turn text fields of records into lists, vectors, bounds and
 * points. Each takes odd or empty text without throwing, but what it then returns differs from
 * parser to parser, and the rows pin this down.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class DefinitionParserTests
{
    /// <summary>
    /// Empty text gives null here, while the number list gives an empty array. Empty parts between
    /// commas are kept.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData(null, null)]
    [InlineData("a", new[] { "a" })]
    [InlineData("a,,b", new[] { "a", "", "b" })]
    public void TextLists(string? text, string[]? expected) => Assert.Equal(expected, Definition.GetValueArray(text));

    /// <summary>
    /// Leading digits are enough, so "12px" is 12 and "1.5" is 1. A leading space does no harm, but
    /// "12 " with a trailing one becomes 0.
    /// </summary>
    [Theory]
    [InlineData("", new int[0])]
    [InlineData(null, new int[0])]
    [InlineData("3,x,5", new[] { 3, 0, 5 })]
    [InlineData(" -7,12px,1.5,12 ", new[] { -7, 12, 1, 0 })]
    public void NumberLists(string? text, int[] expected) => Assert.Equal(expected, Definition.GetValueIntArray(text));

    /// <summary>
    /// Exponents are read, a fourth number is ignored, and empty text gives NaN instead of 0.
    /// </summary>
    [Theory]
    [InlineData("-49,-177,0", -49, -177, 0)]
    [InlineData("1.5e1,2,3,4", 15, 2, 3)]
    [InlineData("", double.NaN, double.NaN, double.NaN)]
    public void Vectors(string text, double x, double y, double z) =>
        Assert.Equal(new GVector3D(x, y, z), Definition.GetValueVector3D(text));

    /// <summary>
    /// A single number is no position: "15" gives 0,0 and not 15,0.
    /// </summary>
    [Theory]
    [InlineData("15", 0, 0)]
    [InlineData("1.5,-2", 1.5, -2)]
    public void Positions(string text, double x, double y) =>
        Assert.Equal(new Vector2D(x, y), Definition.GetVector2D(text));

    [Theory]
    [InlineData("1,2,3,4", 1, 2, 3, 4)]
    [InlineData("", 0, 0, 0, 0)]
    public void Bounds(string text, int left, int right, int top, int bottom) =>
        Assert.Equal(new BuildingBounds(left, right, top, bottom), Definition.GetBuildingBounds(text));

    /// <summary>
    /// A semicolon at the end adds no point. "0" gives no points, yet empty text gives one at 0,0.
    /// </summary>
    [Theory]
    [InlineData("10,20;30,40;", new[] { 10, 20, 30, 40 })]
    [InlineData("10,20;30,40", new[] { 10, 20, 30, 40 })]
    [InlineData("1.7,2;", new[] { 1, 2 })]
    [InlineData("0", new int[0])]
    [InlineData("", new[] { 0, 0 })]
    public void PointLists(string text, int[] expected) =>
        Assert.Equal(expected, Definition.GetVector2Array(text).SelectMany(point => new[] { (int)point.X, (int)point.Y }));
}
