/*
 * Shows a refresheable source in the newer flow. Begin fills in what depends only on the place's
 * material, while Draw rewrites the profit from the errand's load, so a change of load reaches the
 * label with the next draw.
 */
namespace Ostrel.Game.Windows;

/// <summary>A source that gives one load and then rests, in the newer flow.</summary>
public sealed class RefresheableSendShip2 : BaseSourceSendShip2<RefresheableModel, RefresheableErrand>
{
    [Component] private Label lblProfit = null!, lblFlavourText = null!;
    [Component] private Image imgBigProfit = null!;
    /// <summary>
    /// Optional in the view, so Begin reaches it through a null check.
    /// </summary>
    [Component] private Image? imgFetched;

    protected override RefresheableErrand CreateErrand(RefresheableModel place) => new(place, olderFlow: false);

    protected override void Begin(RefresheableErrand errand)
    {
        base.Begin(errand);
        imgBigProfit.Picture.ShowMaterial(Data.MaterialId);
        imgFetched?.Picture.ShowMaterial(Data.MaterialId);
        View.Fill(lblFlavourText, Material.NameLoc(Data.MaterialId).Localized());
    }

    protected override void Draw(RefresheableErrand errand)
    {
        base.Draw(errand);
        lblProfit.Text = "+" + Utils.FormatNumber(errand.Load.Total);
    }
}
