namespace Ostrel.Game.PreGame;

/// <summary>The pages before the game, and the one place that shows an error to the player, once.</summary>
public static class OuterUI
{
    private static readonly Logger Log = Logger.Of(typeof(OuterUI));
    private static readonly List<OuterUIScreen> OpenPages = [];

    private static UIPackageArchive? _package;
    private static GUI? _loginRoot;
    private static PrettyErrorScreen? _errorDisplayed;
    private static BaseViewController? _errorWindow;

    /// <summary>The language of the pages.</summary>
    public static string Language { get; set; } = GameLanguages.Default;

    /// <summary>Null until the package of the pages is loaded.</summary>
    public static UIFactory? Factory { get; private set; }

    /// <summary>The start failed before there was a page that could say so: the game has ended.</summary>
    public static bool AreMissing { get; private set; }

    /// <summary>What the last error page was about.</summary>
    public static Exception? LastCause { get; private set; }

    /// <summary>The pages that are open, the topmost last.</summary>
    public static IReadOnlyList<OuterUIScreen> Pages => OpenPages;

    /// <summary>An error page appears.</summary>
    public static UISignal0 ShowErrorSignal { get; } = new();

    /// <summary>Begins to decode the pictures of the first page, before there is an engine.</summary>
    public static void Prepare() => (_package = ReadPackage()).Open();

    public static void Load(Action onSuccess, Action<UIError> onFail)
    {
        Log.Info("Start.");
        var package = _package ?? ReadPackage();
        _package = null;
        var gui = GNode.CreateWithComponent<GUI>();
        var factory = new UIFactory();
        factory.InitHandlers(
            _ =>
            {
                Engine.Instance.Root.AddChild(gui.Node);
                _loginRoot = gui;
                Factory = factory;
                onSuccess();
            },
            onFail);
        var camera = GNode.CreateWithComponent<GCameraController>();
        camera.ContextCamera.Group = CameraGroup.OuterUI;
        factory.Initialize(package, GameContext.Localization, new DevariFramework(camera) { Root = gui });
    }

    public static void Dispose()
    {
        foreach (var page in OpenPages.ToArray())
            page.Dispose();
        _errorDisplayed = null;
        _errorWindow = null;
        Factory?.Destroy();
        Factory = null;
        _loginRoot?.Node.Dispose();
        _loginRoot = null;
    }

    /// <summary>Says what is wrong, in words that fit the player; testers see more.</summary>
    public static void ShowErrorScreen(Exception? cause, string? errorInfo = null)
    {
        LastCause = cause;
        switch (cause)
        {
            case null:
                ShowErrorScreenWithData(ErrorCode.GetTitle(), errorInfo ?? "");
                break;
            case ServerError { Id: ErrorCode.GoToStore }:
                ShowStorePage();
                break;
            case ServerError error:
                ShowErrorScreenWithData(ErrorCode.GetTitle(error.Id), ErrorCode.GetServerErrorText(error.Id, UIText.Of(error.Id)));
                break;
            // A server on this machine hands out the installed files: starting again brings the same ones.
            case GameError { LacksContent: true } when AppConfig.Server is { IsLoopback: true }:
                ShowErrorScreenWithData(ErrorCode.GetTitle(), GameContext.Localization.GetValue("START_FILES_DAMAGED"));
                break;
            default:
                var code = cause is GameError { Id: var id } ? id : -1;
                if (GameContext.SessionData is { IsTester: true })
                    ShowErrorScreenWithData(ErrorCode.GetTitle(code), cause.StackTrace is { Length: > 0 } trace ? trace : errorInfo ?? "");
                else
                    ShowErrorScreenWithData(
                        code == GameError.NetworkFailure ? ErrorCode.GetTitle() : ErrorCode.GetTitle(code), ErrorCode.GetErrorText(code, errorInfo ?? cause.Message));
                break;
        }
    }

    /// <summary>Nothing happens while an error is shown already.</summary>
    public static void ShowErrorScreenWithData(string title, string text, bool reloadApp = true)
    {
        if (_errorDisplayed is not null || _errorWindow is not null)
            return;
        if (ShowErrorWindow(new ErrorScreenData(title, text, reloadApp)))
        {
            ShowErrorSignal.Dispatch();
            return;
        }
        if (!RaisePages())
            return;
        _errorDisplayed = new PrettyErrorScreen(title, text, reloadApp);
        ShowErrorSignal.Dispatch();
    }

    public static void ShowBrowserMissing() =>
        ShowErrorScreenWithData(GameContext.Localization.GetValue("NO_BROWSER"), GameContext.Localization.GetValue("NO_BROWSER_TEXT"), reloadApp: false);

    public static void HideErrorScreen()
    {
        _errorDisplayed?.Dispose();
        _errorDisplayed = null;
        _errorWindow?.Close();
    }

    /// <summary>For the key that closes the topmost thing. An error with which the game cannot go on stays.</summary>
    /// <returns>Whether a message lies over the pages.</returns>
    public static bool CloseMessage()
    {
        if (_errorDisplayed is not { } message)
            return false;
        if (!message.ReloadsGame)
            HideErrorScreen();
        return true;
    }

    /// <summary>The pages stand over the scenes and windows that have come since.</summary>
    public static void Raise()
    {
        if (_loginRoot is not null)
            Engine.Instance.Root.AddChild(_loginRoot.Node);
    }

    private static void ShowStorePage()
    {
        if (_errorDisplayed is null && _errorWindow is null && RaisePages())
            MobileLoginErrorScreen.OpenGoToStoreError();
    }

    /// <summary>Scenes and windows of the game may have come since: a page stands over them. Without pages the game ends.</summary>
    private static bool RaisePages()
    {
        if (_loginRoot is null)
        {
            AreMissing = true;
            Engine.Instance.Context.Window.Close();
            return false;
        }
        Raise();
        return true;
    }

    /// <summary>False while the game has no windows, or a page covers them, or when even this one fails.</summary>
    private static bool ShowErrorWindow(ErrorScreenData error)
    {
        if (!GameContext.Exists || OpenPages.Count > 0 || GameContext.UI is not { IsDisposing: false } ui)
            return false;
        try
        {
            _errorWindow = ui.ShowView(UIView.ErrorScreen, UILayerType.MaxLayer)!;
            _errorWindow.OnClosed.Add(static _ => _errorWindow = null);
            _errorWindow.SetData(error);
            return true;
        }
        catch (Exception problem)
        {
            Log.Warn("Could not display ErrorScreenControl: {0}", problem);
            ui.HideAll(UIView.ErrorScreen);
            return false;
        }
    }

    private static UIPackageArchive ReadPackage() =>
        new(GFileSystem.Read(Path.Combine(GFileSystem.ApplicationDirectory, "outer-ui.zip")));

    internal static void Add(OuterUIScreen page)
    {
        OpenPages.Add(page);
        Engine.Instance.ClickGuard.Change();
    }

    internal static void Remove(OuterUIScreen page)
    {
        OpenPages.Remove(page);
        Engine.Instance.ClickGuard.Change();
    }
}
