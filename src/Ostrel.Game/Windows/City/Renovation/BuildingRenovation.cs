/*
 * Shows a ruin beside its rebuilt look, with price, time and experience, and starts the
 * renovation. Begin fills in what stays the same, while Draw runs again on each change of the
 * stock, since that decides the view state and the button. Renovate closes the window once the
 * command has been executed.
 */
namespace Ostrel.Game.Windows;

/// <summary>What it takes to rebuild a ruin.</summary>
public sealed class BuildingRenovation : Window<BuildingModel>
{
    private readonly PriceCards _price = new();

    [Component] private Label lblTitle = null!, lblDescription = null!, lblTime = null!, lblXp = null!;
    [Component] private Image imgBuilding = null!, imgRenovated = null!;
    [Component] private Button btnRenovate = null!;

    public BuildingRenovation()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_price);
    }

    public Button BtnRenovate => btnRenovate;

    /// <summary>
    /// Each read builds a new command from the present offer, so an answer from IsAllowed is not
    /// kept between draws.
    /// </summary>
    private BuildingUpgradeStartCommand Renovation => new(Data, DTOUtil.GetRenovationDTO(Data), forGems: false);

    protected override void Begin(BuildingModel ruin)
    {
        imgBuilding.Picture.Show(Thumbnail.Building, ruin.Texture);
        imgRenovated.Picture.Show(Thumbnail.Building, DTOUtil.GetRenovationDTO(ruin).NewTexture);
        lblTitle.Text = ruin.NameLoc.Localized();
        lblDescription.Text = ruin.Definition.DescLoc.Localized();
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapButton(btnRenovate, Renovate);
        MapRefusal(btnRenovate, () => TextHint.Explain(btnRenovate, reason: ""));
    }

    protected override void Draw(BuildingModel ruin)
    {
        var offer = DTOUtil.GetRenovationDTO(ruin);
        _price.Show(offer.MaterialPrice);
        lblTime.Text = Utils.CreateTimeString(0, offer.UpgradeTime);
        lblXp.Text = UpgradeComparison.Increase(offer.Xp);
        View.CurrentState = offer.MissingMaterials ? "MAT_MISSING" : "default";
        btnRenovate.Enabled = Renovation.IsAllowed;
    }

    private void Renovate()
    {
        // Checked again at the press, and held in a local so that the command that was checked is
        // the one executed.
        if (Renovation is not { IsAllowed: true } renovation)
            return;
        renovation.Execute();
        Close();
    }
}
