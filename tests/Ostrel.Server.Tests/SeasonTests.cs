using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Ostrel.Server.Tests;

public sealed class SeasonTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestServer _server = new();

    [Fact]
    public async Task EventsComeBackEverySeason()
    {
        using (var archive = ZipFile.Open(Path.Combine(_server.ContentFolder, "0123.zip"), ZipArchiveMode.Create))
        {
            Write(archive, "event.json", """{"items":{"item":[{"def_id":1,"name":"a long name that is not there afterwards","start_time":86460,"end_time":0}]}}""");
            Write(archive, "building.json", """{"items":{"item":[{"def_id":1,"start_time":5}]}}""");
        }
        File.WriteAllText(Path.Combine(_server.ContentFolder, "filelist.json"), """{"files":[{"file":"definitions_json.zip","hash":"0123.zip","crc":1}]}""");
        _server.Restart();

        var (name, start) = await ReadEvent();
        var now = _server.Clock.Time.ToUnixTimeSeconds();
        Assert.InRange(start, now - 27 * Day, now + Day + 60);
        Assert.Equal(DayOfWeek.Tuesday, DateTimeOffset.FromUnixTimeSeconds(start).DayOfWeek);
        _server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(start).AddDays(26);
        Assert.Equal((name, start), await ReadEvent());
        _server.Clock.Time = _server.Clock.Time.AddDays(1);
        var (later, next) = await ReadEvent();
        Assert.NotEqual(name, later);
        Assert.Equal(start + 28 * Day, next);
    }

    public void Dispose() => _server.Dispose();

    private async Task<(string Name, long Start)> ReadEvent()
    {
        using var http = new HttpClient();
        var session = await _server.NewClient().MobileLogin();
        var list = JsonNode.Parse(await http.GetStringAsync(session["definition_filelist_json_url1"]!.ToString(), TestContext.Current.CancellationToken))!;
        var name = list["files"]![0]!["hash"]!.ToString();
        using var archive = new ZipArchive(await http.GetStreamAsync(session["content_url1"] + name, TestContext.Current.CancellationToken));
        var record = (await JsonNode.ParseAsync(archive.GetEntry("event.json")!.Open(), cancellationToken: TestContext.Current.CancellationToken))!["items"]!["item"]![0]!;
        Assert.Equal(0, (long)record["end_time"]!);
        Assert.Equal(5, (long)JsonNode.Parse(archive.GetEntry("building.json")!.Open())!["items"]!["item"]![0]!["start_time"]!);
        return (name, (long)record["start_time"]!);
    }

    private static void Write(ZipArchive archive, string name, string text)
    {
        using var writer = new StreamWriter(archive.CreateEntry(name).Open());
        writer.Write(text);
    }
}
