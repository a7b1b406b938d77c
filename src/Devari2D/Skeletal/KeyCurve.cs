namespace Devari2D;

/// <summary>How a value goes from one key to the next: evenly, in one jump, or along a cubic curve.</summary>
internal readonly struct KeyCurve
{
    private const int Samples = 16;

    private readonly float[]? _samples;
    private readonly bool _stepped;

    private KeyCurve(bool stepped, float[]? samples) => (_stepped, _samples) = (stepped, samples);

    public static KeyCurve Linear => default;

    public static KeyCurve Stepped => new(true, null);

    /// <summary>The curve from (0, 0) to (1, 1) with these two control points, sampled once at even steps of x.</summary>
    public static KeyCurve Cubic(double x1, double y1, double x2, double y2)
    {
        var samples = new float[Samples + 1];
        for (var i = 1; i < Samples; i++)
        {
            var x = (double)i / Samples;
            double low = 0, high = 1;
            for (var step = 0; step < 24; step++)
            {
                var middle = (low + high) / 2;
                if (Bezier(x1, x2, middle) < x)
                    low = middle;
                else
                    high = middle;
            }
            samples[i] = (float)Bezier(y1, y2, low);
        }
        samples[Samples] = 1;
        return new KeyCurve(false, samples);
    }

    public double At(double progress)
    {
        if (_stepped)
            return 0;
        if (_samples is null)
            return progress;
        var place = Math.Clamp(progress, 0, 1) * Samples;
        var index = Math.Min((int)place, Samples - 1);
        return _samples[index] + (_samples[index + 1] - _samples[index]) * (place - index);
    }

    private static double Bezier(double first, double second, double t) =>
        3 * (1 - t) * (1 - t) * t * first + 3 * (1 - t) * t * t * second + t * t * t;
}
