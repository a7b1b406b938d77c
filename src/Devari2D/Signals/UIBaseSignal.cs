namespace Devari2D;

/// <summary>
/// An ordered list of listeners. Two listeners are the same when they are the same method of the same object.
/// Listeners may add and remove others while they are called: new ones wait for the next dispatch, removed ones leave after this one.
/// </summary>
public abstract class UIBaseSignal<T> : IUISignal
    where T : Delegate
{
    private const byte Once = 1;
    private const byte Leaving = 2;
    private const string OnceAfterAdd =
        "You cannot addOnce() then add() the same listener without removing the relationship first.";

    private T?[] _listeners = new T?[2];
    private byte[] _flags = new byte[2];
    private int _count;
    private int _depth;
    private int _epoch;
    private bool _sweepNeeded;

    public bool HasListeners => _count > 0;

    public bool Has(T? listener) => listener is not null && IndexOf(listener) >= 0;

    public void Add(T? listener) => Register(listener, 0);

    public void AddOnce(T? listener) => Register(listener, Once);

    public void Remove(T? listener)
    {
        if (listener is null || IndexOf(listener) is var index && index < 0)
            return;
        _flags[index] |= Leaving;
        _sweepNeeded = true;
        if (_depth == 0)
            Sweep();
    }

    /// <summary>Drops all listeners at once; a running dispatch ends with the listener it is calling.</summary>
    public void RemoveAll()
    {
        Array.Clear(_listeners, 0, _count);
        _count = 0;
        _epoch++;
    }

    protected Pass Begin()
    {
        _depth++;
        return new Pass(_count, _epoch);
    }

    protected T? Next(int index, in Pass pass)
    {
        if (pass.Epoch != _epoch)
            return null;
        var flags = _flags[index];
        if (flags == (Once | Leaving))
            return null;
        if (flags == Once)
        {
            // Marked before the call, so that a listener which dispatches again is not called twice.
            _flags[index] = Once | Leaving;
            _sweepNeeded = true;
        }
        return _listeners[index];
    }

    protected void End()
    {
        if (--_depth == 0 && _sweepNeeded)
            Sweep();
    }

    private int IndexOf(T listener)
    {
        for (var i = 0; i < _count; i++)
        {
            if (_listeners[i]!.Equals(listener))
                return i;
        }
        return -1;
    }

    private void Register(T? listener, byte once)
    {
        if (listener is null)
            return;
        var index = IndexOf(listener);
        if (index >= 0)
        {
            if ((_flags[index] & Leaving) != 0)
                _flags[index] = once;
            else if (once == Once && _flags[index] == 0)
                throw new InvalidOperationException(OnceAfterAdd);
            return;
        }
        if (_count == _listeners.Length)
        {
            Array.Resize(ref _listeners, _count * 2);
            Array.Resize(ref _flags, _count * 2);
        }
        _listeners[_count] = listener;
        _flags[_count++] = once;
    }

    private void Sweep()
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if ((_flags[i] & Leaving) != 0)
                continue;
            _listeners[kept] = _listeners[i];
            _flags[kept++] = _flags[i];
        }
        Array.Clear(_listeners, kept, _count - kept);
        _count = kept;
        _sweepNeeded = false;
    }

    protected readonly record struct Pass(int Count, int Epoch);
}
