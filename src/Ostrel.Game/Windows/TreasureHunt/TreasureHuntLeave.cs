/*
 * Closes the hunt's shop, chest message and progress windows where they have a controller, then
 * goes to the city.
 */
namespace Ostrel.Game.Windows;

public sealed class TreasureHuntLeave : TreasureHuntCommand
{
    protected override void Act()
    {
        foreach (var view in (ReadOnlySpan<UIView>)[UIView.TreasureHuntShop, UIView.TreasureHuntChestMessage, UIView.TreasureHuntProgress])
            UI.ControllerFor(view)?.Close();
        GameContext.ModelsController.GoToCity();
    }
}
