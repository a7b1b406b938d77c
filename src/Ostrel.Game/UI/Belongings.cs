namespace Ostrel.Game.UI;

/// <summary>What a window or a row has set going or made, so that one call ends all of it.</summary>
public sealed class Belongings
{
    private readonly List<Action> _triggers = [];
    private readonly List<Action<double>> _tickers = [];
    private readonly List<GTweenSequence> _tweens = [];
    private readonly List<IDisposable> _things = [];
    private readonly Dictionary<IHaveText, Countdown> _countdowns = [];

    private static SynchronizedTime Clock => SynchronizedTime.GetInstance();

    /// <summary>Calls back after so many seconds of server time. A callback that already waits keeps its time.</summary>
    public void AddTrigger(Action callback, double seconds, bool repeat)
    {
        _triggers.RemoveAll(static trigger => !Clock.HasTrigger(trigger));
        if (!_triggers.Contains(callback))
            _triggers.Add(callback);
        Clock.AddTrigger(callback, seconds, repeat);
    }

    public void RemoveTrigger(Action callback)
    {
        if (_triggers.Remove(callback))
            Clock.RemoveTrigger(callback);
    }

    /// <summary>Calls back in every frame, with the milliseconds since the last one.</summary>
    public void AddTicker(Action<double> callback)
    {
        if (!_tickers.Contains(callback))
            _tickers.Add(callback);
        Clock.AddTicker(callback);
    }

    public void RemoveTicker(Action<double> callback)
    {
        if (_tickers.Remove(callback))
            Clock.RemoveTicker(callback);
    }

    public void AddTween(GTweenStep tween)
    {
        _tweens.RemoveAll(static sequence => !sequence.IsRunning);
        _tweens.Add(tween.Sequence);
    }

    public void Own(IDisposable thing) => _things.Add(thing);

    /// <summary>The label's one countdown. The time fills the "%s" of the label's text in the layout, if it has one.</summary>
    public Countdown CountdownOf(IView view, IHaveText label)
    {
        if (!_countdowns.TryGetValue(label, out var countdown))
            _countdowns.Add(label, countdown = Countdown.In(view, label));
        return countdown;
    }

    public void Clear()
    {
        _triggers.ForEach(static trigger => Clock.RemoveTrigger(trigger));
        _triggers.Clear();
        _tickers.ForEach(static ticker => Clock.RemoveTicker(ticker));
        _tickers.Clear();
        _tweens.ForEach(static tween => tween.Abort());
        _tweens.Clear();
        foreach (var countdown in _countdowns.Values)
            countdown.Stop();
        while (_things is [.., var last])
        {
            _things.RemoveAt(_things.Count - 1);
            last.Dispose();
        }
    }
}
