namespace Ostrel.Game.Scenes;

/// <summary>
/// A scene that scrolls and zooms: it owns its camera, keeps it inside the world, lets a released drag run out and brings a zoom
/// beyond its comfortable band back.
/// </summary>
public abstract partial class BaseScreen : GComponent, IScreenInteractionTarget, ISceneScreen
{
    private const double ElasticZoomOffsetMin = 0.02;
    private const double ElasticZoomOffsetMax = 0.1;
    private const double ElasticZoomDelay = 0.1;

    private bool _elasticZooming;
    private bool _initialized;

    /// <summary>The view before the stage changed its size, and what the new size has made of it.</summary>
    private (double X, double Y, double Zoom) _chosenView, _fittedView;

    /// <summary>The scene started last.</summary>
    public static BaseScreen? CurrentScreen { get; private set; }

    /// <summary>Camera position and zoom after every move.</summary>
    public UISignal3<double, double, double> OnCameraUpdate { get; } = new();

    /// <summary>True on start, false on stop.</summary>
    public UISignal1<bool> OnStarted { get; } = new();

    public UISignal1<bool> OnMaxZoomReached { get; } = new();

    public UISignal1<bool> OnMinZoomReached { get; } = new();

    public bool MaxZoomReached { get; private set; }

    public bool MinZoomReached { get; private set; }

    public bool IsRendered { get; private set; }

    /// <summary>While set, drags, zooms and glides are ignored.</summary>
    public bool CameraLock { get; set; }

    /// <summary>While set, each frame zooms a step nearer, up to the limit.</summary>
    public bool ZoomIn { private get; set; }

    /// <summary>While set, each frame zooms a step farther away, up to the limit.</summary>
    public bool ZoomOut { private get; set; }

    public double CameraX => Camera.Node.X;

    public double CameraY => Camera.Node.Y;

    public double CameraZoom => Camera.ContextCamera.ScaleX;

    public double MaxScale { get; private set; }

    public double MinScale { get; private set; }

    public double DefaultCameraFocusX { get; private set; }

    public double DefaultCameraFocusY { get; private set; }

    public int StageWidth => GameContext.NativeStage.StageWidth;

    public int StageHeight => GameContext.NativeStage.StageHeight;

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    protected GCameraController Camera { get; private set; } = null!;

    protected double LowestScale { get; set; } = 0.4;

    protected double HighestScale { get; set; } = 1.1;

    /// <summary>The zoom that an elastic return gives back in a sixtieth of a second.</summary>
    protected double ZoomStep { get; set; } = 0.02;

    /// <summary>How far the view may reach beyond the world's edges.</summary>
    protected int LeftOffset { get; set; }

    protected int RightOffset { get; set; }

    protected int TopOffset { get; set; }

    protected int BottomOffset { get; set; }

    private (double X, double Y, double Zoom) View => (CameraX, CameraY, CameraZoom);

    /// <summary>Between the two a zoom is comfortable.</summary>
    protected double MinElasticZoom => MinScale + ElasticZoomOffsetMin;

    private double MaxElasticZoom => HighestScale - ElasticZoomOffsetMax;

    /// <summary>The subclass has set the world's size and its lowest and highest scale.</summary>
    public override void Init()
    {
        MinScale = LowestScale;
        MaxScale = HighestScale;
        _initialized = true;
    }

    public virtual void Start()
    {
        IsRendered = true;
        GameContext.ScreenInteraction.MainTarget = this;
        CurrentScreen = this;
        OnStarted.Dispatch(true);
    }

    public virtual void Stop()
    {
        IsRendered = false;
        StopFollowing();
        if (GameContext.ScreenInteraction.MainTarget == this)
            GameContext.ScreenInteraction.MainTarget = null;
        OnStarted.Dispatch(false);
    }

    /// <summary>The files of another theme for this scene have been loaded.</summary>
    public virtual void SwapTheme()
    {
    }

    public void PauseInteraction() => GameContext.ScreenInteraction.MainTarget = null;

    public void ResumeInteraction() => GameContext.ScreenInteraction.MainTarget = this;

    /// <summary>The world point under a stage point.</summary>
    public GPoint GetIsoPosition(double stageX, double stageY) => new(
        (stageX - DefaultCameraFocusX) / CameraZoom + CameraX,
        (stageY - DefaultCameraFocusY) / CameraZoom + CameraY);

    /// <summary>
    /// The stage has another size. A running glide goes on, and the limits hold whatever the lock. Whoever has not moved the view since
    /// the last change has it as he chose it, as far as the limits now allow: a look at the whole screen and back costs him nothing.
    /// </summary>
    public void OnResize()
    {
        if (!_initialized)
            return;
        if (View != _fittedView)
            _chosenView = View;
        DefaultCameraFocusX = StageWidth * 0.5;
        DefaultCameraFocusY = StageHeight * 0.5;
        UpdateScales();
        // The world covers the stage, as far as the highest zoom allows.
        MinScale = Math.Max(Math.Max((double)StageWidth / Width, (double)StageHeight / Height), LowestScale);
        MaxScale = HighestScale;
        (Camera.Node.X, Camera.Node.Y) = (_chosenView.X, _chosenView.Y);
        SetZoom(FitZoom(_chosenView.Zoom), DefaultCameraFocusX, DefaultCameraFocusY);
        _fittedView = View;
    }

    public virtual void TouchDown(double x, double y)
    {
    }

    public virtual void TouchUp(double x, double y)
    {
    }

    public void Zoom(double scale, double delta, double x, double y)
    {
        if (delta != 0)
        {
            TurnWheel(delta, x, y);
            return;
        }
        StopWheel();
        UpdateCameraZoom(scale, delta, x, y);
        GameContext.SynchronizedTime.RemoveTrigger(CheckElasticZoom);
        GameContext.SynchronizedTime.AddTrigger(CheckElasticZoom, ElasticZoomDelay);
    }

    protected void UpdateCameraZoom(double scale, double delta, double focusX, double focusY)
    {
        if (CameraLock)
            return;
        StopTween();
        SetZoom(delta == 0 ? CameraZoom * scale : CameraZoom + delta, focusX, focusY);
    }

    protected override void OnDispose()
    {
        Stop();
        StopInertia();
        StopTween();
        GameContext.SynchronizedTime.RemoveTrigger(CheckElasticZoom);
        _initialized = false;
        if (CurrentScreen == this)
            CurrentScreen = null;
    }

    /// <summary>A limit of the zoom for this screen: on small ones a scene may be seen from farther away.</summary>
    protected static double ScaleForDevice(double scale) =>
        Math.Floor(100 * Math.Min(1, GameContext.UIFramework.DeviceScale) * scale + 0.5) / 100;

    /// <summary>What becomes of the zoom in a stage of this size, before the limits.</summary>
    protected virtual double FitZoom(double chosen) => chosen;

    /// <summary>The player has zoomed, or the limits have.</summary>
    protected virtual void OnZoomed()
    {
    }

    /// <summary>The nearest point to which the hand may lead the camera at the present zoom. The game itself may lead it anywhere in the world.</summary>
    protected virtual GPoint Limit(double x, double y) => InWorld(x, y);

    protected GPoint InWorld(double x, double y)
    {
        var (halfWidth, halfHeight) = (DefaultCameraFocusX / CameraZoom, DefaultCameraFocusY / CameraZoom);
        return new GPoint(
            Math.Min(Math.Max(x, halfWidth - LeftOffset), Width - halfWidth + RightOffset),
            Math.Min(Math.Max(y, halfHeight - TopOffset), Height - halfHeight + BottomOffset));
    }

    /// <summary>Sets the lowest and highest scale anew where they depend on the stage.</summary>
    protected virtual void UpdateScales()
    {
    }

    /// <summary>Takes the camera of a render group, so that only it draws this scene.</summary>
    protected void UseCamera(int group, double x, double y, double zoom)
    {
        Camera = CameraGroup.GetCameraFor(group);
        Node.AddChild(Camera.Node);
        Node.CameraGroup = group;
        (Camera.Node.X, Camera.Node.Y) = (x, y);
        SetScale(zoom);
    }

    /// <summary>At the end of each frame that the scene draws; the time is in milliseconds.</summary>
    protected void UpdateElasticZoom(double deltaTime)
    {
        if (!ZoomIn && !ZoomOut)
            return;
        var step = Utils.StepToDeltaTime(deltaTime, ZoomStep);
        var zoom = CameraZoom + (ZoomIn ? step : -step);
        // However slow the frame, a return ends at the edge of the band.
        var isBack = _elasticZooming && (ZoomIn ? zoom >= MinElasticZoom : zoom <= MaxElasticZoom);
        if (isBack)
            zoom = ZoomIn ? Math.Max(CameraZoom, MinElasticZoom) : Math.Min(CameraZoom, MaxElasticZoom);
        UpdateCameraZoom(1, zoom - CameraZoom, DefaultCameraFocusX, DefaultCameraFocusY);
        if (isBack)
            ZoomIn = ZoomOut = _elasticZooming = false;
    }

    private void CheckElasticZoom()
    {
        if (CameraZoom < MinElasticZoom)
            _elasticZooming = ZoomIn = true;
        if (CameraZoom > MaxElasticZoom)
            _elasticZooming = ZoomOut = true;
    }

    // The world point under the focus stays where it is.
    private void SetZoom(double zoom, double focusX, double focusY)
    {
        var old = CameraZoom;
        MinZoomReached = zoom <= MinScale;
        if (MinZoomReached)
        {
            zoom = MinScale;
            ZoomIn = ZoomOut = false;
        }
        if (IsRendered)
            OnMinZoomReached.Dispatch(MinZoomReached);
        MaxZoomReached = zoom >= MaxScale;
        if (MaxZoomReached)
        {
            zoom = MaxScale;
            ZoomIn = ZoomOut = false;
        }
        if (IsRendered)
            OnMaxZoomReached.Dispatch(MaxZoomReached);
        SetScale(zoom);
        var (x, y) = (focusX - DefaultCameraFocusX, focusY - DefaultCameraFocusY);
        MoveCamera(x / old - x / zoom, y / old - y / zoom);
        OnZoomed();
    }

    private void SetScale(double zoom) => Camera.ContextCamera.ScaleX = Camera.ContextCamera.ScaleY = zoom;

    private void PlaceCamera(double x, double y, double zoom)
    {
        if (double.IsNaN(x) || double.IsNaN(y))
            return;
        SetScale(Math.Max(zoom, MinScale));
        SetPosition(InWorld(x, y));
    }

    private void MoveCamera(double dx, double dy) => SetPosition(Limit(CameraX + dx, CameraY + dy));

    private void SetPosition(GPoint point)
    {
        var (x, y) = point;
        (Camera.Node.X, Camera.Node.Y) = (x, y);
        OnCameraUpdate.Dispatch(x, y, CameraZoom);
    }
}
