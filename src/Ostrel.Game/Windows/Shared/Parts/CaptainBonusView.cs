namespace Ostrel.Game.Windows;

/// <summary>
/// What a captain who is hired for some voyages adds to them: icon and amount, as far as the layout has them.
/// Captains with levels have <see cref="CaptainNewBonusUtil"/>.
/// </summary>
public sealed class CaptainBonusView(IView view) : ViewPart(view)
{
    [Component] private Image? imgBonus;
    [Component] private IHaveText? lblBonusAmount;

    /// <summary>What he would bring if the player got him now.</summary>
    public void Show(CaptainDefinition captain) => Show(captain, captain.GetBonusAmount(GameContext.PlayerModel.Level));

    public void Show(CaptainDefinition captain, int amount) => Show(captain, amount, imgBonus, lblBonusAmount);

    /// <summary>The same in any two controls.</summary>
    public static void Show(CaptainDefinition captain, int amount, Image? imgBonus, IHaveText? lblBonusAmount) =>
        Show(captain.BonusType, captain.BonusObjectId, amount, imgBonus, lblBonusAmount);

    public void Show(string? bonusType, int bonusObjectId, int amount) => Show(bonusType, bonusObjectId, amount, imgBonus, lblBonusAmount);

    private static void Show(string? bonusType, int bonusObjectId, int amount, Image? imgBonus, IHaveText? lblBonusAmount)
    {
        imgBonus?.Picture.Show(CaptainUtil.GetBonusTexture(bonusType, bonusObjectId));
        lblBonusAmount?.Text = CaptainUtil.GetBonusLoca(bonusType, UIText.Of(amount));
    }
}
