namespace Ostrel.Game.Windows;

/// <content>Whether the captain of the chosen ship would help at the place.</content>
public abstract partial class MapLocationInfo
{
    protected void UpdateCaptainUsage() => View.CurrentState = Ship is { } ship && IsCaptainUsable(ship) ? "CAPTAIN" : "N_CAPTAIN";

    /// <summary>After the place has changed its order or its level.</summary>
    protected void UpdateWithCaptain()
    {
        UpdateCaptainUsage();
        Update();
    }

    protected double WatchMaterial()
    {
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, OnStockChanged);
        return Data.MaterialId == 0 ? 0 : GameContext.MaterialModel.GetAmount(Data.MaterialId);
    }

    // Only a captain whose help depends on a stock makes the sign listen to that stock.
    private bool IsCaptainUsable(ShipModel ship)
    {
        if (GameContext.Features.IsEnabled(Feature.NewCaptains))
        {
            if (ship.CaptainNew?.BonusType == CaptainNewDefinition.CrewBonus)
                WatchSailors();
            else if (ship.CaptainNew is { BonusType: not CaptainNewDefinition.SupplierBonus })
                WatchMaterial();
            return MapLocationModel.IsCaptainNewUsableStatic(ship, Data);
        }
        return ship.Captain is { } captain && Data.IsCaptainUsable(ship, captain, captain.BonusType switch
        {
            CaptainDefinition.CrewFlat => WatchSailors(),
            CaptainDefinition.CapacityFlat => WatchMaterial(),
            _ => 0,
        });
    }

    private double WatchSailors()
    {
        MapListener(GameContext.SailorsModel, SailorsModelEvent.CountUpdated, OnStockChanged);
        return GameContext.SailorsModel.SailorsCount;
    }

    private void OnStockChanged(object cause)
    {
        if (!Started)
            return;
        UpdateCaptainUsage();
        UpdateProgress();
    }
}
