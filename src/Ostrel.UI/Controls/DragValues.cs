namespace Ostrel.UI;

/// <summary>How dragging feels. One shared instance serves every scroller that has none of its own.</summary>
public sealed class DragValues : IHaveUIProperties
{
    /// <summary>The share of the speed that is left after each millisecond.</summary>
    public const double DecelerationRateNormal = 0.998;
    public const double DecelerationRateFast = 0.99;

    public static readonly UIClass Class = new(
        "DragValues",
        null,
        UIProperty.Float<DragValues>("minimumVelocity", d => d.MinimumVelocity, (d, v) => d.MinimumVelocity = v),
        UIProperty.Float<DragValues>("speedMultiplier", d => d.SpeedMultiplier, (d, v) => d.SpeedMultiplier = v),
        UIProperty.Float<DragValues>("elasticCoefficient", d => d.ElasticCoefficient, (d, v) => d.ElasticCoefficient = v),
        UIProperty.Int<DragValues>("maximumSavedVelocityCount", d => d.MaximumSavedVelocityCount, (d, v) => d.MaximumSavedVelocityCount = v),
        UIProperty.Bool<DragValues>("decelerationFast", d => d.DecelerationFast, (d, v) => d.DecelerationFast = v),
        UIProperty.Of<DragValues, IReadOnlyList<object>>("velocityWeights", "Array<Float>", null, (d, v) => d.VelocityWeights = Floats.From(v) ?? []));

    private static readonly double LogNormal = Math.Log(DecelerationRateNormal);
    private static readonly double LogFast = Math.Log(DecelerationRateFast);

    public static DragValues Default { get; set; } = new();

    public UIClass UIClass => Class;

    /// <summary>Units a millisecond below which a motion counts as ended.</summary>
    public double MinimumVelocity { get; set; } = 0.02;

    /// <summary>How much the last speeds count, the oldest first.</summary>
    public IReadOnlyList<double> VelocityWeights { get; set; } = [1, 1.33, 1.66, 2];

    public int MaximumSavedVelocityCount { get; set; } = 4;

    /// <summary>How far the content follows the finger.</summary>
    public double SpeedMultiplier { get; set; } = 1;

    /// <summary>How far it follows beyond an edge.</summary>
    public double ElasticCoefficient { get; set; } = 0.33;

    public bool DecelerationFast { get; set; }

    public double DecelerationRate => DecelerationFast ? DecelerationRateFast : DecelerationRateNormal;

    public double LogDeceleration => DecelerationFast ? LogFast : LogNormal;

    public DragValues Clone() => new()
    {
        MinimumVelocity = MinimumVelocity,
        VelocityWeights = [.. VelocityWeights],
        MaximumSavedVelocityCount = MaximumSavedVelocityCount,
        SpeedMultiplier = SpeedMultiplier,
        ElasticCoefficient = ElasticCoefficient,
        DecelerationFast = DecelerationFast,
    };
}
