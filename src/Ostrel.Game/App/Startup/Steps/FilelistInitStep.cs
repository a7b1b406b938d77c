/*
 * Loads four file lists one after another into the shared GameContext.Filelist. The head of the
 * queue is the list being loaded, and it leaves only when its answer has been parsed; after the
 * last one the step succeeds. A failed download and an unusable answer both end in HandleError,
 * which changes the server and begins again with all four, or fails the step.
 */
namespace Ostrel.Game.App;

/// <summary>Learns the names and check sums of all content files, from the second content server if the first has none.</summary>
public sealed class FilelistInitStep() : SequenceStep("filelist", typeof(SessionInitStep))
{
    /// <summary>
    /// Counts for one list on one server, since each list gets a new loader.
    /// </summary>
    private const int Tries = 4;
    private const int LongestQuote = 255;

    private static readonly Logger Log = Logger.Of<FilelistInitStep>();

    private readonly Queue<string?> _filelists = new();
    private RepeatLoader? _repeatLoader;
    private int _startTime;

    public override void Start()
    {
        var session = GameContext.SessionData;
        _startTime = SynchronizedTime.GetTimer();
        // Start also serves as the second attempt after a change of server: what the first left in
        // the queue must go, and the addresses are read anew from the session. The logged time
        // then covers the last attempt only.
        _filelists.Clear();
        foreach (var list in (string?[])[session.FilelistURL, session.LocaFilelistURL, session.DefinitionFilelistURL, session.TextureFilelistURL])
            _filelists.Enqueue(list);
        LoadFilelist();
    }

    public override void Cancel() => _repeatLoader?.Dispose();

    private void LoadFilelist()
    {
        var url = _filelists.Peek() ?? "";
        _repeatLoader = new RepeatLoader(url)
        {
            IsPost = false,
            Fails = Tries,
            OnSuccess = Guard<string>(OnFilelistLoaded),
            OnFail = Guard<GameError>(HandleError),
        };
        Log.Debug("Loading filelist: {0}", url);
        _repeatLoader.Start();
    }

    private void OnFilelistLoaded(string text)
    {
        var answer = JsonView.Parse(text);
        if (answer is null)
            Log.Warn("Invalid json {0}", _filelists.Peek());
        // Text that is no JSON and JSON without "files" are treated alike.
        if (answer is not { } list || !list.Has("files"))
        {
            HandleError(WrongAnswer(text));
            return;
        }
        GameContext.Filelist.ParseData(list);
        _filelists.Dequeue();
        if (_filelists.Count > 0)
        {
            LoadFilelist();
            return;
        }
        Log.Info("onFilelistLoaded {0}", SynchronizedTime.GetTimer() - _startTime);
        Success();
    }

    /// <summary>A web page in place of a list comes from something between here and the server.</summary>
    private static GameError WrongAnswer(string text)
    {
        // An answer of 1000 characters is cut to 255, one of 40 is quoted whole; the limit must
        // not exceed the length, or the range would throw.
        var quote = text.Length == 0 ? "no data" : text[..Math.Min(text.Length, LongestQuote)];
        return new GameError("onFilelistLoaded: error \n" + quote, Utils.IsWebPage(text) ? GameError.NetworkFailure : 0);
    }

    private void HandleError(GameError error)
    {
        // The step fails only when no other server is left to change to.
        if (!GameContext.SessionData.CanSwitchToSecondaryCDN)
        {
            Fail(error);
            return;
        }
        GameContext.SessionData.SwitchToSecondaryCDN();
        Start();
    }
}
