using Ostrel.Server;

namespace Ostrel.Tests;

/// <content>The line between the game and its server.</content>
public sealed partial class GamePlayer
{
    public const string Nowhere = "http://127.0.0.1:9/";

    private StandInServer? _stranger;
    private DateTimeOffset? _lineComesBack;

    public bool IsLineCut => AppConfig.Server == new Uri(Nowhere);

    /// <summary>Neither cut nor crossed.</summary>
    public bool IsLineWhole => AppConfig.Server == new Uri(_server!.Address);

    /// <summary>From now on no request gets through. Saving goes on: it needs no line.</summary>
    public void CutTheLine()
    {
        Note("cut the line");
        AppConfig.Server = new Uri(Nowhere);
    }

    /// <summary>The same, until so many seconds have passed.</summary>
    public void CutTheLineFor(double seconds)
    {
        CutTheLine();
        _lineComesBack = Now.AddSeconds(seconds);
    }

    /// <summary>The answer to the next batch comes so much later. If the game sends the batch again meanwhile, that answer comes at once.</summary>
    /// <param name="request">In the place of a batch, another request, by a part of its address.</param>
    public void DelayNextAnswer(double seconds, string request = "synchronize")
    {
        Note($"let the next answer come {seconds} seconds late");
        HttpRequest.HttpSignal.Add(OnHttp);

        void OnHttp(int id, string kind, string text)
        {
            if (kind != "REQUEST" || !text.Contains(request, StringComparison.Ordinal))
                return;
            HttpRequest.HttpSignal.Remove(OnHttp);
            _work.NextIsDue = Now.AddSeconds(seconds);
        }
    }

    /// <summary>From now on a server answers that does not know the session.</summary>
    public void CrossTheLine()
    {
        Note("cross the line");
        _stranger ??= StandInServer.Start(new ServerOptions { DataFolder = Path.Combine(_folder, "stranger"), ContentFolder = ServerContent, Clock = _clock });
        AppConfig.Server = new Uri(_stranger.Address);
    }

    /// <summary>What a browser gets at that address.</summary>
    public string Browse(Uri address)
    {
        Note($"browse {address.Segments[^1]}");
        using var browser = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        using var page = new StreamReader(browser.Send(request).EnsureSuccessStatusCode().Content.ReadAsStream());
        return page.ReadToEnd();
    }

    public void MendTheLine()
    {
        Note("mend the line");
        _lineComesBack = null;
        AppConfig.Server = new Uri(_server!.Address);
    }
}
