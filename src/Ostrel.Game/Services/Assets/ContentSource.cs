namespace Ostrel.Game.Services;

/// <summary>
/// Reads content files: a copy on this device if there is a sound one, else from the content server. Whatever takes time happens
/// on other threads.
/// </summary>
internal sealed class ContentSource(SessionData sessionData, Filelist filelist)
{
    private static readonly Logger Log = Logger.Of<ContentSource>();

    /// <summary>There is no other content server left to try.</summary>
    public bool IsLastServer => !sessionData.CanSwitchToSecondaryCDN;

    /// <summary>The name under which a file is kept on this device.</summary>
    public string GetStoredName(string path)
    {
        var hash = filelist.GetHash(path);
        return Filelist.GetCleanHash(hash) ?? throw new GameError($"getContent: {hash} is not the name of a file");
    }

    /// <param name="path">The file's place in the content, by which the file list knows it.</param>
    /// <param name="read">Makes something of the bytes, on another thread.</param>
    /// <param name="fresh">Asks past the caches on the way to the server.</param>
    public async Task<T> GetAsync<T>(string path, Func<byte[], T> read, bool fresh, TimeSpan patience, CancellationToken stop)
    {
        var name = GetStoredName(path);
        var crc = filelist.GetCRC32(path);
        if (StoredFiles.FindPath(name) is { } stored)
        {
            var (isSound, kept) = await Workers.Run(() => ReadSound(stored, crc) is { } file ? (true, read(file)) : (false, default(T)!), stop);
            if (isSound)
                return kept;
        }

        var url = sessionData.ContentURL + filelist.GetHash(path);
        var bytes = await DownloadAsync(fresh ? $"{url}?{Random.Shared.NextDouble()}" : url, patience, stop);
        if (!await Workers.Run(() => Matches(bytes, crc), CancellationToken.None))
            throw new GameError("onRequestSuccess: Wrong crc " + url);
        await StoredFiles.WriteAsync(name, bytes);
        stop.ThrowIfCancellationRequested();
        return await Workers.Run(() => read(bytes), stop);
    }

    /// <summary>The whole answer of an address, which must come within the time given.</summary>
    public static async Task<byte[]> DownloadAsync(
        string url, TimeSpan patience, CancellationToken stop, int maxBytes = GHttpRequest.MaxAnswerBytes)
    {
        var answer = new TaskCompletionSource<byte[]>();
        var request = new GHttpRequest(url)
        {
            MaxBytes = maxBytes,
            OnLoad = loaded => answer.SetResult(loaded.Bytes),
            OnError = failed => answer.SetException(
                new GameError($"{failed.ErrorText} {url}", cfRay: failed.GetResponseHeader("cf-ray") ?? GameError.NoTrace)),
        };
        var timeout = SynchronizedTime.SetTimeout(request.Abort, patience.TotalMilliseconds);
        using var stopping = stop.Register(request.Abort);
        request.Send();
        try
        {
            return await answer.Task;
        }
        finally
        {
            SynchronizedTime.ClearTimeout(timeout);
            request.Close();
        }
    }

    private static byte[]? ReadSound(string file, uint crc)
    {
        try
        {
            return File.ReadAllBytes(file) is var bytes && Matches(bytes, crc) ? bytes : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn("getAssetFromStorage: {0}", error.Message);
            return null;
        }
    }

    private static bool Matches(byte[] bytes, uint crc) => crc == 0 || Digest.Crc32(bytes) == crc;
}
