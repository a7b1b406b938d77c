/*
 * Shows two material balances with icon, short amount and, where the layout has one, a tooltip.
 * The amounts are read when Show is called and nothing here listens for changes, so the owner must
 * call it again after a balance moves.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's recruitment tokens and captain experience.</summary>
public sealed class CaptainPurse(IView view) : ViewPart(view)
{
    [Component] private Image imgRecruitToken = null!, imgCaptainXp = null!;
    [Component] private Label lblRecruitToken = null!, lblCaptainXp = null!;
    [Component] private NestedView? tooltipRecruitToken, tooltipCaptainXp;

    public void Show()
    {
        Show(CaptainActions.TokenMaterial, imgRecruitToken, lblRecruitToken, tooltipRecruitToken, "TAVERN_TOKENS");
        Show(CaptainActions.XpMaterial, imgCaptainXp, lblCaptainXp, tooltipCaptainXp, "TAVERN_XP");
    }

    private static void Show(int materialId, Image icon, Label label, NestedView? tooltip, string about)
    {
        var amount = GameContext.MaterialModel.GetAmount(materialId);
        icon.Picture.ShowMaterial(materialId);
        label.Text = Utils.FormatNumberKMBT(amount);
        // The tooltip spells out the amount that the label shortens.
        tooltip?.Fill(tooltip.Find<Label>("mainText"), $"{Material.NameLoc(materialId).Localized()}: {Utils.FormatNumber(amount)}");
        tooltip?.Find<Label>("lblAbout")?.Text = about.Localized();
    }
}
