namespace Ostrel.Game.Services;

/// <summary>Follows up to two fingers from frame to frame.</summary>
internal sealed class TouchProcessor : IDisposable
{
    private const int MaxTouches = 2;

    private readonly IStage _stage;
    private readonly Action<IReadOnlyList<TouchData>> _onTouch;
    private List<TouchData> _touches = [];
    private List<TouchData> _last = [];

    /// <param name="stage">The stage whose frames count.</param>
    /// <param name="onTouch">Called in every frame in which a finger came, moved or left.</param>
    public TouchProcessor(IStage stage, Action<IReadOnlyList<TouchData>> onTouch)
    {
        _stage = stage;
        _onTouch = onTouch;
        stage.OnUpdate.Add(OnUpdate);
    }

    public void Dispose() => _stage.OnUpdate.Remove(OnUpdate);

    private void OnUpdate(double delta)
    {
        (_last, _touches) = (_touches, _last);
        _touches.Clear();
        var changed = false;
        var fingers = Engine.Instance.Context.Touches;
        for (var i = 0; i < fingers.Count && i < MaxTouches; i++)
        {
            var finger = fingers[i];
            // The engine counts from the bottom edge.
            var y = _stage.StageHeight - finger.Y;
            var (previousX, previousY) = GetLastPlace(finger.Id) ?? (finger.X, y);
            _touches.Add(new TouchData(finger.Id, finger.Phase, finger.X, y, previousX, previousY));
            changed |= finger.Phase != TouchPhase.Stationary;
        }
        if (changed)
            _onTouch(_touches);
    }

    private (double X, double Y)? GetLastPlace(long id)
    {
        foreach (var touch in _last)
        {
            if (touch.TouchPointId == id)
                return (touch.CurrentX, touch.CurrentY);
        }
        return null;
    }
}
