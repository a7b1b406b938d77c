/*
 * Scroll positions are kept per data provider: a scroll signal stores the position under the
 * current provider, and a change of provider reads back what was stored for the new one. The
 * handlers hang on one target list at a time, which SetTarget can exchange.
 */
namespace Ostrel.Game.UI;

/// <summary>A list that changes between several contents returns to where the player left each of them.</summary>
public sealed class ScrollerPositionMap(ListControl? target = null) : BaseViewController
{
    private readonly Dictionary<ListProvider, int> _positions = [];
    private ListControl? _target = target;

    public void SetTarget(ListControl? target)
    {
        Listen(false);
        _target = target;
        Listen(Started);
    }

    public override void Start()
    {
        base.Start();
        Listen(true);
    }

    public override void Stop()
    {
        Listen(false);
        base.Stop();
    }

    private void Listen(bool listen)
    {
        if (_target is not { } target)
            return;
        // Removing first keeps a repeated call from leaving a handler on the list twice.
        target.OnScrollPositionChanged.Remove(OnScrollPositionChanged);
        target.OnDataProviderChanged.Remove(OnDataProviderUpdate);
        if (!listen)
            return;
        target.OnScrollPositionChanged.Add(OnScrollPositionChanged);
        target.OnDataProviderChanged.Add(OnDataProviderUpdate);
    }

    private void OnScrollPositionChanged()
    {
        if (_target?.DataProvider is { } provider)
            _positions[provider] = _target.ScrollPosition;
    }

    private void OnDataProviderUpdate()
    {
        // A provider with no stored position yields 0, so it begins there.
        if (_target?.DataProvider is { } provider)
            _target.ScrollPosition = _positions.GetValueOrDefault(provider);
    }
}
