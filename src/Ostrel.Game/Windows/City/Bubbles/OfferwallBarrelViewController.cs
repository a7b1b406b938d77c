/*
 * Draws the picture from the barrel's definition and passes a click on to the city as if the
 * barrel itself had been released.
 */
namespace Ostrel.Game.Windows;

/// <summary>Marks the barrel that leads to the gem shop.</summary>
public sealed class OfferwallBarrelViewController : Window<BarrelModel>
{
    [Component] private Button btnOfferwall = null!;
    [Component] private Image imgOfferwall = null!;

    protected override void Begin(BarrelModel barrel) => MapButton(btnOfferwall, OnBtnOfferwall);

    /// <summary>
    /// A definition of another type passes null as the icon.
    /// </summary>
    protected override void Draw(BarrelModel barrel) => imgOfferwall.Picture.ShowIcon((barrel.Definition as OfferwallBarrelDefinition)?.Picture);

    private void OnBtnOfferwall() => GameContext.Control.City?.HandleUp(Data);
}
