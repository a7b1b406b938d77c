/*
 * Shows the loading picture with a progress bar and keeps the current page in Instance from Show
 * until Dispose. MaxValue sets the bar's range and SetValue moves the bar, whose animation drives
 * the percentage label through OnProgressChanged. Without a view the constructor, MaxValue and
 * SetValue return early.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The loading page. There is one, from the first moment until the game is there.</summary>
public sealed class PreloaderScreen : OuterUIScreen, IShowSequence
{
    /// <summary>So much of the picture's height the ship needs, which is never cut off.</summary>
    private const double Keel = 0.72;

    private static readonly Logger Log = Logger.Of<PreloaderScreen>();

    /// <summary>
    /// The picture's size before any scaling. Resize works from it and not from the present size,
    /// so repeated resizes do not add up.
    /// </summary>
    private readonly double _splashWidth;
    private readonly double _splashHeight;

    [Component]
    private ProgressBar pbProgress = null!;

    [Component]
    private Group grpSplashScreen = null!;

    [Component]
    private Label? lblPercent;

    [Component]
    private Label? lblPlayerId;

    [Component]
    private Button? btnGoogle;

    [Component]
    private Button? btnApple;

    [Component]
    private Button? btnAmazon;

    private PreloaderScreen()
        : base("preloader")
    {
        if (View is null)
            return;
        pbProgress.Max = 100;
        if (lblPercent is not null)
        {
            lblPercent.Text = "";
            pbProgress.OnValueAnimated.Add(OnProgressChanged);
        }
        lblPlayerId?.Text = "";
        OfferStore(btnGoogle, AppConfigPlatform.Android);
        OfferStore(btnApple, AppConfigPlatform.Ios);
        OfferStore(btnAmazon, AppConfigPlatform.Amazon);
        (_splashWidth, _splashHeight) = (grpSplashScreen.Width, grpSplashScreen.Height);
        Resize();
    }

    public static PreloaderScreen? Instance { get; private set; }

    /// <summary>The page, made if there is none.</summary>
    public static PreloaderScreen Show()
    {
        // A page without a view is kept as well, so later calls return it and do not try again
        // until it is disposed.
        Instance ??= new PreloaderScreen();
        if (Instance.View is null)
            Log.Warn("instance.view is null");
        return Instance;
    }

    public static void DisposeInstance() => Instance?.Dispose();

    public void ShowProgress(bool visible) => pbProgress.Visible = visible;

    public void MaxValue(int total)
    {
        if (View is not null)
            pbProgress.Max = total;
    }

    /// <summary>The bar glides, a millisecond for each unit.</summary>
    public void SetValue(int value)
    {
        if (View is null || pbProgress.Value == value)
            return;
        pbProgress.AnimateValue(value, (int)(value - pbProgress.Value));
        // The session may be missing when the page is made, so it is looked up with each new
        // value.
        if (lblPlayerId is not null && GameContext.SessionData is { } session)
            View.Fill(lblPlayerId, UIText.Of(session.Pid));
    }

    public void Stop()
    {
    }

    public override void Dispose()
    {
        Instance = null;
        base.Dispose();
    }

    /// <summary>The picture covers the page and is cut where it is too large.</summary>
    protected override void Resize()
    {
        base.Resize();
        // The base constructor calls this before the picture's size is known; the constructor
        // calls it again afterwards.
        if (_splashWidth == 0)
            return;
        var (width, height) = (Root!.Width, Root.Height);
        var scale = Math.Max(width / _splashWidth, height / _splashHeight);
        grpSplashScreen.Width = scale * _splashWidth;
        grpSplashScreen.Height = scale * _splashHeight;
        grpSplashScreen.X = (width - grpSplashScreen.Width) * 0.5;
        // A picture of 1000 by 1000 on a page of 2000 by 1000 is doubled: 1000 - 0.72 * 2000 =
        // -440, so 440 are cut above and 560 below. On a page of 1000 by 1000 the 280 becomes 0,
        // or a gap would open above.
        grpSplashScreen.Y = Math.Min(0, height - Keel * grpSplashScreen.Height);
    }

    private static void OfferStore(Button? button, AppConfigPlatform store)
    {
        var address = AppConfig.StorePages.GetValueOrDefault(store);
        button?.Visible = address is not null && GameContext.SessionData is { ShowStoreButtons: true };
        button?.OnTriggered.Add(() => Utils.OpenURL(address));
    }

    /// <summary>
    /// Rounded up: 41 of 200 is 20.5 and shows as 21.
    /// </summary>
    private void OnProgressChanged(double value) =>
        View!.Fill(lblPercent, (int)Math.Ceiling(value * 100 / pbProgress.Max));
}
