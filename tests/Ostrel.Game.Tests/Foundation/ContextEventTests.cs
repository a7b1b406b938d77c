/*
 * Exercises ContextEventDispatcher and EventMap through handlers that write a word into one shared
 * list, so an assertion shows both who was called and in what order. Registrations are keyed by
 * event type and method, and events are dispatched by the name of the type. xunit builds a new
 * instance per test, so dispatcher and list start empty.
 */
namespace Ostrel.Game.Tests;

public sealed class ContextEventTests : GameTest
{
    private static readonly EventType<ContextEvent> Sold = new("Market.SOLD");
    private static readonly EventType<ContextEvent> Bought = new("Market.BOUGHT");

    private readonly ContextEventDispatcher _market = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void AMethodListensOnceToEachType()
    {
        _market.AddEventListener(Sold, First);
        _market.AddEventListener(Sold, First);
        _market.AddEventListener(Bought, First);

        _market.DispatchEvent(new ContextEvent(Sold.Name));
        // One removal is enough because the repeated registration above was not stored twice;
        // otherwise the second dispatch would add another "first".
        _market.RemoveEventListener(Sold, First);
        _market.DispatchEvent(new ContextEvent(Sold.Name));

        Assert.Equal(["first"], _calls);
        Assert.True(_market.HasEventListener(Bought, First));
    }

    [Fact]
    public void ChangesDuringADispatchCountFromTheNextOneOn()
    {
        _market.AddEventListener(Sold, SwapSecondForThird);
        _market.AddEventListener(Sold, Second);

        // The first handler removes Second and adds Third while this dispatch is running, yet
        // Second is still called and Third waits for the next dispatch.
        _market.DispatchEvent(new ContextEvent(Sold.Name));
        Assert.Equal(["swap", "second"], _calls);

        _market.DispatchEvent(new ContextEvent(Sold.Name));
        Assert.Equal(["swap", "second", "swap", "third"], _calls);
    }

    [Fact]
    public void TheEndOfASessionCutsEveryListener()
    {
        var other = new ContextEventDispatcher();
        _market.AddEventListener(Sold, First);
        other.AddEventListener(Sold, Second);

        // Cuts the listeners of both dispatchers, although neither was handed to GameContext here.
        GameContext.Dispose();
        _market.DispatchEvent(new ContextEvent(Sold.Name));
        other.DispatchEvent(new ContextEvent(Sold.Name));

        Assert.Empty(_calls);
    }

    [Fact]
    public void AnEventMapEndsOnlyWhatItBegan()
    {
        var map = new EventMap();
        _market.AddEventListener(Sold, Second);
        map.Map(_market, Sold, First);
        map.Map(_market, Bought, First);
        map.Unmap(_market, Bought, First);
        // Second was registered directly on the dispatcher, so neither this call nor Clear may
        // remove it.
        map.Unmap(_market, Sold, Second);

        Assert.False(_market.HasEventListener(Bought, First));
        map.Clear();
        _market.DispatchEvent(new ContextEvent(Sold.Name));

        Assert.Equal(["second"], _calls);
    }

    private void First(ContextEvent e) => _calls.Add("first");

    private void Second(ContextEvent e) => _calls.Add("second");

    private void Third(ContextEvent e) => _calls.Add("third");

    private void SwapSecondForThird(ContextEvent e)
    {
        _calls.Add("swap");
        _market.RemoveEventListener(Sold, Second);
        _market.AddEventListener(Sold, Third);
    }
}
