/*
 * Turns pointer movement into a number between Min and Max and lays out the thumb and two tracks
 * to match. Changes of size, range, orientation or thumb settings go through MeasureThumb, which
 * sizes the thumb and then calls PlaceThumb; a new Value calls PlaceThumb alone. A press on the
 * thumb stores _grip and drags by the distance moved, while a press on the track sets the value on
 * release. Length, Breadth and Span let most of the geometry be written once for both axes.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Chooses a value by dragging a thumb along a track, or by a press anywhere on it.</summary>
public class Slider : GroupUIControl, IHaveProgress
{
    /// <summary>
    /// A null orientation becomes horizontal here, since the setter throws on anything but the two
    /// axes.
    /// </summary>
    public static new readonly UIClass Class = new(
        "Slider",
        GroupUIControl.Class,
        UIProperty.Float<Slider>("min", s => s.Min, (s, v) => s.Min = v),
        UIProperty.Float<Slider>("max", s => s.Max, (s, v) => s.Max = v),
        UIProperty.Float<Slider>("value", s => s.Value, (s, v) => s.Value = v),
        UIProperty.Float<Slider>("slideOffset", s => s.SlideOffset, (s, v) => s.SlideOffset = v),
        UIProperty.Float<Slider>("minThumbSize", s => s.MinThumbSize, (s, v) => s.MinThumbSize = v),
        UIProperty.Float<Slider>("maxThumbSize", s => s.MaxThumbSize, (s, v) => s.MaxThumbSize = v),
        UIProperty.Float<Slider>("thumbScale", s => s.ThumbScale, (s, v) => s.ThumbScale = v),
        UIProperty.Bool<Slider>("fixedThumbSize", s => s.FixedThumbSize, (s, v) => s.FixedThumbSize = v),
        UIProperty.Text<Slider>("orientation", s => s.Orientation, (s, v) => s.Orientation = v ?? Axis.Horizontal),
        UIProperty.Of<Slider, UITexture>("thumb", "UITexture", s => s.Thumb, (s, v) => s.Thumb = v),
        UIProperty.Of<Slider, UITexture>("minTrack", "UITexture", s => s.MinTrack, (s, v) => s.MinTrack = v),
        UIProperty.Of<Slider, UITexture>("maxTrack", "UITexture", s => s.MaxTrack, (s, v) => s.MaxTrack = v));

    private readonly Button _thumb;
    private UISignal0? _onValueChanged;
    /// <summary>
    /// Both track images stay null until their texture is first assigned, so layout code has to
    /// allow for a missing one.
    /// </summary>
    private Image? _minTrackImage;
    private Image? _maxTrackImage;

    /// <summary>Where and at which value the thumb was gripped; null for a press on the track.</summary>
    private (double Place, double Value)? _grip;

    public Slider(UIFactory factory)
        : base(factory)
    {
        _thumb = new Button(factory);
        _thumb.OnMouseDown.Add(StartHold);
        _thumb.OnMouseUp.Add(StopHold);
        Container.AddChild(_thumb);
        Interaction.OnMouseDown.Add(OnSliderMouseDown);
    }

    public override UIClass UIClass => Class;

    /// <summary>
    /// A new Min or Max moves the thumb but leaves Value alone; clamping happens only when Value is
    /// set.
    /// </summary>
    public double Min { get; set => SetAndMeasure(ref field, value); }

    public double Max { get; set => SetAndMeasure(ref field, value); } = 1;

    public virtual double Value
    {
        get;
        set
        {
            // Unlike Math.Clamp this does not throw when Min is above Max, as can happen while the
            // two are set one after the other: with Min 5 and Max 1, 3 gives 1.
            value = value > Max ? Max : Math.Max(value, Min);
            if (field == value)
                return;
            field = value;
            PlaceThumb();
            _onValueChanged?.Dispatch();
        }
    }

    public string Orientation
    {
        get;
        set
        {
            if (field == value)
                return;
            if (value is not (Axis.Horizontal or Axis.Vertical))
                throw new UIError("Unsupported slider orientation: " + value);
            field = value;
            FitTrack(_minTrackImage);
            FitTrack(_maxTrackImage);
            MeasureThumb();
        }
    } = Axis.Horizontal;

    public UITexture? Thumb
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _thumb.Skin = value;
            MeasureThumb();
        }
    }

    /// <summary>The track before the thumb.</summary>
    public UITexture? MinTrack
    {
        get;
        set
        {
            field = value;
            SetTrack(ref _minTrackImage, value);
        }
    }

    /// <summary>The track behind the thumb.</summary>
    public UITexture? MaxTrack
    {
        get;
        set
        {
            field = value;
            SetTrack(ref _maxTrackImage, value);
        }
    }

    /// <summary>How far the thumb may stand out at each end.</summary>
    public double SlideOffset { get; set => SetAndMeasure(ref field, value); }

    public double MinThumbSize { get; set => SetAndMeasure(ref field, value); } = 1;

    public double MaxThumbSize { get; set => SetAndMeasure(ref field, value); } = NumberUtils.MaxValue;

    public double ThumbScale { get; set => SetAndMeasure(ref field, value); } = 1;

    /// <summary>The thumb is as long as its texture, whatever the range.</summary>
    public bool FixedThumbSize
    {
        get;
        set
        {
            field = value;
            MeasureThumb();
        }
    }

    public UISignal0 OnValueChanged => _onValueChanged ??= new UISignal0();

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            base.NativeWidth = value;
            OnSizeChanged();
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set
        {
            base.NativeHeight = value;
            OnSizeChanged();
        }
    }

    private bool IsHorizontal => Orientation == Axis.Horizontal;

    private double Length => IsHorizontal ? Width : Height;

    private double Breadth => IsHorizontal ? Height : Width;

    private double Range => Max - Min;

    /// <summary>The way of the thumb from one end to the other.</summary>
    private double Span => Length + (2 * SlideOffset) - (IsHorizontal ? _thumb.Width : _thumb.Height);

    public override void Dispose()
    {
        // These handlers sit on the framework's signals, so a slider disposed in mid-drag would
        // still be called if they stayed.
        StopHold();
        Framework.OnMouseUp.Remove(OnSliderMouseUp);
        _onValueChanged?.RemoveAll();
        _onValueChanged = null;
        base.Dispose();
    }

    protected override void OnEnabledChanged()
    {
        base.OnEnabledChanged();
        _thumb.Enabled = Enabled;
    }

    private void SetAndMeasure(ref double field, double value)
    {
        if (field == value)
            return;
        field = value;
        MeasureThumb();
    }

    private void OnSizeChanged()
    {
        FitTrack(_minTrackImage);
        FitTrack(_maxTrackImage);
        MeasureThumb();
    }

    private void SetTrack(ref Image? image, UITexture? texture)
    {
        if (image is null)
        {
            // The image goes in at the first child index and so beneath the thumb, which the
            // constructor added. It is made on the first assignment and reused after that, with a
            // null texture too.
            image = Framework.CreateImage();
            Container.AddChildAt(image, ChildrenStartIndex);
        }
        image.Skin = texture;
        FitTrack(image);
        PlaceThumb();
    }

    /// <summary>A track is as broad as the slider.</summary>
    private void FitTrack(Image? track)
    {
        if (track is null)
            return;
        if (IsHorizontal)
            (track.Y, track.Height) = (0, Height);
        else
            (track.X, track.Width) = (0, Width);
    }

    private void MeasureThumb()
    {
        var textureLength = (IsHorizontal ? Thumb?.Width : Thumb?.Height) ?? 0;
        var textureBreadth = (IsHorizontal ? Thumb?.Height : Thumb?.Width) ?? 0;
        // The thumb stands for one of Range + 1 steps: at scale 1, a length of 200 with a range of
        // 0 to 4 gives 200 / 5 = 40. MaxThumbSize wins if it is below MinThumbSize.
        var length = FixedThumbSize
            ? NumberUtils.Round(textureLength * ThumbScale)
            : Math.Min(Math.Max(NumberUtils.Round(Length * ThumbScale / (Range + 1)), MinThumbSize), MaxThumbSize);
        var breadth = NumberUtils.Round((FixedThumbSize ? textureBreadth : Breadth) * ThumbScale);
        var across = NumberUtils.Round((Breadth / 2) - (breadth / 2));
        if (IsHorizontal)
            (_thumb.Width, _thumb.Height, _thumb.Y) = (length, breadth, across);
        else
            (_thumb.Height, _thumb.Width, _thumb.X) = (length, breadth, across);
        // Span depends on the thumb's length, so placing has to follow measuring.
        PlaceThumb();
    }

    private void PlaceThumb()
    {
        // The layout has not given the slider its size yet.
        if (Length == 0)
            return;
        var thumbLength = IsHorizontal ? _thumb.Width : _thumb.Height;
        // Length 200, thumb 40 and no offset leave a Span of 160, so in a range of 0 to 4 the
        // value 1 stands at 40. An offset of 5 makes Span 170 and lets the thumb run from -5 to
        // 165. For an empty range with Value at Min, dividing would give NaN; this way the product
        // is 0.
        var place = NumberUtils.Round(((Value - Min) * (Range == 0 ? Span : Span / Range)) - SlideOffset);
        var split = NumberUtils.Round(place + (thumbLength / 2));
        if (IsHorizontal)
        {
            _thumb.X = place;
            _minTrackImage?.Width = split;
            _maxTrackImage?.X = split;
            _maxTrackImage?.Width = Length - split;
        }
        else
        {
            _thumb.Y = place;
            _minTrackImage?.Height = split;
            _maxTrackImage?.Y = split;
            _maxTrackImage?.Height = Length - split;
        }
    }

    private void StartHold()
    {
        // The value is kept along with the place, so that the thumb follows the pointer's movement
        // and does not jump to the pointer.
        _grip = (Along(Framework.Pointer), Value);
        Framework.OnMouseMove.Add(OnMouseMove);
    }

    /// <summary>
    /// This leaves _grip set, because OnSliderMouseUp needs it to tell a drag from a press on the
    /// track.
    /// </summary>
    private void StopHold() => Framework.OnMouseMove.Remove(OnMouseMove);

    private void OnMouseMove(double x, double y, bool down)
    {
        // A move with the button up ends a drag whose release did not reach the thumb.
        if (down)
            SetFromPointer(new GPoint(x, y));
        else
            StopHold();
    }

    private void SetFromPointer(GPoint pointer)
    {
        if (Length == 0)
            return;
        // Steps are whole numbers counted from the gripped value or from Min. Gripped at 50 with
        // value 1, Range 4 and Span 160, a pointer at 130 gives 1 + 4 * 80 / 160 = 3. Math.Max
        // guards the division when the thumb fills the track, and the Value setter clamps a
        // pointer beyond the ends.
        Value = _grip is { } grip
            ? grip.Value + NumberUtils.Round(Range * (Along(pointer) - grip.Place) / Math.Max(Span, 1))
            : Min + NumberUtils.Round(Range * Along(pointer) / Length);
    }

    private double Along(GPoint pointer)
    {
        var origin = LocalToGlobal(default);
        return IsHorizontal ? pointer.X - origin.X : pointer.Y - origin.Y;
    }

    /// <summary>After a press on the track the value jumps to where the pointer is let go.</summary>
    private void OnSliderMouseDown() => Framework.OnMouseUp.Add(OnSliderMouseUp);

    private void OnSliderMouseUp(double x, double y, bool down)
    {
        // One release is awaited per press, wherever it happens. A lost press leaves the value as
        // it is, and _grip is cleared last because SetFromPointer reads it.
        Framework.OnMouseUp.Remove(OnSliderMouseUp);
        if (!Framework.Engine.ClickGuard.IsPressLost)
            SetFromPointer(new GPoint(x, y));
        StopHold();
        _grip = null;
    }
}
