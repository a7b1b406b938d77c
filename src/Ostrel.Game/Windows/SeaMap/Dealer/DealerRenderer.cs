namespace Ostrel.Game.Windows;

/// <summary>What the rows of <see cref="DealerSendShip"/> know of the port and the chosen ship.</summary>
public sealed record SelectedDealerData(bool StorageExist, int CapacityFlat, int ShipCapacity);

/// <summary>A trade with a price of its own; marked when the player could pay for more than the ship holds without its captain.</summary>
public sealed class DealerRenderer : DealerOutputRenderer
{
    [Component] private Image imgCaptain = null!;

    protected override void Draw(DealerTradeDefinition trade)
    {
        base.Draw(trade);
        var dealerData = (SelectedDealerData)Context!;
        View.Find<Button>("btnMaterial")?.Enabled = dealerData.StorageExist;
        imgCaptain.Visible = trade.OutputType == ObjectType.Material
            && dealerData.CapacityFlat >= 1
            && dealerData.ShipCapacity < Math.Floor(GameContext.MaterialModel.GetAmount(trade.InputId) / trade.InputAmount);
    }
}
