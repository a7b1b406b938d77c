using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>What floats over a decoration slot. It gives way while a building's menu or another slot is open.</summary>
public abstract class DecorationBubble : Window<DecorationViewData>
{
    protected DecorationBubble() => AddTrait(new InvisibleOnBuilder());

    public string? SlotKey => HasData ? Data.Key : null;
}
