/*
 * Fills a row with a skin's picture, name and countdown, and passes a tap to the
 * DecorationShopDelegate in its Context. Select there stores the new id and then dispatches
 * Selected, on which the row redraws and compares its own id with the stored one.
 */
namespace Ostrel.Game.Windows;

/// <summary>One skin in the shop of a slot. Whoever has had it in view has seen it.</summary>
public sealed class DecorationShopRenderer : Row<DecorationSkinData>
{
    [Component] private Image imgDecoration = null!;
    [Component] private IHaveText lblName = null!, lblCountdown = null!;
    [Component] private Button btnSelect = null!;
    [Component] private IBaseControl imgOwned = null!;

    public Button BtnSelect => btnSelect;

    private DecorationShopDelegate Shop => (DecorationShopDelegate)Context!;

    protected override void Begin(DecorationSkinData skin)
    {
        lblName.Text = skin.NameLoc.Localized();
        imgDecoration.Picture.Show(Thumbnail.Decoration, Shop.Slot.TextureOf(skin.DefId));
        CountdownOf(lblCountdown).Start(skin.CalculatedEndTime);
        MapButton(btnSelect, () => Shop.Select(skin.DefId));
        MapSignal(Shop.Selected, Redraw);
        // Only collects the id in a set, so a repeated row counts once; ReportSeenSkins sends them
        // together.
        Shop.MarkNotificationSeen(skin.DefId);
    }

    protected override void Draw(DecorationSkinData skin)
    {
        View.CurrentState = Shop.IsSelected(skin.DefId) ? "SELECTED" : "DEFAULT";
        // Ownership outweighs the time limit: an owned skin gets NO_TIME.
        View.CurrentState = skin is { IsTimeLimited: true, IsOwned: false } ? "TIME_LIMITED" : "NO_TIME";
        View.SetSwitch("NOTIFICATION", skin.HasNotification);
        imgOwned.Visible = skin.IsOwned;
    }
}
