/*
 * Shows a slot before and after renovation, with time and price, and starts the work on a click.
 * While DecorationRenovateGuideNew says that no work has begun, the renovation is a treat: Draw
 * shows a price of zero, and GuideTrigger runs a TreatCommand for the real price first. Both read
 * that flag anew, so they must keep the same condition.
 */
namespace Ostrel.Game.Windows;

/// <summary>What it takes to smarten up a neglected corner of the city.</summary>
public sealed class DecorationRenovationController : Window<DecorationViewData>
{
    private readonly PriceCards _price = new();

    [Component] private IHaveText lblTitle = null!, lblDescription = null!, lblTime = null!;
    [Component] private Image imgBuilding = null!, imgRenovated = null!;
    [Component] private Button btnRenovate = null!;

    public DecorationRenovationController()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_price);
    }

    public Button BtnRenovate => btnRenovate;

    /// <summary>
    /// Serves the button and outside callers alike.
    /// </summary>
    public void GuideTrigger()
    {
        // The treat must come before the renovate command, which is created only afterwards.
        if (!DecorationRenovateGuideNew.IsWorkBegun)
            new TreatCommand(DecorationCommandUtils.PriceOf(Data.Data.RenovateCost), whole: true).Execute();
        new DecorationRenovateCommand(Data.Key).Execute();
        Close();
    }

    protected override void Begin(DecorationViewData slot)
    {
        imgBuilding.Picture.Show(Thumbnail.Decoration, slot.TextureOf(slot.Data.SelectedSkinId));
        imgRenovated.Picture.Show(Thumbnail.Decoration, slot.TextureOf(slot.Data.DefaultRenovatedSkinId));
        lblTitle.Text = slot.Data.NameLoc.Localized();
        // A selected skin that is not found leaves the description null.
        lblDescription.Text = slot.Data.GetSkinByDefId(slot.Data.SelectedSkinId)?.DescLoc.Localized();
        lblTime.Text = Utils.CreateTimeString(0, slot.Data.RenovationDuration);
        // The price and the button depend on the player's materials, so each update draws them
        // again.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapButton(btnRenovate, GuideTrigger);
        MapRefusal(btnRenovate, () => TextHint.Explain(btnRenovate, reason: ""));
    }

    protected override void Draw(DecorationViewData slot)
    {
        var isTreat = !DecorationRenovateGuideNew.IsWorkBegun;
        // The treat keeps each material but sets its amount to 0: a part of 500 is shown as 0. The
        // missing-materials check below uses this same list.
        List<PriceData> price = [.. DecorationCommandUtils.PriceOf(slot.Data.RenovateCost).Select(part => isTreat ? new PriceData(part.DefId, 0) : part)];
        _price.Show(price);
        View.CurrentState = DTOUtil.MissingMaterials(price) ? "MAT_MISSING" : "default";
        // During the treat the button is on without asking IsAllowed; otherwise the command
        // decides.
        btnRenovate.Enabled = isTreat || new DecorationRenovateCommand(slot.Key).IsAllowed;
    }
}
