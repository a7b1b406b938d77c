namespace Ostrel.Game.Windows;

/// <summary>One trade of the chosen goods, with what it gives for the chosen ship's load, or else for one unit.</summary>
public sealed class MarketplaceOutputRenderer : MarketplaceRow<MarketplaceOutputDefinition>
{
    [Component] private IHaveSkin imgProfit = null!;
    [Component] private IHaveText? lblProfitNumber;

    protected override void Draw(MarketplaceOutputDefinition trade)
    {
        base.Draw(trade);
        imgProfit.Picture.ShowReward(trade.OutputType, trade.OutputId);
        View.Fill(lblProfitNumber, Utils.FormatNumber(MarketData.Errand.ProfitOf(trade)));
    }
}
