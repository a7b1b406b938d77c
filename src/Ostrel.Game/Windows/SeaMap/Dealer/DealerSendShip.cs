/*
 * Shows a dealer with fixed prices on top of the shared older dealer window. Draw lets the base
 * set the view state, then refills the list with what its rows need to know of port and ship. A
 * click on a row chooses the trade in the errand and redraws.
 */
namespace Ostrel.Game.Windows;

/// <summary>A dealer whose trades have one price each. The map opens <see cref="DealerSendShip2"/> in its place.</summary>
public sealed class DealerSendShip : BaseDealerSendShip<FixedPriceDealerErrand>
{
    [Component] private ListControl lstMaterials = null!;
    [Component] private Label? lblMaterial, lblProfit;
    [Component] private Image? imgDealer;

    /// <summary>
    /// Depends on the view state that the base's Draw sets; in any state but these two no captain
    /// is shown as used.
    /// </summary>
    protected override string CaptainState => View.CurrentState is "TRADE" or "default" ? base.CaptainState : CaptainUse.None.State;

    protected override FixedPriceDealerErrand CreateErrand(DealerModel place) => new(place);

    protected override void Begin(FixedPriceDealerErrand errand)
    {
        base.Begin(errand);
        imgDealer?.Picture.Show(Thumbnail.UI, Data.DealerTexture);
        this.MapChoice(lstMaterials, SetIndex);
    }

    protected override void Draw(FixedPriceDealerErrand errand)
    {
        base.Draw(errand);
        // Set before the rows are shown, because they read it as they draw. Without a ship or
        // captain the figures are 0, which hides the captain's mark.
        lstMaterials.RendererContext =
            new SelectedDealerData(GameContext.BuildablesModel.StorageBuilt, Ship?.Captain?.CapacityFlat ?? 0, Ship?.Capacity ?? 0);
        lstMaterials.Show<DealerRenderer>(errand.Trades);
        if (errand.Trade is not { } trade)
            return;
        View.Fill(lblMaterial, Material.NameLoc(trade.InputId).Localized());
        View.Fill(lblProfit, Material.NameLoc(trade.OutputId).Localized());
    }

    private void SetIndex(int index)
    {
        Errand.ChooseTrade(index);
        Redraw();
    }
}
