using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>
/// The server's page of news, laid over the window; its data may name one of them. Where the page cannot be shown there it opens
/// in the browser.
/// </summary>
public sealed class NewsWindow : BaseViewController
{
    private const string NewsCountMark = "updateNewsCount";

    /// <summary>Whoever closes the window at once wants no browser.</summary>
    private const double SecondsToBrowser = 0.4;

    private static readonly Logger Log = Logger.Of<NewsWindow>();

    private HostWebView? _webView;

    [Component] private UIGroup grpNewsPlaceholder = null!;

    public NewsWindow() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (_webView is null)
        {
            _webView = Own(GameContext.WebViewService.Create(GetViewPort()));
            MapSignal(_webView.Completed, OnComplete);
            MapSignal(_webView.LocationChanging, OnLocationChanging);
            MapSignal(OuterUI.ShowErrorSignal, Close);
        }
        _webView.LoadURL(NewsUrl(withSession: true));
    }

    private string NewsUrl(bool withSession)
    {
        var session = GameContext.SessionData;
        return $"{AppConfig.GetNewsURL()}?pid={UIText.Of(session.Pid)}"
            + (withSession ? "&session_id=" + Uri.EscapeDataString(session.SessionId ?? "") : "")
            + (Data is null ? "" : "&def_id=" + Uri.EscapeDataString(UIText.Of(Data)));
    }

    /// <summary>In pixels of the screen.</summary>
    private GRectangle GetViewPort()
    {
        var corner = grpNewsPlaceholder.LocalToGlobal(default);
        var scale = GameContext.UIFramework.DeviceScale;
        return new GRectangle(corner.X * scale, corner.Y * scale, grpNewsPlaceholder.Width * scale, grpNewsPlaceholder.Height * scale);
    }

    private void OnComplete(HostWebView webView)
    {
        // The platform's words may repeat the address, whose query holds the session.
        var message = Secrets.MaskAddress(webView.ErrorMessage?.Split('?')[0] ?? "");
        Log.Debug("onComplete {0} {1}", webView.Success, message);
        grpNewsPlaceholder.Visible = !webView.Success;
        if (webView.Success)
            return;
        // A browser remembers its addresses and shows them to others.
        MapTrigger(() => Utils.OpenURL(NewsUrl(withSession: false)), SecondsToBrowser);
        var level = GameContext.WebViewService.IsSupported ? LogLevel.Warn : LogLevel.Info;
        Log.Verbose(level, "News error: {0}", new GameError(message, webView.ErrorCode), parameters: [message]);
    }

    private void OnLocationChanging(HostWebView webView, string location)
    {
        if (location.IndexOf(NewsCountMark, StringComparison.Ordinal) is >= 0 and var mark)
            GameContext.PlayerModel.NewsCount = location.IndexOf('=', mark) is >= 0 and var equals ? NumberText.ParseInt(location.AsSpan(equals + 1)) : 0;
        else if (location.Contains("close", StringComparison.Ordinal))
            Close();
        else
            Utils.OpenURL(location);
    }
}
