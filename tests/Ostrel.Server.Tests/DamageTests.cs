/*
 * Spoils the server's database file on purpose and checks which city opens afterwards and what the
 * player is told. Each test first plays and closes, which leaves saves of level 5 and then 6 in
 * the file and a copy beside it, and damages the files only while the server is stopped. Open then
 * restarts the server, logs in and returns the level with the notice, if any. The level tells
 * where the city came from: 6 is the newest save, 5 the one before, 1 a new start.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Ostrel.Server.Tests;

public sealed class DamageTests : IDisposable
{
    /// <summary>
    /// The new word is as long as the old one, so the document stays well-formed JSON and parsing
    /// alone cannot show the change. The casts are needed because replace works on text while the
    /// column gets a blob.
    /// </summary>
    private const string EverySave = "UPDATE document SET text = CAST(replace(CAST(text AS TEXT), 'level', 'lever') AS BLOB)";
    private const string NewestSave = EverySave + " WHERE sequence = 3";

    private readonly TestServer _server = new();

    private string FilePath => Path.Combine(_server.DataFolder, "players.db");

    private string CopyPath => Path.Combine(_server.DataFolder, "players-copy.db");

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Without the copy, a spoilt newest save falls back to level 5, and spoiling them all leaves
    /// level 1. "SELECT 1" changes nothing and shows that a sound file brings no notice.
    /// </summary>
    [Theory]
    [InlineData(NewestSave, true, 6, "ACCOUNT_RESTORED")]
    [InlineData(NewestSave, false, 5, "ACCOUNT_RESTORED")]
    [InlineData(EverySave, true, 6, "ACCOUNT_RESTORED")]
    [InlineData(EverySave, false, 1, "ACCOUNT_LOST")]
    [InlineData("UPDATE document SET saved_at = saved_at + 99999", true, 6, "ACCOUNT_RESTORED")]
    [InlineData("UPDATE device SET pid = 5", true, 6, "ACCOUNT_RESTORED")]
    [InlineData("UPDATE device SET hash = randomblob(32)", false, 6, "ACCOUNT_RESTORED")]
    [InlineData("DROP TABLE document", false, 1, "ACCOUNT_LOST")]
    [InlineData("SELECT 1", true, 6, null)]
    public async Task TheNewestSoundCityOpensAndThePlayerIsToldOnce(string damage, bool hasCopy, int level, string? notice)
    {
        await PlayAndClose();
        using (var file = Database.Connect(FilePath))
        {
            file.Open();
            new SqliteCommand(damage, file).ExecuteNonQuery();
        }
        if (!hasCopy)
            File.Delete(CopyPath);

        Assert.Equal((level, notice), await Open());
        Assert.Equal((level, null), await Open());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 100)]
    [InlineData(4096, int.MaxValue)]
    public async Task ABrokenFileIsKeptBesideTheCopyThatTakesItsPlace(int soundBytes, int noise)
    {
        await PlayAndClose();
        // No noise stands for an empty file. The second case overwrites the first 100 bytes, the
        // SQLite header, and the third keeps 4096 bytes and overwrites the rest; Math.Min holds
        // the span inside the file.
        var bytes = noise == 0 ? [] : File.ReadAllBytes(FilePath);
        new Random(1).NextBytes(bytes.AsSpan(soundBytes, Math.Min(noise, bytes.Length - soundBytes)));
        File.WriteAllBytes(FilePath, bytes);

        Assert.Equal(6, (await Open()).Level);
        Assert.Equal(bytes, File.ReadAllBytes(FilePath + ".damaged1"));
    }

    [Fact]
    public async Task NoWrongBitAndNoCutCostsTheCity()
    {
        await PlayAndClose();
        var (file, copy, random) = (File.ReadAllBytes(FilePath), File.ReadAllBytes(CopyPath), new Random(7));
        // Most of the file is empty; the head and the first page describe all the rest.
        var places = Enumerable.Range(0, file.Length).Where(place => file[place] != 0 || place < 100).ToArray();
        for (var round = 0; round < 40; round++)
        {
            // Even rounds draw from all places, odd ones from the first 1200, so the front is hit
            // more often; there must be at least that many places.
            var (bytes, place) = (file.ToArray(), places[random.Next(round % 2 == 0 ? places.Length : 1200)]);
            bytes[place] ^= (byte)(1 << random.Next(8));
            // Every fifth round cuts the file at a random length, possibly to nothing, instead of
            // flipping a bit. Both files are written anew each round, since the last opening may
            // have changed them.
            File.WriteAllBytes(FilePath, round % 5 == 4 ? file[..random.Next(file.Length)] : bytes);
            File.WriteAllBytes(CopyPath, copy);
            Assert.Equal((place, 6), (place, (await Open()).Level));
        }
    }

    [Fact]
    public async Task ADamagedGuestKeyStillOpensTheCity()
    {
        await PlayAndClose();
        // Another device id still reaches the same city, and without a notice.
        Assert.Equal((6, null), await Open("what-is-left-of-the-key"));
    }

    [Fact]
    public async Task AClockThatWentBackIsToldOfOnce()
    {
        await PlayAndClose();
        _server.Clock.Time -= TimeSpan.FromDays(2);
        Assert.Equal((6, "ACCOUNT_CLOCK"), await Open());
        Assert.Equal((6, null), await Open());
    }

    private async Task PlayAndClose()
    {
        var client = _server.NewClient();
        await client.Login();
        foreach (var document in (string[])["""{"level":5}""", """{"level":6}"""])
            Assert.True(await client.Save(0, document));
        // Stopping the server lets the tests read and change its files.
        _server.Running.Dispose();
    }

    private async Task<(int Level, string? Notice)> Open(string? deviceId = null)
    {
        _server.Restart();
        var client = deviceId is null ? _server.NewClient() : _server.NewClient(deviceId);
        var level = (await client.Login()).Int("level");
        var push = (await client.Synchronize(1, """{"action":"heartbeat"}"""))["push"] as JsonObject;
        // This save says that one answer has arrived, so the notice in it counts as delivered and
        // the next Open must find none.
        Assert.True(await client.Save(1), _server.LogText);
        _server.Running.Dispose();
        return (level, push?.Rows("items_show_only").SingleOrDefault()?.Text("flavour_loc"));
    }
}
