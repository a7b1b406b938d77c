/*
 * Draws a ship's hired captain if it has one, and otherwise hands its newer captain, or null, to
 * the second overload, so callers need not check for a ship or a captain.
 */
namespace Ostrel.Game.Windows;

/// <summary>The face and the bonus of a ship's captain, of either kind.</summary>
public sealed class CaptainPortrait(IView view) : ViewPart(view)
{
    [Component] private Image imgCaptain = null!, imgBonus1 = null!;
    [Component] private Label lblBonus = null!;

    public void Show(ShipModel? ship)
    {
        if (ship?.Captain is not { } hired)
        {
            Show(ship?.CaptainNew);
            return;
        }
        View.CurrentState = "ONE_BONUS";
        imgCaptain.Picture.Show(Thumbnail.Captain, hired.Texture);
        imgBonus1.Picture.Show(CaptainUtil.GetBonusTexture(hired.BonusType, hired.BonusObjectId));
        lblBonus.Text = CaptainUtil.GetBonusLoca(hired.BonusType, UIText.Of(hired.BonusAmount));
    }

    /// <summary>
    /// Null is allowed: the portrait is given no texture and the bonus picture is cleared, without
    /// asking CaptainNewBonusUtil.
    /// </summary>
    public void Show(CaptainNewModel? captain)
    {
        imgCaptain.Picture.Show(Thumbnail.Captain, captain?.Texture);
        if (captain is null)
            imgBonus1.Picture.Clear();
        else
            new CaptainNewBonusUtil(View).SetCaptain(captain.Def, captain.Level);
    }
}
