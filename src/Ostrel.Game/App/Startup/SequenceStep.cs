namespace Ostrel.Game.App;

/// <summary>
/// One step of the start. It begins when the steps of the given classes have succeeded, and ends by calling
/// <see cref="Success"/> or <see cref="Fail"/>, at once or later.
/// </summary>
public abstract class SequenceStep(string name, params Type[] classBlocks)
{
    private readonly List<Action> _afterSteps = [];
    private Action<SequenceStep>? _onSuccess;
    private Action<SequenceStep, Exception?>? _onFailure;

    internal IReadOnlyList<Type> ClassBlocks { get; } = classBlocks;

    protected SequenceContext Context { get; private set; } = null!;

    public abstract void Start();

    /// <summary>Lets go of whatever the step holds: a request, a window, a loader.</summary>
    public virtual void Cancel()
    {
    }

    /// <summary>Runs when the step has succeeded, before any other step hears of it.</summary>
    public SequenceStep Then(Action callback)
    {
        _afterSteps.Add(callback);
        return this;
    }

    public override string ToString() => name;

    internal void Prepare(SequenceContext context, Action<SequenceStep> onSuccess, Action<SequenceStep, Exception?> onFailure)
    {
        Context = context;
        _onSuccess = onSuccess;
        _onFailure = onFailure;
    }

    protected void Success()
    {
        try
        {
            foreach (var callback in _afterSteps)
                callback();
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        var onSuccess = _onSuccess;
        _onSuccess = null;
        onSuccess?.Invoke(this);
    }

    protected void Fail(Exception? error)
    {
        var onFailure = _onFailure;
        _onFailure = null;
        onFailure?.Invoke(this, error);
    }

    /// <summary>For callbacks that come after <see cref="Start"/> has returned: an exception in one fails the step.</summary>
    protected Action Guard(Action body) => () =>
    {
        try
        {
            body();
        }
        catch (Exception error)
        {
            Fail(error);
        }
    };

    /// <inheritdoc cref="Guard(Action)"/>
    protected Action<T> Guard<T>(Action<T> body) => value => Guard(() => body(value))();
}
