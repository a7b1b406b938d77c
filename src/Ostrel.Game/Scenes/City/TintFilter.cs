namespace Ostrel.Game.Scenes;

/// <summary>Pushes a picture towards a colour, for good or in a pulse.</summary>
public sealed class TintFilter : GFilter
{
    private const double FramesPerRadian = 15;

    private readonly float[] _colorMatrix = new float[20];
    private readonly int _tintColor;
    private readonly bool _animate;
    private int _tintFrame;

    public TintFilter(int tintColor = 0, double tintMultiplier = 0, bool animate = false)
        : base("Devari2D/ColorMatrixShader")
    {
        _tintColor = tintColor;
        _animate = animate;
        if (animate)
            _tintFrame = 1;
        SetTint(tintColor, animate ? Pulse : tintMultiplier);
    }

    public ReadOnlySpan<float> ColorMatrix => _colorMatrix;

    private double Pulse => (Math.Sin(_tintFrame / FramesPerRadian) + 1) * 0.25;

    /// <summary>The colour 0xRRGGBB is added in full; the multiplier takes away from the picture's own colours.</summary>
    public void SetTint(int color, double multiplier)
    {
        for (var row = 0; row < 3; row++)
        {
            _colorMatrix[row * 5 + row] = (float)(1 - multiplier);
            _colorMatrix[row * 5 + 4] = ((color >> (16 - row * 8)) & 0xFF) / 255f;
        }
        _colorMatrix[18] = 1;
    }

    /// <summary>A pulse goes on with every picture drawn, not with every frame.</summary>
    public override void Bind()
    {
        if (_animate)
        {
            _tintFrame++;
            SetTint(_tintColor, Pulse);
        }
        Material.SetFloatArray("_ColorMatrix", _colorMatrix);
    }
}
