namespace Devari2D;

/// <summary>Changes that run side by side; the step lasts as long as the longest.</summary>
public sealed class GTweenStep
{
    private readonly List<Change> _changes = [];
    private double _duration;
    private double _elapsed;
    private bool _started;
    private string? _id;
    private string? _jumpTo;
    private int _jumpsLeft;
    private Action? _onUpdate;
    private Action? _onComplete;

    internal GTweenStep(GTweenSequence sequence) => Sequence = sequence;

    public GTweenSequence Sequence { get; }

    private bool IsEmpty => _changes.Count == 0 && _duration == 0 && _onComplete is null && _onUpdate is null;

    /// <summary>Moves a number of the target to a value, or by it when relative. Without an ease the way is even.</summary>
    public GTweenStep Prop<T>(
        Func<T, double> getter, Action<T, double> setter, double to, double seconds, bool relative = false, Ease? ease = null)
        where T : class => Prop(new GTweenProperty<T>(getter, setter), to, seconds, relative, ease);

    public GTweenStep Prop(GTweenProperty property, double to, double seconds, bool relative = false, Ease? ease = null) =>
        Add(new Change(property, null, to, seconds, relative, ease));

    /// <summary>Follows a curve.</summary>
    public GTweenStep PropC<T>(
        Func<T, double> getter, Action<T, double> setter, GCurve curve, double seconds, bool relative = false, Ease? ease = null)
        where T : class => Add(new Change(new GTweenProperty<T>(getter, setter), curve, 0, seconds, relative, ease));

    /// <summary>A pause, then the next step. A negative pause starts the next step that far into its run.</summary>
    public GTweenStep Delay(double seconds)
    {
        var pause = IsEmpty ? this : Sequence.AddStep();
        pause._duration = seconds;
        return Sequence.AddStep();
    }

    /// <summary>The next step, which begins when this one has ended.</summary>
    public GTweenStep Then() => Sequence.AddStep();

    public GTweenStep Id(string id)
    {
        _id = id;
        return this;
    }

    /// <summary>After this step, goes back or on to the step with that id, at most so many times.</summary>
    public GTweenStep Goto(string id, int count)
    {
        (_jumpTo, _jumpsLeft) = (id, count);
        return this;
    }

    /// <summary>After each write of this step.</summary>
    public GTweenStep OnUpdate(Action callback)
    {
        _onUpdate = callback;
        return this;
    }

    /// <summary>Once, when this step has ended; later steps go on.</summary>
    public GTweenStep OnComplete(Action callback)
    {
        _onComplete = callback;
        return this;
    }

    /// <summary>True when the step has ended; what is left of the time then belongs to the next one.</summary>
    internal bool Advance(double seconds, out double left)
    {
        left = 0;
        if (!_started)
        {
            _started = true;
            foreach (var change in _changes)
                change.Begin(Sequence.Target);
        }
        _elapsed += seconds;
        foreach (var change in _changes)
            change.Write(Sequence.Target, _elapsed);
        var ended = _elapsed >= _duration;
        if (ended)
        {
            left = _elapsed - _duration;
            _elapsed = 0;
            _started = false;
        }
        if (_changes.Count > 0)
            _onUpdate?.Invoke();
        return ended;
    }

    internal void Complete() => _onComplete?.Invoke();

    /// <summary>The number of the step to go on with, or -1 for the one that follows.</summary>
    internal int TakeJump(List<GTweenStep> steps)
    {
        if (_jumpTo is null || _jumpsLeft <= 0)
            return -1;
        _jumpsLeft--;
        for (var i = 0; i < steps.Count; i++)
        {
            if (steps[i]._id == _jumpTo)
                return i;
        }
        return -1;
    }

    private GTweenStep Add(Change change)
    {
        _changes.Add(change);
        _duration = Math.Max(_duration, change.Seconds);
        return this;
    }

    private sealed class Change(GTweenProperty property, GCurve? curve, double to, double seconds, bool relative, Ease? ease)
    {
        private double _start;
        private double _lastWritten = double.NaN;
        private bool _done;

        public double Seconds { get; } = seconds;

        public void Begin(object target)
        {
            _start = property.Get(target);
            _done = false;
        }

        public void Write(object target, double elapsed)
        {
            if (_done)
                return;
            _done = elapsed >= Seconds;
            var value = ValueAt(_done ? 1 : elapsed / Seconds);
            // A change with a length stays silent while its value rests, so that an instant one beside it can hold the number.
            if (Seconds > 0 && value == _lastWritten)
                return;
            _lastWritten = value;
            property.Set(target, value);
        }

        private double ValueAt(double progress)
        {
            var eased = progress < 1 && ease is not null ? ease(progress) : progress;
            var origin = relative ? _start : 0;
            if (curve is not null)
                return origin + curve.Calculate(eased);
            var end = origin + to;
            return eased == 1 ? end : _start + (end - _start) * eased;
        }
    }
}
