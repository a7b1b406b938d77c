/*
 * Draws one inner image in a container and works out its place, size and clipping again when a
 * setting changes or the container is resized. The setters meet in Fit: those that choose the
 * visible part go through UpdateCutOut, the limits, pivots and scale flags through SetAndFit.
 * Skin, colour, filters and rotation are kept on the inner image, while the size of the texture
 * becomes the measured size of the control.
 */
namespace Ostrel.UI;

/// <summary>Fits a picture into its bounds without distorting it.</summary>
public sealed class BoundsImage : GroupUIControl, Image
{
    public static new readonly UIClass Class = new(
        "BoundsImage",
        GroupUIControl.Class,
        UIProperty.Float<BoundsImage>("pivotX", i => i.PivotX, (i, v) => i.PivotX = v),
        UIProperty.Float<BoundsImage>("pivotY", i => i.PivotY, (i, v) => i.PivotY = v),
        UIProperty.Float<BoundsImage>("minWidth", i => i.MinWidth, (i, v) => i.MinWidth = v),
        UIProperty.Float<BoundsImage>("minHeight", i => i.MinHeight, (i, v) => i.MinHeight = v),
        UIProperty.Bool<BoundsImage>("scaleUp", i => i.ScaleUp, (i, v) => i.ScaleUp = v),
        UIProperty.Bool<BoundsImage>("scaleDown", i => i.ScaleDown, (i, v) => i.ScaleDown = v),
        UIProperty.Bool<BoundsImage>("useFrame", i => i.UseFrame, (i, v) => i.UseFrame = v),
        UIProperty.Of<BoundsImage, Position>("cutOut", "Position", i => i.CutOut, (i, v) => i.CutOut = v));

    private readonly Image _image;

    public BoundsImage(UIFactory factory)
        : base(factory)
    {
        _image = Framework.CreateImage();
        Container.AddChild(_image);
        Container.OnResized.Add(OnContainerResized);
    }

    public override UIClass UIClass => Class;

    public override UITexture? Skin
    {
        get => _image.Skin;
        set
        {
            if (_image.Skin == value)
                return;
            _image.Skin = value;
            // A trimmed part belongs to one texture, so it is looked up again for the new one.
            // Clearing the skin leaves the last measured size as it is.
            UpdateCutOut();
            if (value is null)
                return;
            MeasuredWidth = value.Width;
            MeasuredHeight = value.Height;
        }
    }

    /// <summary>Shows only this part of the texture.</summary>
    public Position? CutOut
    {
        get;
        set
        {
            field = value;
            UpdateCutOut();
        }
    }

    /// <summary>False leaves out the empty margin that the picture had before it was packed.</summary>
    public bool UseFrame
    {
        get;
        set
        {
            field = value;
            UpdateCutOut();
        }
    } = true;

    /// <summary>A smaller picture grows to the bounds.</summary>
    public bool ScaleUp { get; set => SetAndFit(ref field, value); }

    /// <summary>
    /// Initial values go straight to the backing fields, so Fit does not run before the constructor
    /// has made _image.
    /// </summary>
    public bool ScaleDown { get; set => SetAndFit(ref field, value); } = true;

    /// <summary>Where the picture stands in the free width: 0 left, 1 right.</summary>
    public double PivotX { get; set => SetAndFit(ref field, value); } = 0.5;

    public double PivotY { get; set => SetAndFit(ref field, value); } = 0.5;

    /// <summary>The picture is cropped rather than drawn smaller than this.</summary>
    public double MinWidth { get; set => SetAndFit(ref field, value); }

    public double MinHeight { get; set => SetAndFit(ref field, value); }

    public override IReadOnlyList<object>? Filters { get => _image.Filters; set => _image.Filters = value; }

    public override int Color { get => _image.Color; set => _image.Color = value; }

    public override int NativeColor { get => _image.Color; set => _image.Color = value; }

    public override double NativeRotation { get => _image.Rotation; set => _image.Rotation = value; }

    public Image Clone() => this.CopyLookTo(new BoundsImage(Factory) { Skin = Skin, ScaleUp = ScaleUp });

    private void UpdateCutOut()
    {
        // An explicit CutOut wins over UseFrame; null means the whole texture, and Fit then takes
        // the texture's own size.
        _image.CutOut = CutOut ?? (UseFrame ? null : Framework.FindTrimmedPart(_image.Skin));
        Fit();
    }

    private void Fit()
    {
        var width = Container.Width;
        var height = Container.Height;
        // Without bounds or a picture nothing is computed, and the image keeps its last place and
        // size.
        if (width == 0 || height == 0 || _image.Skin is not { } texture)
            return;
        var sourceWidth = _image.CutOut?.Width ?? texture.Width;
        var sourceHeight = _image.CutOut?.Height ?? texture.Height;
        // The smaller ratio lets both sides fit. A 50x50 picture in 300x100 gives the ratios 6 and
        // 2: with ScaleUp the scale is 2, by default Limit turns both into 1.
        var scale = Math.Min(Limit(width / sourceWidth), Limit(height / sourceHeight));
        // The minimum wins over the scale, and the bounds win over the minimum. A 200x50 picture
        // in 100x100 has scale 0.5 and would be 100x25; with MinHeight 40 the drawn height is 40,
        // so the scale rises to 0.8 and the picture becomes 160x40. Clipping cuts the 60 that
        // overhang, half on each side at pivot 0.5.
        var drawnWidth = Math.Min(Math.Max(sourceWidth * scale, MinWidth), width);
        var drawnHeight = Math.Min(Math.Max(sourceHeight * scale, MinHeight), height);
        Container.ClipContent = sourceWidth * scale < MinWidth || sourceWidth * scale > width
            || sourceHeight * scale < MinHeight || sourceHeight * scale > height;
        // Covers the drawn part, so a corrected side makes the picture overhang on the other.
        scale = Math.Max(drawnWidth / sourceWidth, drawnHeight / sourceHeight);
        (_image.X, _image.Width) = Place(width, sourceWidth * scale, PivotX, ScaleX * UpScaleX.Value);
        (_image.Y, _image.Height) = Place(height, sourceHeight * scale, PivotY, ScaleY * UpScaleY.Value);
    }

    /// <summary>Place and size before the picture grows, about its own centre, by the scale that its container hands down.</summary>
    private static (double Place, double Size) Place(double room, double drawn, double pivot, double scale) =>
        ((pivot * (room - drawn)) + ((drawn - (drawn / scale)) / 2), drawn / scale);

    private void OnContainerResized(IBaseControl container) => Fit();

    /// <summary>
    /// Holds the scale at 1 in the direction that is switched off while the other is on. With both
    /// flags on or both off the ratio passes unchanged.
    /// </summary>
    private double Limit(double ratio) => ratio < 1
        ? ScaleUp && !ScaleDown ? 1 : ratio
        : !ScaleUp && ScaleDown ? 1 : ratio;

    private void SetAndFit<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Fit();
    }
}
