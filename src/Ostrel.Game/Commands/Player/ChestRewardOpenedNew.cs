namespace Ostrel.Game.Commands;

/// <summary>Shows a chest that opens with an animation, and books its contents.</summary>
public sealed class ChestRewardOpenedNew(ChestRewardProvider provider)
{
    public void InitView()
    {
        GameContext.UI.Show(UIView.AnimatedChest, UILayerType.AnimatedChest, provider);
        provider.WhenFilled(static rewards => new CollectChestRewardCommand(rewards).Execute());
    }
}
