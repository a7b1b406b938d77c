namespace Ostrel.Game.UI;

/// <summary>Shakes a control so that the player looks at it. The control keeps its place in the layout.</summary>
public sealed class ShakeRotationAnim(IBaseControl component) : IDisposable
{
    /// <summary>What is left of a time from which its parts were taken one by one.</summary>
    private const double RoundingError = 1e-9;

    private UISignal0? _onComplete;
    private GTweenStep? _tween;
    private GTweenStep? _pause;
    private double _currentTime;
    private bool _playing;

    /// <summary>Seconds for one swing.</summary>
    public double StepTime { get; set; } = 0.05;

    public double TotalTime { get; set; } = 0.8;

    /// <summary>Shakes again and again, with that many seconds between.</summary>
    public bool Repeat { get; set; }

    public double RepeatDelay { get; set; } = 0.5;

    /// <summary>Each swing turns the control by some degrees to both sides.</summary>
    public int MinRot { get; set; } = 4;

    public int MaxRot { get; set; } = 6;

    /// <summary>How far the control moves to both sides.</summary>
    public int OffsetX { get; set; } = 4;

    /// <summary>The control rests again; never while it repeats.</summary>
    public UISignal0 OnComplete => _onComplete ??= new UISignal0();

    public void Play()
    {
        if (_playing)
            return;
        _playing = true;
        _currentTime = TotalTime;
        Shake();
    }

    public void Dispose()
    {
        GTween.Abort(_tween);
        GTween.Abort(_pause);
        _playing = false;
        Place(0, 0);
        _onComplete?.RemoveAll();
    }

    private void Shake()
    {
        var rotation = Utils.RandomNumber(MinRot, MaxRot);
        _currentTime -= 2 * StepTime;
        GTween.Abort(_tween);
        Place(-rotation, -OffsetX);
        _tween = Swing(GTween.Create(component.AnimationData), rotation, OffsetX, StepTime).OnComplete(OnSwingEnd);
        // Only the last swing gets this far: it dies away after the shake has ended.
        var back = Swing(_tween.Then(), -rotation, -OffsetX, StepTime);
        Swing(back.Then(), 0, 0, StepTime / 2);
    }

    private void OnSwingEnd()
    {
        if (_currentTime > RoundingError)
        {
            Shake();
            return;
        }
        Place(0, 0);
        if (Repeat)
        {
            _currentTime = TotalTime;
            _pause = GTween.Create(component).Delay(RepeatDelay).OnComplete(Shake);
            return;
        }
        _playing = false;
        _onComplete?.Dispatch();
    }

    private void Place(double rotation, double x)
    {
        component.AnimationData.Rotation = rotation;
        component.AnimationData.X = x;
    }

    private static GTweenStep Swing(GTweenStep step, double rotation, double x, double seconds) => step
        .Prop<UIAnimationData>(static data => data.Rotation, static (data, value) => data.Rotation = value, rotation, seconds)
        .Prop<UIAnimationData>(static data => data.X, static (data, value) => data.X = value, x, seconds);
}
