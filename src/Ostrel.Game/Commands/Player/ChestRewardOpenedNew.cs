namespace Ostrel.Game.Commands;

/// <summary>Shows a chest that opens with an animation, and books its contents when that window closes.</summary>
public sealed class ChestRewardOpenedNew(ChestRewardProvider provider)
{
    public void InitView()
    {
        var view = GameContext.UI.ShowView(UIView.AnimatedChest, UILayerType.AnimatedChest);
        view?.OnClosed.Add(_ => provider.WhenFilled(static rewards => new CollectChestRewardCommand(rewards).Execute()));
        view?.SetData(provider);
    }
}
