namespace Ostrel.Game.Services;

/// <summary>
/// Makes one asset of one or more files, in as many tries as it takes. "ContextEvent.COMPLETE" ends every try.
/// </summary>
public abstract class BaseLoader : ContextEventDispatcher, IDisposable
{
    /// <summary>The failed try after which the other content server is asked, and on the last server the users are told.</summary>
    private const int PatientTries = 6;
    private const int TriesOfARound = 12;

    /// <summary>Seconds between a failed try and the next one, and what every round of tries adds.</summary>
    private const int FirstDelay = 4;
    private const int LongerDelay = 2;

    private static readonly TimeSpan PatienceOfATry = TimeSpan.FromSeconds(30);

    private readonly Logger _log;
    private readonly ContentSource _source;
    private readonly CancellationTokenSource _stop = new();
    private readonly HashSet<string> _filesOfTry = [];
    private readonly List<GTexture> _textures = [];
    private bool _fresh;
    private int _tryCount;
    private int _failuresOnLastServer;

    private protected BaseLoader(AssetRequest request, ContentSource source)
    {
        _log = Logger.Of(GetType());
        _source = source;
        Request = request;
    }

    public AssetRequest Request { get; }

    public LoaderStatus Status { get; private set; }

    /// <summary>Null until a try has succeeded.</summary>
    public object? Asset { get; private set; }

    /// <summary>What the asset takes in memory, by the measure of its kind.</summary>
    public int Size { get; protected set; }

    /// <summary>The second of the clock in which the last try ended; null before the first.</summary>
    public int? Timestamp { get; private set; }

    public int NextRequestDelay { get; private set; } = FirstDelay;

    /// <summary>The failed try was the one after which the other content server is asked.</summary>
    public bool SwitchCDN => UsesContentServer && _tryCount == PatientTries;

    /// <summary>It failed so often that its users should do without it. The tries go on all the same.</summary>
    public bool IsMissing => _failuresOnLastServer >= PatientTries;

    protected virtual bool UsesContentServer => true;

    /// <summary>The asset's place in the content, to which its files add their extensions.</summary>
    protected string Path => Request.Subfolder + Request.Key;

    /// <summary>A server that has not answered by then counts as silent. A slow line gets more time with every try.</summary>
    private protected TimeSpan Patience => PatienceOfATry * _tryCount;

    /// <summary>Begins a try.</summary>
    /// <param name="forceDownload">Asks past the caches on the way to the server.</param>
    public async void Start(bool forceDownload)
    {
        Status = LoaderStatus.Running;
        _tryCount++;
        _fresh = forceDownload || _tryCount > 1;
        _filesOfTry.Clear();
        try
        {
            var asset = await LoadAsync(_stop.Token);
            if (Status == LoaderStatus.Disposed)
            {
                Clear(asset);
            }
            else
            {
                Asset = asset;
                Status = LoaderStatus.Success;
                Timestamp = Now();
            }
        }
        catch (Exception) when (Status == LoaderStatus.Disposed)
        {
            Clear(null);
        }
        catch (GameError error)
        {
            Fail(error.Message, error.CfRay);
        }
        catch (Exception error)
        {
            // The files are there and yet make no asset: reading them again would not help.
            foreach (var file in _filesOfTry)
                StoredFiles.Discard(file);
            Fail($"{error.Message} {Path}", GameError.NoTrace);
        }
        DispatchEvent(new ContextEvent(ContextEvent.Complete.Name));
    }

    /// <summary>Makes the loader ready for its next try.</summary>
    public void Reset()
    {
        Status = LoaderStatus.Inited;
        if (_tryCount < TriesOfARound)
            return;
        _tryCount = 0;
        NextRequestDelay += LongerDelay;
    }

    public void Dispose()
    {
        if (Status == LoaderStatus.Disposed)
            return;
        Status = LoaderStatus.Disposed;
        _stop.Cancel();
        Clear(Asset);
        Asset = null;
    }

    public string GetDebugStatus() => $"key {Request.Key}\n _status {(int)Status}\n timestamp {Timestamp ?? 0}\n tryCount {_tryCount}";

    /// <summary>Loads the files and makes the asset of them.</summary>
    protected abstract Task<object> LoadAsync(CancellationToken stop);

    /// <summary>Frees what the asset holds besides its textures.</summary>
    protected virtual void Free(object asset)
    {
    }

    /// <summary>Gets a file and turns its bytes into something, both on other threads.</summary>
    protected async Task<T> ReadAsync<T>(string path, Func<byte[], T> read, CancellationToken stop)
    {
        _filesOfTry.Add(_source.GetStoredName(path));
        var result = await _source.GetAsync(path, read, _fresh, Patience, stop);
        stop.ThrowIfCancellationRequested();
        return result;
    }

    protected Task<byte[]> GetContentAsync(string path, CancellationToken stop) => ReadAsync(path, static bytes => bytes, stop);

    /// <summary>Gets the place of a file on this device, for what is not read at once.</summary>
    protected async Task<string> GetStoredFileAsync(string path, CancellationToken stop)
    {
        var name = _source.GetStoredName(path);
        if (StoredFiles.FindPath(name) is null)
            await GetContentAsync(path, stop);
        _filesOfTry.Add(name);
        return StoredFiles.FindPath(name) ?? throw new GameError("onSoundLoadSuccess: storedAssetPath is null");
    }

    /// <summary>Holds the texture with that id as long as the asset lives. When there is none, the picture at that path makes it.</summary>
    protected async Task<GTexture> GetTextureAsync(
        string id, string path, CancellationToken stop, bool mipmaps = true, double scaleFactor = 1, bool repeat = false)
    {
        if (TakeTexture(id) is { } known)
            return known;
        var image = await ReadAsync(path + FileExtensions.Bitmap, file => GNativeImage.Decode(file, id, mipmaps), stop);
        return TakeTexture(id, () => GTextureManager.CreateTexture(id, image, scaleFactor, repeat));
    }

    /// <summary>Holds the texture with that id as long as the asset lives; null when it has yet to be made.</summary>
    protected GTexture? TakeTexture(string id) => Hold(SharedTextures.Take(id));

    /// <summary>As <see cref="TakeTexture"/>, but makes the texture when it is not there.</summary>
    protected GTexture TakeTexture(string id, Func<GTexture> create) => TakeTexture(id) ?? Hold(SharedTextures.Add(create()))!;

    /// <summary>What the page of a texture takes in memory.</summary>
    protected static int SizeOf(GTexture texture) => texture.NativeImage.Width * texture.NativeImage.Height * 4;

    private static int Now() => SynchronizedTime.GetTimer() / 1000;

    private GTexture? Hold(GTexture? texture)
    {
        if (texture is not null)
            _textures.Add(texture);
        return texture;
    }

    private void Fail(string message, string cfRay)
    {
        Clear(null);
        _log.Info("Not loaded: {0}", Path);
        _failuresOnLastServer = !UsesContentServer || _source.IsLastServer ? _failuresOnLastServer + 1 : 0;
        if (Request.Data.LogWarning && _tryCount == PatientTries)
            _log.Verbose(LogLevel.Warn, $"{Request.HandleKey}; {message}", cfRay: cfRay);
        Status = LoaderStatus.Failed;
        Timestamp = Now();
    }

    private void Clear(object? asset)
    {
        if (asset is not null)
            Free(asset);
        foreach (var texture in _textures)
            SharedTextures.Release(texture);
        _textures.Clear();
    }
}
