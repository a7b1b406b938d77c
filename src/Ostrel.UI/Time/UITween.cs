using Devari2D;

namespace Ostrel.UI;

/// <summary>Moves one number of one object to a target over a time of the UI clock.</summary>
public sealed class UITween
{
    private readonly UIFramework _framework;
    private readonly Action _onFrame;
    private UIProperty? _property;
    private Func<double, double>? _ease;
    private double _from;
    private double _to;
    private int _startTime;
    private int _endTime;

    public UITween(UIFramework framework)
    {
        _framework = framework;
        _onFrame = UpdateProgress;
    }

    public IHaveUIProperties? Target { get; init; }

    /// <summary>The name of the property in the target's class table.</summary>
    public string Property { get; init; } = "";

    public bool Running { get; private set; }

    public UISignal0 OnStop { get; } = new();

    /// <summary>Fast at first, then ever slower.</summary>
    public static double DefaultUITween(double t) => 1 - Math.Pow(t - 1, 4);

    /// <summary>Without a duration the target value is written at once and nothing stops.</summary>
    public void Start(double targetValue, int duration, Func<double, double>? easing)
    {
        if (Running)
            return;
        _property = Target!.UIClass.Find(Property) ?? throw new UIError("No such property: " + Property);
        if (duration == 0)
        {
            _property.Set(Target, targetValue);
            return;
        }
        Running = true;
        _ease = easing;
        (_from, _to) = (_property.Get(Target), targetValue);
        _startTime = _framework.UITime.ElapsedTimeInMs;
        _endTime = _startTime + duration;
        _framework.AddFrameListener(_onFrame);
    }

    public void Finish()
    {
        _property!.Set(Target!, _to);
        Stop();
    }

    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        _framework.RemoveFrameListener(_onFrame);
        OnStop.Dispatch();
    }

    private void UpdateProgress()
    {
        // A listener that is removed during a frame is still called in it.
        if (!Running)
            return;
        var now = _framework.UITime.ElapsedTimeInMs;
        if (now >= _endTime)
        {
            Finish();
            return;
        }
        var progress = (now - _startTime) / (double)(_endTime - _startTime);
        var eased = Math.Max(_ease?.Invoke(progress) ?? progress, 0);
        if (eased > 0.9999)
            Finish();
        else
            _property!.Set(Target!, _from + (eased * (_to - _from)));
    }
}
