using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Packer;

/// <summary>Names of packed files: they change with the content, so that no cache ever shows an old file.</summary>
public static class ContentHash
{
    private const int Length = 32;

    public static string Of(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..Length];

    public static string Of(IEnumerable<string> parts) => Of(Encoding.UTF8.GetBytes(string.Join('\n', parts)));
}
