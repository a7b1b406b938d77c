/*
 * Carries the preview of a slot and skin from the shop to the listeners. The factories choose the
 * event type and pack the pair, so that a caller needs only a pair or a slot key with a skin id.
 */
namespace Ostrel.Game.Models;

/// <summary>What the skin shop tells the city about its preview. It travels on the decorations model.</summary>
public sealed class DecorationsViewEvent(EventType<DecorationsViewEvent> type, DecorationSlotSkinPair? pair) : ContextEvent(type.Name)
{
    public static readonly EventType<DecorationsViewEvent> Open = new("DecorationsViewEvent.OPEN");
    public static readonly EventType<DecorationsViewEvent> Close = new("DecorationsViewEvent.CLOSE");
    public static readonly EventType<DecorationsViewEvent> Changed = new("DecorationsViewEvent.CHANGED");
    public static readonly EventType<DecorationsViewEvent> Renovated = new("DecorationsViewEvent.RENOVATED");

    /// <summary>
    /// Null on an event from CreateCloseEvent, so a listener that handles several types must check
    /// it.
    /// </summary>
    public DecorationSlotSkinPair? PreviewSlotSkinPair { get; } = pair;

    public static DecorationsViewEvent CreateCloseEvent() => new(Close, null);

    public static DecorationsViewEvent CreateOpenEventFromPair(DecorationSlotSkinPair pair) => new(Open, pair);

    public static DecorationsViewEvent CreateOpenEventFromParams(string slotKey, int skinId) => CreateOpenEventFromPair(new(slotKey, skinId));

    public static DecorationsViewEvent CreateChangeEventFromPair(DecorationSlotSkinPair pair) => new(Changed, pair);

    public static DecorationsViewEvent CreateChangeEventFromParams(string slotKey, int skinId) => CreateChangeEventFromPair(new(slotKey, skinId));
}

/// <summary>
/// As a record it compares by value: two pairs with the same key and skin id are equal.
/// </summary>
public sealed record DecorationSlotSkinPair(string SlotKey, int SkinId);
