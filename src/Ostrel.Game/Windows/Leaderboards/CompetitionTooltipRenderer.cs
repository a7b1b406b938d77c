namespace Ostrel.Game.Windows;

/// <summary>A reward on a card too small for the figures of a ship.</summary>
public sealed class CompetitionTooltipRenderer : RewardRow
{
    [Component] private Image imgCaptainBonus = null!;
    [Component] private IHaveText lblCaptainBonus = null!;

    protected override void ShowBonus(CaptainDefinition captain) =>
        CaptainBonusView.Show(captain, captain.GetBonusAmount(GameContext.PlayerModel.Level), imgCaptainBonus, lblCaptainBonus);
}
