/*
 * Tests how the file list turns hashes into file names, reads checksums, and merges later lists
 * and single replacements into what it already knows.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class FilelistTests : GameTest
{
    [Theory]
    [InlineData("hashed_files/4f2a.pngq", "4f2a.pngq")]
    [InlineData("4f2a-1_b.zip", "4f2a-1_b.zip")]
    [InlineData("hashed_files/..", null)]
    [InlineData("..\\..\\start.exe", null)]
    [InlineData("C:start.exe", null)]
    [InlineData("a b", null)]
    [InlineData("hashed_files/", null)]
    public void OnlyPlainNamesBecomeFiles(string hash, string? name)
    {
        var filelist = Read($$"""{"files":[{"file":"ui/a.zip","hash":{{JsonSerializer.Serialize(hash)}},"crc":1}]}""");

        Assert.Equal(name, Filelist.GetCleanHash(hash));
        // A refused hash leaves the file under its own path. An accepted one is returned with its
        // folder, which only GetCleanHash strips.
        Assert.Equal(name is null ? "ui/a.zip" : hash, filelist.GetHash("ui/a.zip"));
    }

    [Fact]
    public void LaterListsCountAndSumsMayBeSigned()
    {
        // 3735928559 and -559038737 are the same 32 bits, 0xDEADBEEF, and a sum may be text or
        // number. A missing one reads as 0.
        var filelist = Read(
            """{"files":[{"file":"a","hash":"1","crc":"3735928559"},{"file":"b","hash":"2","crc":-559038737},{"file":"c","hash":"3"}]}""");
        Assert.Equal((0xDEADBEEF, 0xDEADBEEF, 0u), (filelist.GetCRC32("a"), filelist.GetCRC32("b"), filelist.GetCRC32("c")));

        filelist.ParseData(Parse("""{"files":[{"file":"a","hash":"hashed_files/4","crc":5}]}"""));
        filelist.Replace("b", "6", 7);
        filelist.Replace("unknown", "8", 9);

        Assert.Equal(("hashed_files/4", "6", "unknown"), (filelist.GetHash("a"), filelist.GetHash("b"), filelist.GetHash("unknown")));
        // 1 and 2 were replaced by 4 and 6, and 3 is kept from the first list. 4 is found without
        // its folder; 8 was never taken in, as its path is unknown.
        Assert.Equal([false, false, true, true, true, false], ((string[])["1", "2", "3", "4", "6", "8"]).Select(filelist.HasHash));
    }

    private static Filelist Read(string list)
    {
        var filelist = new Filelist(new SessionData(Parse("""{"crc_enabled":1}""")));
        filelist.ParseData(Parse(list));
        return filelist;
    }

    private static JsonView Parse(string json) => new(JsonElement.Parse(json));
}
