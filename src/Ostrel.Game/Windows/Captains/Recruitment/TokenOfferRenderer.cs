/*
 * Shows a reward's picture and its amount for the player's level and figures; the static Show also
 * serves views that bring their own image and label.
 */
namespace Ostrel.Game.Windows;

/// <summary>One material of a token offer.</summary>
public sealed class TokenOfferRenderer : Row<RewardDefinition>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblAmount = null!;

    public static void Show(IView view, RewardDefinition reward, Image icon, Label amount)
    {
        icon.Picture.ShowMaterial(reward.ObjectDefId);
        view.Fill(amount, reward.GetAmount(GameContext.PlayerModel.Level, GameContext.PlayerFigures));
    }

    protected override void Draw(RewardDefinition reward) => Show(View, reward, imgMaterial, lblAmount);
}
