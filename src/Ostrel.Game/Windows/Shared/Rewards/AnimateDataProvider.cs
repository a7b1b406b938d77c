namespace Ostrel.Game.Windows;

/// <summary>Counts all amounts of a list up together, and tells its rows once a frame.</summary>
public sealed class AnimateDataProvider
{
    /// <summary>The seconds that the windows give it.</summary>
    public const double CountTime = 2;

    private readonly IReadOnlyList<AnimatedReward> _data;
    private readonly UISignal1<object?> _updateSignal;
    private double _tweenedProperty = 1;

    private AnimateDataProvider(IReadOnlyList<AnimatedReward> data, UISignal1<object?> updateSignal) => (_data, _updateSignal) = (data, updateSignal);

    /// <param name="data">The items of the list.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="toValue">The factor at the end.</param>
    /// <param name="updateSignal">The signal that the list hands its rows.</param>
    public static GTweenStep Start(IReadOnlyList<AnimatedReward> data, double duration, double toValue, UISignal1<object?> updateSignal) =>
        GTween.Create(new AnimateDataProvider(data, updateSignal)).Prop<AnimateDataProvider>(
            static count => count._tweenedProperty, static (count, factor) => count.Update(factor), toValue, duration);

    private void Update(double factor)
    {
        _tweenedProperty = factor;
        for (var i = 0; i < _data.Count; i++)
            _data[i].TweenedProperty = factor;
        _updateSignal.Dispatch(null);
    }
}
