/*
 * Checks Digest.Crc32 against known values, in one go and in two parts.
 */
using System.Text;

namespace Devari2D.Tests;

public sealed class DigestTests
{
    [Theory]
    [InlineData("", 0u)]
    [InlineData("123456789", 0xCBF43926u)]
    [InlineData("The quick brown fox jumps over the lazy dog", 0x414FA339u)]
    public void Crc32HasTheStandardValues(string text, uint expected)
    {
        var bytes = Encoding.UTF8.GetBytes(text);

        Assert.Equal(expected, Digest.Crc32(bytes));
        // The sum of the first half is handed on as the start of the second; nine bytes are split
        // into 4 and 5.
        Assert.Equal(expected, Digest.Crc32(bytes.AsSpan(bytes.Length / 2), Digest.Crc32(bytes.AsSpan(0, bytes.Length / 2))));
    }
}
