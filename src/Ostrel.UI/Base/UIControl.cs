using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// The base of every control: where it stands, who offered its bounds, how it looks and who hears when it moves.
/// The back-end's classes add what is drawn.
/// </summary>
public abstract partial class UIControl : IBaseControl, IHaveInternalState, IHaveUIProperties
{
    private static int _hashCodeCounter;

    private readonly UIControlTransform _layoutTransform = new();
    private readonly UIControlFinalRect _finalRect;
    private UIControlTransform? _animationTransform;
    private UIAnimationData? _animationData;
    private ControlPlacement? _placement;

    protected UIControl(UIFramework framework)
    {
        Framework = framework;
        HashCode = _hashCodeCounter++;
        _finalRect = new UIControlFinalRect(this);
        _layoutTransform.SetChild(_finalRect);
    }

    public virtual UIClass UIClass => Class;

    public UIFramework Framework { get; }

    public int HashCode { get; }

    public bool IsDisposed { get; private set; }

    public abstract object NativePart { get; }

    public string? Id { get; set; }

    public virtual ICanHaveChildren? Parent { get; set; }

    public abstract double NativeX { get; set; }

    public abstract double NativeY { get; set; }

    public abstract double NativeWidth { get; set; }

    public abstract double NativeHeight { get; set; }

    public abstract double NativeRotation { get; set; }

    public abstract int NativeColor { get; set; }

    public abstract double NativeAlpha { get; set; }

    public virtual double Alpha
    {
        get => _layoutTransform.Alpha;
        set => _layoutTransform.Alpha = value;
    }

    public virtual int Color
    {
        get => _layoutTransform.Color;
        set => _layoutTransform.Color = value;
    }

    public double Rotation
    {
        get => _layoutTransform.Rotation;
        set => _layoutTransform.Rotation = value;
    }

    public virtual double ScaleX
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnScaleXUpdated();
        }
    } = 1;

    public virtual double ScaleY
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnScaleYUpdated();
        }
    } = 1;

    /// <summary>The scale of everything above this control, in a box that all children of one group share.</summary>
    public virtual UIFloat UpScaleX
    {
        get;
        set
        {
            field = value;
            OnScaleXUpdated();
        }
    } = UIFloat.Identity;

    public virtual UIFloat UpScaleY
    {
        get;
        set
        {
            field = value;
            OnScaleYUpdated();
        }
    } = UIFloat.Identity;

    public virtual bool Visible
    {
        get => NativeVisible;
        set
        {
            if (NativeVisible == value)
                return;
            NativeVisible = value;
            NotifyVisibility();
        }
    }

    public bool IncludeInLayout => Visible;

    public virtual bool BatchBreak { get; set; }

    public abstract IReadOnlyList<object>? Filters { get; set; }

    public TweenData? TweenData
    {
        get;
        set
        {
            if (value is { Enabled: true })
                value.SetTarget(this);
            field = value;
        }
    }

    public UIAnimationData AnimationData => _animationData ??= new UIAnimationData { Target = this };

    /// <summary>What animations add to the laid-out size.</summary>
    public UIControlTransform AnimationTransform
    {
        get
        {
            if (_animationTransform is null)
            {
                _animationTransform = new UIControlTransform();
                _layoutTransform.SetChild(_animationTransform);
                _animationTransform.SetChild(_finalRect);
            }
            return _animationTransform;
        }
    }

    /// <summary>The area in which layout data places the control: the size of its container.</summary>
    internal double LayerWidth { get; private set; }

    internal double LayerHeight { get; private set; }

    /// <summary>Code or a layout has set a width once, be it 0: from then on the control does not follow its content.</summary>
    public bool IsWidthGiven { get; private set; }

    protected bool IsHeightGiven { get; private set; }

    protected abstract bool NativeVisible { get; set; }

    public abstract GPoint LocalToGlobal(GPoint local);

    /// <summary>Whoever loads the control's pictures; it ends with the control.</summary>
    public IDisposable? SkinSource { get; set; }

    public virtual void Dispose()
    {
        IsDisposed = true;
        SkinSource?.Dispose();
        TweenData?.Dispose();
        _interaction?.Dispose();
        _tooltip?.Dispose();
        // Anchors may live on.
        _placement?.Release();
        if (Parent is { } parent && parent.GetChildIndex(this) >= 0)
            parent.RemoveChild(this);
        DropSignals();
    }

    /// <summary>Draws the control and all that is in it off its place and scaled from there.</summary>
    internal abstract void DrawAt(double x, double y, double scaleX, double scaleY);

    /// <summary>Several bounds set between the two calls reach the native part as one change.</summary>
    internal void PauseLayout() => _layoutTransform.Pause();

    internal void ResumeLayout() => _layoutTransform.Resume();

    protected virtual void OnScaleXUpdated() => _layoutTransform.Sx = ScaleX * UpScaleX.Value;

    protected virtual void OnScaleYUpdated() => _layoutTransform.Sy = ScaleY * UpScaleY.Value;
}
