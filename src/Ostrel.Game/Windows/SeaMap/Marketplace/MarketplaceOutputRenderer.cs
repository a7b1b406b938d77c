namespace Ostrel.Game.Windows;

/// <summary>One trade of the chosen goods, with what it gives for the chosen ship's load, or else for one unit.</summary>
public sealed class MarketplaceOutputRenderer : MarketplaceRow<MarketplaceOutputDefinition>
{
    [Component] private IHaveSkin imgProfit = null!;
    [Component] private IHaveText? lblProfitNumber;

    protected override void Draw(MarketplaceOutputDefinition trade)
    {
        base.Draw(trade);
        var ratio = trade.GetRatio(Level, GameContext.PlayerFigures);
        var amount = MarketData.ShipSelected
            ? Math.Min(MarketData.ShipCapacity * trade.GetInputKoef(Level, GameContext.PlayerFigures), MarketData.MaterialAmount) * ratio
            : 1;
        imgProfit.Picture.ShowReward(trade.OutputType, trade.OutputId);
        View.Fill(lblProfitNumber, Utils.FormatNumber(Math.Max(amount, ratio)));
    }
}
