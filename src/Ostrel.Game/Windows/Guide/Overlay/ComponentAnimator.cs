namespace Ostrel.Game.Windows;

/// <summary>Reveals a control with some pulses.</summary>
public sealed class ComponentAnimator : IDisposable
{
    private readonly IBaseControl _component;
    private readonly Action<IBaseControl>? _onComplete;
    private GTweenStep? _tween;
    private int _repeatCount;
    private (double From, double To, double End, double Time) _pulse;

    /// <param name="onComplete">After the last pulse, while the control still fades to its end.</param>
    public ComponentAnimator(IBaseControl component, Action<IBaseControl>? onComplete = null)
    {
        (_component, _onComplete) = (component, onComplete);
        (component.Visible, component.Alpha) = (true, 0);
    }

    public void Start(int repeatCount = 0, double from = 0.3, double to = 1.1, double end = 1, double time = 0.5)
    {
        (_repeatCount, _pulse) = (repeatCount, (from, to, end, time));
        Animate();
    }

    /// <summary>The next pulse is the last.</summary>
    public void StopRepeat() => _repeatCount = 0;

    /// <summary>The control is about to go.</summary>
    public void Dispose() => GTween.Abort(_tween);

    private void Animate()
    {
        _tween = GTween.Create(_component).FadeTo(_pulse.To, _pulse.Time).Then().FadeTo(_pulse.From, _pulse.Time, GQuad.EaseInOut);
        if (--_repeatCount > 0)
            _tween.OnComplete(Animate);
        else
            _tween.OnComplete(() => _onComplete?.Invoke(_component)).Then().FadeTo(_pulse.End, _pulse.Time);
    }
}
