/*
 * Checks the rules by which UISignal1 keeps and calls its listeners, above all when the list
 * changes while a dispatch runs. Listeners write their name and the dispatched value to _calls, so
 * one comparison shows who was called, in which order and in which round. xUnit makes a new
 * instance for each test, so signal and list start empty.
 */
namespace Devari2D.Tests;

public sealed class UISignalTests
{
    private readonly UISignal1<int> _signal = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void ListenerIsKnownByItsObjectAndMethod()
    {
        _signal.Add(First);
        // Each mention of First makes a new delegate, equal to the last by target and method, so
        // this adds nothing and one Remove is enough.
        _signal.Add(First);
        _signal.Dispatch(1);
        _signal.Remove(First);
        _signal.Dispatch(2);

        Assert.Equal(["first 1"], _calls);
    }

    [Fact]
    public void ChangesDuringADispatchHoldFromTheNextOne()
    {
        _signal.Add(Change);
        _signal.Add(First);

        _signal.Dispatch(1);
        _signal.Dispatch(2);

        // First is still called in round 1 although it was removed before its turn; Second waits
        // for round 2.
        Assert.Equal(["change 1", "first 1", "change 2", "second 2"], _calls);

        void Change(int value)
        {
            _calls.Add($"change {value}");
            _signal.Remove(First);
            _signal.Add(Second);
        }
    }

    [Fact]
    public void ListenerRemovedAndAddedAgainInOneDispatchStays()
    {
        _signal.Add(Renew);
        _signal.Dispatch(1);
        _signal.Dispatch(2);

        Assert.Equal(["renew 1", "renew 2"], _calls);

        void Renew(int value)
        {
            _calls.Add($"renew {value}");
            _signal.Remove(Renew);
            _signal.Add(Renew);
        }
    }

    [Fact]
    public void OnceListenerIsCalledOnceEvenWhenItDispatchesAgain()
    {
        _signal.AddOnce(Again);
        _signal.Dispatch(1);
        _signal.Dispatch(3);

        // The inner dispatch of 2 finds no listener: a once listener is spent before it is called,
        // not after.
        Assert.Equal(["again 1"], _calls);
        Assert.False(_signal.HasListeners);

        void Again(int value)
        {
            _calls.Add($"again {value}");
            _signal.Dispatch(value + 1);
        }
    }

    [Fact]
    public void AddOnceOfAPermanentListenerIsRefused()
    {
        _signal.Add(First);

        var error = Assert.Throws<InvalidOperationException>(() => _signal.AddOnce(First));

        Assert.StartsWith("You cannot addOnce() then add() the same listener", error.Message);
    }

    [Fact]
    public void SignalWorksOnAfterAListenerThrew()
    {
        _signal.Add(Fail);
        _signal.Add(First);
        Assert.Throws<InvalidOperationException>(() => _signal.Dispatch(1));

        _signal.Remove(Fail);
        // Were the signal still in its broken dispatch, the removal would be held back and Fail
        // would throw again.
        _signal.Dispatch(2);

        Assert.Equal(["first 2"], _calls);
    }

    [Fact]
    public void RemoveAllEndsTheRunningDispatch()
    {
        _signal.Add(Clear);
        _signal.Add(First);

        _signal.Dispatch(1);

        // Unlike Remove, RemoveAll takes effect at once, so First is not reached.
        Assert.Equal([], _calls);
    }

    private void First(int value) => _calls.Add($"first {value}");

    private void Second(int value) => _calls.Add($"second {value}");

    private void Clear(int value) => _signal.RemoveAll();

    private static void Fail(int value) => throw new InvalidOperationException();
}
