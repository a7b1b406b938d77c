/*
 * Times the local server from three sides: start to first login, saving a document of 400 KB, and
 * writing and signing a batch of tasks. Run starts the server on a temporary folder, and the
 * session from LogIn is what MeasureSaving saves under. MeasureBatch needs no server and runs
 * after it has been disposed. The folder is deleted last, when the server no longer works in it.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Ostrel.Server;

namespace Ostrel.Benchmarks;

/// <summary>What the player would feel of the game's own server: at the start, with every batch of tasks and with every save.</summary>
internal static class ServerBenchmarks
{
    private const int SavedBytes = 400 * 1024;

    /// <summary>Packing and sealing take their time also where the disk takes none.</summary>
    private const double LeastLimitInMs = 5;

    private static readonly HttpClient Http = new() { DefaultRequestHeaders = { { "VLM-PLATFORM", "mobile" } } };

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-benchmark-").FullName;
        // The clock starts before the server does, so the first figure holds its start and both
        // login requests, along with the first use of the HTTP client.
        var start = Stopwatch.GetTimestamp();
        var options = new ServerOptions
        {
            DataFolder = Path.Combine(folder, "data"),
            ContentFolder = Path.Combine(GFileSystem.InstalledContent, "content-server"),
        };
        using (var server = StandInServer.Start(options))
        {
            var session = LogIn(server.Address);
            Figure.Report("server: ms until the first login is answered", Stopwatch.GetElapsedTime(start).TotalMilliseconds, 1000);
            MeasureSaving(server, session, Path.Combine(folder, "bare"));
        }
        MeasureBatch();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Logs in as a guest, then hands the pid and session id from that answer to the second
    /// request. An answer without these properties throws and ends the benchmark.
    /// </summary>
    private static string LogIn(string address)
    {
        var session = Post("mobile.login", new() { ["login_type"] = "guest", ["identity"] = "benchmark", ["device_id"] = "benchmark" });
        var sessionId = session.GetProperty("session_id").GetString()!;
        // ToString gives the pid's text whether the JSON holds a number or a string.
        Post("client.login", new() { ["pid"] = session.GetProperty("pid").ToString(), ["session_id"] = sessionId });
        return sessionId;

        JsonElement Post(string endpoint, Dictionary<string, string> form)
        {
            // The endpoint is joined to the address as it is, so the address has to end with its
            // separator.
            using var answer = Http.PostAsync(address + endpoint, new FormUrlEncodedContent(form)).Result;
            return JsonElement.Parse(answer.Content.ReadAsStringAsync().Result);
        }
    }

    private static void MeasureSaving(StandInServer server, string session, string barePath)
    {
        var document = $$"""{"level":1,"filler":"{{new string('x', SavedBytes)}}"}""";
        var bytes = Encoding.UTF8.GetBytes(document);
        var (ours, bare) = (new List<double>(), new List<double>());
        for (var round = 0; round < 60; round++)
        {
            // Each round times our save and the bare write in turn, so a disk that slows down for
            // a while weighs on both medians.
            ours.Add(Figure.Time(() => server.SaveDocument(session, 0, bytes).Wait()));
            bare.Add(Figure.Time(() =>
            {
                using var file = File.Create(barePath);
                file.Write(bytes);
                // Without the flush to disk the bare write could end in the system's cache and
                // give a limit that says nothing about the disk.
                file.Flush(flushToDisk: true);
            }));
        }
        // A bare median of 1 ms gives 5 ms, the least limit; one of 4 ms gives 12 ms.
        Figure.Report("server: ms to save 400 KB, limit three times a bare write", Median(ours), Math.Max(LeastLimitInMs, 3 * Median(bare)));
    }

    /// <summary>The very first batch counts: it leaves while the player already looks at his city.</summary>
    private static void MeasureBatch()
    {
        // The warm-up is awaited outside the clock. What it leaves cold is measured below, and for
        // that reason there is one pass and no repetition.
        TaskJson.WarmUp().Wait();
        var tasks = new List<ITask>();
        for (var i = 0; i < 10; i++)
        {
            tasks.AddRange(
            [
                new SendShipContractorTask(), new BuyShipTask(), new FinishPersonalGuideTask(), new CollectProductionFromQueueTask(),
                new NotificationTask(NotificationTask.Create),
            ]);
        }
        ReadOnlySpan<ITask> batch = tasks.ToArray();
        // The 50 tasks, ten times five kinds, already exist here, so the figure covers writing and
        // signing but not making them.
        var start = Stopwatch.GetTimestamp();
        var text = TaskCollection.Write(batch, 1, 1780000000);
        TaskCollection.Sign(text, "session", "12345678");
        Figure.Report("server: ms to write and sign the first batch of 50 tasks", Stopwatch.GetElapsedTime(start).TotalMilliseconds, 1);
    }

    /// <summary>
    /// Sorts the caller's list in place and needs at least one value. For an even count it takes
    /// the upper of the middle two: index 30 of 60.
    /// </summary>
    private static double Median(List<double> values)
    {
        values.Sort();
        return values[values.Count / 2];
    }
}
