/*
 * Wraps a native web view that is made at the first LoadURL and kept until Dispose. Open attaches
 * the handlers: the end of a load sets the result properties and then dispatches Completed, and
 * messages leave through LocationChanging. Listeners belong on the signals before LoadURL, which
 * can report a failure before it returns.
 */
namespace Ostrel.Game.Platform;

/// <summary>One web page over a part of the screen. Only the first page ever loads in it; its links open in the browser.</summary>
public sealed class HostWebView(GRectangle viewport, Func<NativeWebView>? createNative) : IDisposable
{
    private const string MessageScheme = "data";
    private const double SecondsToShow = 0.4;

    private static readonly Logger Log = Logger.Of<HostWebView>();

    private NativeWebView? _webView;
    private bool _started;

    /// <summary>A load has ended, well or not.</summary>
    public UISignal1<HostWebView> Completed { get; } = new();

    /// <summary>The page has sent a message.</summary>
    public UISignal2<HostWebView, string> LocationChanging { get; } = new();

    public bool Success { get; private set; }

    public string? ErrorMessage { get; private set; }

    public int ErrorCode { get; private set; }

    public void LoadURL(string url)
    {
        if (createNative is null)
        {
            OnPageError(ErrorCode, "The in-app web view is not supported.");
            return;
        }
        try
        {
            // The field is set only after Open has returned, so when creation throws, the next
            // call tries again.
            _webView ??= Open(createNative());
            _webView.Load(url);
            _webView.Show(SecondsToShow);
        }
        catch (Exception error)
        {
            OnPageError(error.HResult, error.Message);
        }
    }

    public void Dispose()
    {
        if (_webView is null)
            return;
        // Emptied first, so that events raised while the native view closes find no listener.
        Completed.RemoveAll();
        LocationChanging.RemoveAll();
        _webView.Dispose();
        _webView = null;
    }

    private NativeWebView Open(NativeWebView view)
    {
        view.Configure(viewport, opensLinksOutside: true, MessageScheme);
        view.OnMessage.Add(OnMessage);
        view.OnPageStarted.Add(OnPageStarted);
        view.OnPageFinished.Add(OnPageFinished);
        view.OnPageError.Add(OnPageError);
        return view;
    }

    private void OnPageStarted()
    {
        // The first start is let through and later ones are stopped. The flag is not reset, so
        // this also holds for a second LoadURL.
        if (_started)
            _webView?.StopLoading();
        _started = true;
    }

    private void OnPageFinished(int status, string url)
    {
        // The error properties keep their old values, so they count only while Success is false.
        Success = true;
        Completed.Dispatch(this);
    }

    private void OnPageError(int code, string message)
    {
        (Success, ErrorCode, ErrorMessage) = (false, code, message);
        Completed.Dispatch(this);
    }

    private void OnMessage(string text)
    {
        Log.Debug("{0}", text);
        LocationChanging.Dispatch(this, text);
    }
}
