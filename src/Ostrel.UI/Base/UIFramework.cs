using System.Drawing;
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// What every control, layout and loader reaches the renderer through. It also turns screen pixels into the units that
/// layouts are drawn in, hands on pointer input and frames, and keeps the layer of the tooltips.
/// </summary>
public abstract class UIFramework : IDisposable
{
    private const int WatchedFrames = 60;

    /// <summary>The layouts need this much more width than height. A narrower window makes them smaller.</summary>
    private const double NarrowestAspect = 4 / 3.0;

    private readonly Action _afterActivateResize;
    private double _explicitDeviceScale = -1;
    private double _calculatedDeviceScale = 1;
    private double _packageHeight = 650;
    private int _framesToWatch;
    private Size _lastStageSize;

    protected UIFramework()
    {
        Engine = Engine.Instance;
        if (!Engine.Initialised)
            throw new UIError("Devari not initialized");
        _afterActivateResize = AfterActivateResize;
        Engine.Context.OnMouse.Add(OnGMouseInput);
        Engine.OnUpdate.Add(OnEnterFrame);
        Engine.Context.OnResize.Add(OnResize);
        UITime = new UITime(Engine);
    }

    public Engine Engine { get; }

    public UITime UITime { get; }

    /// <summary>Every press, wherever it lands: x and y in UI units, and whether the button is down.</summary>
    public UISignal3<double, double, bool> OnMouseDown { get; } = new();

    public UISignal3<double, double, bool> OnMouseMove { get; } = new();

    public UISignal3<double, double, bool> OnMouseUp { get; } = new();

    /// <summary>Every release by the player, with its place in UI units.</summary>
    public UISignal2<double, double> OnMouseClick { get; } = new();

    /// <summary>Gets the work that a click on a control does, and does it. Null: the control does it by itself.</summary>
    public Action<Action>? AnswerClick { get; set; }

    /// <summary>Where the pointer was last seen, in UI units.</summary>
    public GPoint Pointer { get; private set; }

    /// <summary>Something has scrolled with the present turn of the wheel.</summary>
    internal bool WheelTaken { get; set; }

    /// <summary>A release counts as leaving a control, as on a touch screen.</summary>
    public bool UpEqualsOut { get; set; }

    /// <summary>Buttons play their animations.</summary>
    public bool TweenDataEnabled { get; set; } = true;

    public bool SpineAnimationsEnabled { get; set; } = true;

    /// <summary>The application is in the foreground.</summary>
    public bool IsActive { get; set; } = true;

    public DescriptorFactory DescriptorFactory { get; set; } = new();

    public UIGroup? TooltipLayer { get; private set; }

    public UIPackageConfig? PackageConfig
    {
        get;
        set
        {
            field = value;
            if (value is null)
                return;
            _packageHeight = value.Height;
            CalculateDeviceScale();
        }
    }

    /// <summary>Screen pixels in one UI unit. Setting -1 returns to the scale that fits the layouts' height to the screen.</summary>
    public double DeviceScale
    {
        get => _explicitDeviceScale == -1 ? _calculatedDeviceScale : _explicitDeviceScale;
        set
        {
            _explicitDeviceScale = value;
            OnDeviceScaleChanged();
        }
    }

    public double MaxDeviceScale
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            CalculateDeviceScale();
        }
    } = NumberUtils.MaxValue;

    public double StageWidth => Engine.Context.NativeStage.Width;

    public double StageHeight => Engine.Context.NativeStage.Height;

    /// <summary>The whole stage in UI units, in which all controls are measured.</summary>
    public GRectangle StageArea => new(0, 0, StageWidth / DeviceScale, StageHeight / DeviceScale);

    protected UISignal0 OnFrame { get; } = new();

    public abstract UIGroup CreateGroup();

    public abstract Label CreateLabel();

    public abstract Image CreateImage();

    /// <summary>An image that repeats its texture at its own size.</summary>
    public abstract Image CreateTiledImage();

    public abstract TextInput CreateTextInput();

    public abstract UIHitZone CreateInteraction(UIControl target);

    /// <summary>The part of the texture without the empty margin it had before it was packed; null when there is none.</summary>
    public abstract Position? FindTrimmedPart(UITexture? texture);

    /// <summary>Wraps a decoded picture or a texture of the engine.</summary>
    public abstract UITexture TextureFrom(object source);

    /// <summary>Null where the back-end has no plain colours.</summary>
    public abstract UITexture? QuadFrom(int color, double alpha = 1);

    /// <summary>Keeps a start and an end part of the given sizes and stretches what lies between.</summary>
    public abstract UITexture Scale3From(UITexture texture, double first, double second, bool horizontal);

    /// <summary>Keeps the corners: the rectangle holds the sizes of the left, top, right and bottom edge.</summary>
    public abstract UITexture Scale9From(UITexture texture, UIRectangle edges);

    public abstract void AddChildAt(IBaseControl child, int index);

    public abstract void RemoveChild(IBaseControl child);

    public abstract bool IsRoot(IBaseControl control);

    /// <summary>The whole UI stops reacting to the pointer.</summary>
    public abstract void StopInteraction();

    public abstract UIPackageLoader NewPackageLoader();

    public UIResourceFactory GetResourceFactory(UIPackage package) => new(this, package);

    public UIGroup CreateLayer() => CreateGroup();

    public virtual UIGroup InitTooltipLayer()
    {
        if (TooltipLayer is not null)
            throw new UIError("Tooltip layer should not be initialized twice.");
        return TooltipLayer = CreateGroup();
    }

    public void AddFrameListener(Action listener) => OnFrame.Add(listener);

    public void RemoveFrameListener(Action? listener) => OnFrame.Remove(listener);

    /// <summary>Whether the point, in screen pixels, hits something of the control.</summary>
    public bool HitTest(IBaseControl control, double x, double y) => HitTestScaled(control, x / DeviceScale, y / DeviceScale);

    /// <summary>The same in UI units. Each back-end answers by what it draws.</summary>
    public abstract bool HitTestScaled(IBaseControl control, double x, double y);

    /// <summary>The window may get its final size some frames after the application returns to the foreground.</summary>
    public void OnActivate()
    {
        IsActive = true;
        _framesToWatch = WatchedFrames;
        _lastStageSize = Size.Empty;
        AddFrameListener(_afterActivateResize);
    }

    public void OnDeactivate() => IsActive = false;

    public virtual void Dispose()
    {
        UITime.Dispose();
        Engine.Context.OnMouse.Remove(OnGMouseInput);
        Engine.OnUpdate.Remove(OnEnterFrame);
        Engine.Context.OnResize.Remove(OnResize);
        OnMouseClick.RemoveAll();
        OnMouseMove.RemoveAll();
        OnMouseDown.RemoveAll();
        OnMouseUp.RemoveAll();
        OnFrame.RemoveAll();
    }

    /// <summary>The back-end fits its camera to the new scale.</summary>
    protected abstract void OnDeviceScaleChanged();

    private void OnGMouseInput(GMouseInput input)
    {
        var x = input.X / DeviceScale;
        var y = input.Y / DeviceScale;
        Pointer = new GPoint(x, y);
        WheelTaken = false;
        switch (input.Type)
        {
            case MouseInputType.MouseDown:
                OnMouseDown.Dispatch(x, y, input.ButtonDown);
                break;
            case MouseInputType.MouseMove:
                OnMouseMove.Dispatch(x, y, input.ButtonDown);
                break;
            case MouseInputType.MouseUp:
                OnMouseUp.Dispatch(x, y, input.ButtonDown);
                if (!Engine.ClickGuard.IsPressLost)
                    OnMouseClick.Dispatch(x, y);
                break;
        }
    }

    private void OnEnterFrame(double delta) => OnFrame.Dispatch();

    private void OnResize() => CalculateDeviceScale();

    private void CalculateDeviceScale()
    {
        // A minimised window has no size; the scale waits for its return.
        if (Math.Min(StageHeight, StageWidth / NarrowestAspect) is > 0 and var height)
            _calculatedDeviceScale = Math.Min(height / _packageHeight, MaxDeviceScale);
        OnDeviceScaleChanged();
    }

    private void AfterActivateResize()
    {
        if (--_framesToWatch == 0)
        {
            RemoveFrameListener(_afterActivateResize);
            return;
        }
        if (_lastStageSize == Engine.Context.NativeStage)
            return;
        _lastStageSize = Engine.Context.NativeStage;
        OnResize();
    }
}
