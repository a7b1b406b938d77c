/*
 * Runs its steps one after another, driven once a frame by GTween while it is registered there.
 * Run and Abort flip _running together with that registration, so a sequence is never in the list
 * twice.
 */
namespace Devari2D;

public sealed class GTweenSequence
{
    private readonly List<GTweenStep> _steps = [];
    private int _current;
    private bool _running;

    internal GTweenSequence(object target) => Target = target;

    public bool IsRunning => _running;

    internal object Target { get; private set; }

    public void Retarget(object target) => Target = target;

    public void Run()
    {
        if (_running)
            return;
        _running = true;
        GTween.Add(this);
    }

    /// <summary>Stops without any completion.</summary>
    public void Abort()
    {
        if (!_running)
            return;
        _running = false;
        GTween.Remove(this);
    }

    public GTweenStep GetLastStep() => _steps.Count > 0 ? _steps[^1] : AddStep();

    internal GTweenStep AddStep()
    {
        var step = new GTweenStep(this);
        _steps.Add(step);
        return step;
    }

    internal void Update(double seconds)
    {
        // Jumps back over steps without length would never end; one pass over them a frame is enough.
        var leftAtLastJump = double.PositiveInfinity;
        while (_running && _current < _steps.Count)
        {
            var step = _steps[_current];
            // Time that a step did not use flows into the next: with 0.05 seconds for a step that
            // needs 0.02, the next gets 0.03.
            if (!step.Advance(seconds, out seconds))
                return;
            if (!_running)
                return;
            var next = step.TakeJump(_steps);
            // A jump taken skips Complete, so a step with Goto to a known id and count 2 runs
            // three times and completes once.
            if (next >= 0)
            {
                _current = next;
                if (seconds >= leftAtLastJump)
                    return;
                leftAtLastJump = seconds;
                continue;
            }
            _current++;
            // Stopped before the last completion, so that callback already sees IsRunning false.
            if (_current == _steps.Count)
                Abort();
            step.Complete();
        }
        if (_running)
            Abort();
    }
}
