using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>What floats over a decoration slot. It gives way while a building's menu or another slot is open.</summary>
public abstract class DecorationBubble : Window<DecorationViewData>
{
    protected DecorationBubble() => AddTrait(new InvisibleOnBuilder());

    public string? SlotKey => HasData ? Data.Key : null;

    /// <summary>A click on the slot below does the same.</summary>
    protected void MapButtonAndSlot(IHaveInteraction button, Action listener)
    {
        MapButton(button, listener);
        MapSignal(GameContext.SharedDispatcher.InteractableClicked, clicked =>
        {
            if (clicked is DecorationPosition position && position.Key == Data.Key)
                listener();
        });
    }
}
