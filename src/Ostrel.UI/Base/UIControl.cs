using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// The base of every control: where it stands, who offered its bounds, how it looks and who hears when it moves.
/// The back-end's classes add what is drawn.
/// </summary>
public abstract class UIControl : IBaseControl, IHaveInternalState, IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "UIControl",
        null,
        UIProperty.Float<UIControl>("x", c => c.X, (c, v) => c.X = v),
        UIProperty.Float<UIControl>("y", c => c.Y, (c, v) => c.Y = v),
        UIProperty.Float<UIControl>("width", c => c.Width, (c, v) => c.Width = v),
        UIProperty.Float<UIControl>("height", c => c.Height, (c, v) => c.Height = v),
        UIProperty.Float<UIControl>("measuredWidth", c => c.Width, (c, v) => c.MeasuredWidth = v),
        UIProperty.Float<UIControl>("measuredHeight", c => c.Height, (c, v) => c.MeasuredHeight = v),
        UIProperty.Float<UIControl>("layoutX", c => c.X, (c, v) => c.LayoutX = v),
        UIProperty.Float<UIControl>("layoutY", c => c.Y, (c, v) => c.LayoutY = v),
        UIProperty.Float<UIControl>("layoutWidth", c => c.Width, (c, v) => c.LayoutWidth = v),
        UIProperty.Float<UIControl>("layoutHeight", c => c.Height, (c, v) => c.LayoutHeight = v),
        UIProperty.Float<UIControl>("nativeX", c => c.NativeX, (c, v) => c.NativeX = v),
        UIProperty.Float<UIControl>("nativeY", c => c.NativeY, (c, v) => c.NativeY = v),
        UIProperty.Float<UIControl>("nativeWidth", c => c.NativeWidth, (c, v) => c.NativeWidth = v),
        UIProperty.Float<UIControl>("nativeHeight", c => c.NativeHeight, (c, v) => c.NativeHeight = v),
        UIProperty.Float<UIControl>("nativeRotation", c => c.NativeRotation, (c, v) => c.NativeRotation = v),
        UIProperty.Float<UIControl>("nativeAlpha", c => c.NativeAlpha, (c, v) => c.NativeAlpha = v),
        UIProperty.Int<UIControl>("nativeColor", c => c.NativeColor, (c, v) => c.NativeColor = v),
        UIProperty.Float<UIControl>("rotation", c => c.Rotation, (c, v) => c.Rotation = v),
        UIProperty.Float<UIControl>("alpha", c => c.Alpha, (c, v) => c.Alpha = v),
        UIProperty.Float<UIControl>("scaleX", c => c.ScaleX, (c, v) => c.ScaleX = v),
        UIProperty.Float<UIControl>("scaleY", c => c.ScaleY, (c, v) => c.ScaleY = v),
        UIProperty.Float<UIControl>("tooltipOffset", c => c.TooltipOffset, (c, v) => c.TooltipOffset = v),
        UIProperty.Int<UIControl>("color", c => c.Color, (c, v) => c.Color = v),
        UIProperty.Int<UIControl>("tooltipDelay", c => c.TooltipDelay, (c, v) => c.TooltipDelay = v),
        UIProperty.Bool<UIControl>("visible", c => c.Visible, (c, v) => c.Visible = v),
        UIProperty.Bool<UIControl>("enabled", c => c.Enabled, (c, v) => c.Enabled = v),
        UIProperty.Bool<UIControl>("batchBreak", c => c.BatchBreak, (c, v) => c.BatchBreak = v),
        UIProperty.Text<UIControl>("id", c => c.Id, (c, v) => c.Id = v),
        UIProperty.Text<UIControl>("tooltipPosition", c => c.TooltipPosition, (c, v) => c.TooltipPosition = v ?? ControlTooltip.Auto),
        UIProperty.Of<UIControl, IReadOnlyList<object>>("filters", "Array<Dynamic>", c => c.Filters, (c, v) => c.Filters = v),
        UIProperty.Of<UIControl, UIFloat>("upScaleX", "UIFloat", c => c.UpScaleX, (c, v) => c.UpScaleX = v ?? UIFloat.Identity),
        UIProperty.Of<UIControl, UIFloat>("upScaleY", "UIFloat", c => c.UpScaleY, (c, v) => c.UpScaleY = v ?? UIFloat.Identity),
        UIProperty.Of<UIControl, UIStateMachine>("internalState", "UIStateMachine", c => c.InternalState, (c, v) => c.InternalState = v),
        UIProperty.Of<UIControl, UILayoutData>("layoutData", "UILayoutData", c => c.LayoutData, (c, v) => c.LayoutData = v),
        UIProperty.Of<UIControl, IBaseControl>("tooltip", "IBaseControl", c => c.Tooltip, (c, v) => c.Tooltip = v),
        UIProperty.Of<UIControl, ICanHaveChildren>("parent", "ICanHaveChildren", c => c.Parent, (c, v) => c.Parent = v),
        UIProperty.Of<UIControl, TweenData>("tweenData", "TweenData", c => c.TweenData, (c, v) => c.TweenData = v));

    // Shared until a control's first own bound.
    private static readonly double[] DefaultBounds = new double[12];
    private static int _hashCodeCounter;

    private readonly UIControlTransform _layoutTransform = new();
    private readonly UIControlFinalRect _finalRect;
    private double[] _bounds = DefaultBounds;

    // Two bits for each category.
    private int _priorities;
    private UIControlTransform? _animationTransform;
    private UIAnimationData? _animationData;
    private ControlPlacement? _placement;
    private ControlTooltip? _tooltip;
    private UIHitZone? _interaction;
    private UISignal1<IBaseControl>? _onLeftBoundMoved;
    private UISignal1<IBaseControl>? _onTopBoundMoved;
    private UISignal1<IBaseControl>? _onRightBoundMoved;
    private UISignal1<IBaseControl>? _onBottomBoundMoved;
    private UISignal1<IBaseControl>? _onMoved;
    private UISignal1<IBaseControl>? _onResized;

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

    public virtual double X
    {
        get => _finalRect.FinalX;
        set => SetFixed(BoundCategory.X, value);
    }

    public virtual double Y
    {
        get => _finalRect.FinalY;
        set => SetFixed(BoundCategory.Y, value);
    }

    public virtual double Width
    {
        get => _finalRect.FinalWidth;
        set
        {
            IsWidthGiven = true;
            SetFixed(BoundCategory.Width, value);
        }
    }

    public virtual double Height
    {
        get => _finalRect.FinalHeight;
        set
        {
            IsHeightGiven = true;
            SetFixed(BoundCategory.Height, value);
        }
    }

    public double MeasuredWidth { set => SetBound(value, BoundCategory.Width, BoundPriority.Measured); }

    public double MeasuredHeight { set => SetBound(value, BoundCategory.Height, BoundPriority.Measured); }

    public double LayoutX { set => SetBound(value, BoundCategory.X, BoundPriority.Layout); }

    public double LayoutY { set => SetBound(value, BoundCategory.Y, BoundPriority.Layout); }

    public virtual double LayoutWidth
    {
        set
        {
            IsWidthGiven = true;
            SetBound(value, BoundCategory.Width, BoundPriority.Layout);
        }
    }

    public virtual double LayoutHeight
    {
        set
        {
            IsHeightGiven = true;
            SetBound(value, BoundCategory.Height, BoundPriority.Layout);
        }
    }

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

    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnEnabledChanged();
        }
    } = true;

    public virtual bool BatchBreak { get; set; }

    public abstract IReadOnlyList<object>? Filters { get; set; }

    public UILayoutData? LayoutData
    {
        get => _placement?.Data;
        set
        {
            _placement?.Release();
            _placement = null;
            if (value is null)
                LeaveLayout();
            else
                (_placement = new ControlPlacement(this, value)).Apply();
        }
    }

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

    public virtual UIStateMachine? InternalState
    {
        get;
        set
        {
            field?.Dispose();
            field = value;
            if (value is null)
                return;
            if (value.Interaction)
                UpdateInteraction();
            else
                value.InteractionObservers.Add(UpdateInteraction);
            value.SetState(Enabled ? ControlStates.Enabled : ControlStates.Disabled);
        }
    }

    /// <summary>The control's pointer input, made when somebody first asks for it.</summary>
    public UIHitZone Interaction
    {
        get => _interaction ??= CreateInteraction(this);
        protected set => _interaction = value;
    }

    public bool HasInteraction => _interaction is not null;

    public IBaseControl? Tooltip
    {
        get => _tooltip?.Control;
        set
        {
            if (value != Tooltip)
                OwnTooltip.Control = value;
        }
    }

    public string TooltipPosition
    {
        get => _tooltip?.Position ?? ControlTooltip.Auto;
        set => OwnTooltip.Position = value;
    }

    public int TooltipDelay
    {
        get => _tooltip?.Delay ?? 0;
        set => OwnTooltip.Delay = value;
    }

    public double TooltipOffset
    {
        get => _tooltip?.Offset ?? 0;
        set => OwnTooltip.Offset = value;
    }

    public bool TooltipShown => _tooltip?.IsShown ?? false;

    public UISignal1<IBaseControl> OnLeftBoundMoved => _onLeftBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnTopBoundMoved => _onTopBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnRightBoundMoved => _onRightBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnBottomBoundMoved => _onBottomBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnMoved => _onMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnResized => _onResized ??= new UISignal1<IBaseControl>();

    /// <summary>The area in which layout data places the control: the size of its container.</summary>
    internal double LayerWidth { get; private set; }

    internal double LayerHeight { get; private set; }

    /// <summary>Code or a layout has set a width once, be it 0: from then on the control does not follow its content.</summary>
    protected bool IsWidthGiven { get; private set; }

    protected bool IsHeightGiven { get; private set; }

    protected abstract bool NativeVisible { get; set; }

    private ControlTooltip OwnTooltip => _tooltip ??= new ControlTooltip(this);

    public abstract GPoint LocalToGlobal(GPoint local);

    public void SetBound(double value, BoundCategory category, BoundPriority priority)
    {
        var wins = priority >= GetCurrentLayoutBoundsPriority(category);
        if (double.IsNaN(value))
        {
            if (wins)
                throw new UIError("Bound value should not be NaN.");
            return;
        }
        if (GetBoundValue(priority, category) == value)
            return;
        if (_bounds == DefaultBounds)
            _bounds = new double[DefaultBounds.Length];
        _bounds[Slot(priority, category)] = value;
        if (!wins)
            return;
        StorePriority(category, priority);
        SetFinalLayout(category, value);
    }

    /// <summary>The value that is in force now.</summary>
    public double GetBound(BoundCategory category) => GetBoundValue(GetCurrentLayoutBoundsPriority(category), category);

    public double GetBoundValue(BoundPriority priority, BoundCategory category) => _bounds[Slot(priority, category)];

    public BoundPriority GetCurrentLayoutBoundsPriority(BoundCategory category) =>
        (BoundPriority)((_priorities >> (2 * (int)category)) & 3);

    /// <summary>Lets lower offers through again; the bound keeps its value until the next one comes.</summary>
    public void SetBoundPriority(BoundCategory category, BoundPriority priority)
    {
        StorePriority(category, priority);
        if (category is BoundCategory.X or BoundCategory.Width)
            _placement?.UpdateHorizontal();
        else
            _placement?.UpdateVertical();
    }

    public void SetLayerBounds(double width, double height)
    {
        if (LayerWidth != width)
        {
            LayerWidth = width;
            _placement?.UpdateHorizontal();
        }
        if (LayerHeight != height)
        {
            LayerHeight = height;
            _placement?.UpdateVertical();
        }
    }

    public void NotifyLayoutObservers()
    {
        _onLeftBoundMoved?.Dispatch(this);
        _onRightBoundMoved?.Dispatch(this);
        _onTopBoundMoved?.Dispatch(this);
        _onBottomBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
    }

    public void ShowTooltip(bool persistent = false) => _tooltip?.ShowNow(persistent);

    public void HideTooltip() => _tooltip?.HideNow();

    /// <summary>Whoever loads the control's pictures; it ends with the control.</summary>
    public IDisposable? SkinSource { get; set; }

    public void ToggleTooltip(bool persistent = false) => _tooltip?.Toggle(persistent);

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

    internal void OnFinalXChanged()
    {
        _onLeftBoundMoved?.Dispatch(this);
        _onRightBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _placement?.UpdateHorizontal();
    }

    internal void OnFinalYChanged()
    {
        _onTopBoundMoved?.Dispatch(this);
        _onBottomBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _placement?.UpdateVertical();
    }

    internal void OnFinalWidthChanged()
    {
        _animationData?.Show();
        _onRightBoundMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
        _placement?.UpdateHorizontal();
    }

    internal void OnFinalHeightChanged()
    {
        _animationData?.Show();
        _onBottomBoundMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
        _placement?.UpdateVertical();
    }

    /// <summary>Draws the control and all that is in it off its place and scaled from there.</summary>
    internal abstract void DrawAt(double x, double y, double scaleX, double scaleY);

    /// <summary>Several bounds set between the two calls reach the native part as one change.</summary>
    internal void PauseLayout() => _layoutTransform.Pause();

    internal void ResumeLayout() => _layoutTransform.Resume();

    protected virtual void OnScaleXUpdated() => _layoutTransform.Sx = ScaleX * UpScaleX.Value;

    protected virtual void OnScaleYUpdated() => _layoutTransform.Sy = ScaleY * UpScaleY.Value;

    /// <summary>Tells layouts and anchored siblings that the control came or went.</summary>
    protected void NotifyVisibility()
    {
        if (_placement is not null)
            NotifyLayoutObservers();
        else
            _onResized?.Dispatch(this);
    }

    /// <summary>Input on the given control's surface that this control's <see cref="Enabled"/> pauses.</summary>
    protected UIHitZone CreateInteraction(UIControl surface)
    {
        var zone = Framework.CreateInteraction(surface);
        zone.Paused = !Enabled;
        return zone;
    }

    protected virtual void OnEnabledChanged()
    {
        _interaction?.Paused = !Enabled;
        InternalState?.SetState(Enabled ? ControlStates.Enabled : ControlStates.Disabled);
    }

    private static int Slot(BoundPriority priority, BoundCategory category) => (int)category + (4 * (int)priority);

    private void SetFixed(BoundCategory category, double value)
    {
        if (double.IsNaN(value))
            SetBoundPriority(category, BoundPriority.Measured);
        else
            SetBound(value, category, BoundPriority.Fixed);
    }

    private void SetFinalLayout(BoundCategory category, double value)
    {
        switch (category)
        {
            case BoundCategory.X:
                _layoutTransform.X = value;
                break;
            case BoundCategory.Y:
                _layoutTransform.Y = value;
                break;
            case BoundCategory.Width:
                _layoutTransform.W = value;
                break;
            default:
                _layoutTransform.H = value;
                break;
        }
    }

    private void LeaveLayout()
    {
        for (var category = BoundCategory.X; category <= BoundCategory.Height; category++)
        {
            if (GetCurrentLayoutBoundsPriority(category) == BoundPriority.Layout)
                StorePriority(category, BoundPriority.Measured);
        }
    }

    private void StorePriority(BoundCategory category, BoundPriority priority)
    {
        var shift = 2 * (int)category;
        _priorities = (_priorities & ~(3 << shift)) | ((int)priority << shift);
    }

    private void UpdateInteraction()
    {
        Interaction.OnMouseOver.Add(OnMouseOverControl);
        Interaction.OnMouseOut.Add(OnMouseOverControl);
        OnMouseOverControl();
    }

    private void OnMouseOverControl() =>
        InternalState?.SetState(Interaction.MouseOver ? ControlStates.MouseOver : ControlStates.MouseOut);

    private void DropSignals()
    {
        _onLeftBoundMoved?.RemoveAll();
        _onTopBoundMoved?.RemoveAll();
        _onRightBoundMoved?.RemoveAll();
        _onBottomBoundMoved?.RemoveAll();
        _onMoved?.RemoveAll();
        _onResized?.RemoveAll();
        _onLeftBoundMoved = _onTopBoundMoved = _onRightBoundMoved = _onBottomBoundMoved = _onMoved = _onResized = null;
    }
}
