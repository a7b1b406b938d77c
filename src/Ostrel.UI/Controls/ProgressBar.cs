/*
 * Draws a fill whose length shows where the value lies between Min and Max. Setting Value jumps:
 * it ends a glide, draws and dispatches OnValueChanged. AnimateValue stores the target at once and
 * adds a frame listener; OnEnterFrame then draws the values on the way, dispatches OnValueAnimated
 * and stops at the target. Both routes draw through DrawFill, as do changes of limits, size,
 * direction and skin. The glide's start and end are NoGlide unless one is running.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Shows how far a value lies between two others. It jumps to a new value or glides to it.</summary>
public sealed class ProgressBar : GroupUIControl, IHaveProgress
{
    public static new readonly UIClass Class = new(
        "ProgressBar",
        GroupUIControl.Class,
        UIProperty.Float<ProgressBar>("min", b => b.Min, (b, v) => b.Min = v),
        UIProperty.Float<ProgressBar>("max", b => b.Max, (b, v) => b.Max = v),
        UIProperty.Float<ProgressBar>("value", b => b.Value, (b, v) => b.Value = v),
        UIProperty.Bool<ProgressBar>("reversed", b => b.Reversed, (b, v) => b.Reversed = v),
        UIProperty.Of<ProgressBar, UITexture>("fillSkin", "UITexture", b => b.FillSkin, (b, v) => b.FillSkin = v),
        UIProperty.Text<ProgressBar>("orientation", b => b.Orientation, (b, v) => b.Orientation = v ?? Axis.Horizontal));

    /// <summary>
    /// Tells AnimateValue whether to begin a glide or to extend the one that runs.
    /// </summary>
    private const int NoGlide = -1;

    private readonly Action _onEnterFrame;
    /// <summary>
    /// Both signals are made when first asked for, so dispatching has to allow for null.
    /// </summary>
    private UISignal0? _onValueChanged;
    private UISignal1<double>? _onValueAnimated;
    private double _value;
    private double _glideFrom;
    private int _glideStart = NoGlide;
    private int _glideEnd = NoGlide;

    public ProgressBar(UIFactory factory)
        : base(factory) => _onEnterFrame = OnEnterFrame;

    public override UIClass UIClass => Class;

    /// <summary>The value, which is already the target while the bar glides.</summary>
    public double Value
    {
        get => _value;
        set
        {
            // The target of a running glide counts as the present value, so setting it again lets
            // the glide run on.
            if (_value == value)
                return;
            // Must come first, or the listener would go on drawing steps of the old glide.
            EndGlide();
            // Stored as given and clamped just for drawing, so a value beyond Max shows in full
            // once Max is raised.
            _value = value;
            DrawFill(value);
            _onValueChanged?.Dispatch();
        }
    }

    public double Min { get; set => SetAndDraw(ref field, value); }

    public double Max { get; set => SetAndDraw(ref field, value); } = 100;

    /// <summary>The fill grows from the right or from the bottom.</summary>
    public bool Reversed { get; set => SetAndDraw(ref field, value); }

    public string Orientation { get; set => SetAndDraw(ref field, value); } = Axis.Horizontal;

    public Image? FillSkinImage { get; private set; }

    public UITexture? FillSkin
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // The image is made for the first skin and then reused. A null skin empties it but
            // leaves the measured size.
            if (value is not null && FillSkinImage is null)
            {
                FillSkinImage = Framework.CreateImage();
                Container.AddChild(FillSkinImage);
            }
            FillSkinImage?.Skin = value;
            if (value is null)
                return;
            MeasuredWidth = value.Width;
            MeasuredHeight = value.Height;
            DrawFill(_value);
        }
    }

    public UISignal0 OnValueChanged => _onValueChanged ??= new UISignal0();

    /// <summary>The value shown, on every frame of a glide.</summary>
    public UISignal1<double> OnValueAnimated => _onValueAnimated ??= new UISignal1<double>();

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            DrawFill(_value);
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            DrawFill(_value);
        }
    }

    /// <summary>Glides to the value in so many milliseconds. During a glide the way goes on from where that began.</summary>
    public void AnimateValue(double value, int duration)
    {
        if (value == _value)
            return;
        if (_glideStart == NoGlide)
        {
            // With no glide running, a duration of zero is a jump and so dispatches
            // OnValueChanged, which a glide does not.
            if (duration == 0)
            {
                Value = value;
                return;
            }
            _glideFrom = _value;
            _glideStart = _glideEnd = Framework.UITime.ElapsedTimeInMs;
        }
        // A call during a glide adds its time to the end and keeps the start. A glide of 200 ms
        // extended by 100 ends 300 ms after it began, and the way is reckoned anew from the first
        // value to the new target.
        _glideEnd += duration;
        // Unlike Value, the target is clamped when stored.
        _value = Clamp(value);
        Framework.AddFrameListener(_onEnterFrame);
    }

    public override void Dispose()
    {
        _onValueChanged?.RemoveAll();
        _onValueAnimated?.RemoveAll();
        _onValueChanged = null;
        _onValueAnimated = null;
        EndGlide();
        base.Dispose();
    }

    private void OnEnterFrame()
    {
        var now = Framework.UITime.ElapsedTimeInMs;
        // From 20 to 60 in 200 ms, the value after 50 ms is 20 + 50 * 40 / 200 = 30. At the end
        // the target itself is taken, which keeps the division from a zero span and makes the
        // comparison below exact.
        var shown = now >= _glideEnd
            ? _value
            : _glideFrom + ((now - _glideStart) * (_value - _glideFrom) / (_glideEnd - _glideStart));
        DrawFill(shown);
        if (shown == _value)
            EndGlide();
        // Dispatched after the glide has ended, so a listener can start a new one from here.
        _onValueAnimated?.Dispatch(shown);
    }

    private void EndGlide()
    {
        Framework.RemoveFrameListener(_onEnterFrame);
        _glideStart = _glideEnd = NoGlide;
    }

    /// <summary>
    /// Min is tested first and wins if the limits are crossed.
    /// </summary>
    private double Clamp(double value) => value < Min ? Min : Math.Min(value, Max);

    private void DrawFill(double value)
    {
        if (FillSkinImage is not { } fill)
            return;
        // For limits 0 and 200, the value 50 gives 0.25. A width of 120 then makes a fill of 30,
        // at x = 90 when reversed. Equal or crossed limits count as full.
        var ratio = Max > Min ? (Clamp(value) - Min) / (Max - Min) : 1;
        var horizontal = Orientation == Axis.Horizontal;
        var width = horizontal ? NumberUtils.Round(ratio * Width) : Width;
        var height = horizontal ? Height : NumberUtils.Round(ratio * Height);
        // A fill without area is hidden and keeps its former size and place.
        fill.Visible = width > 0 && height > 0;
        if (!fill.Visible)
            return;
        fill.Width = width;
        fill.Height = height;
        fill.X = horizontal && Reversed ? Width - width : 0;
        fill.Y = !horizontal && Reversed ? Height - height : 0;
    }

    private void SetAndDraw<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        // Written before the draw, because DrawFill reads the new setting through its property.
        field = value;
        DrawFill(_value);
    }
}
