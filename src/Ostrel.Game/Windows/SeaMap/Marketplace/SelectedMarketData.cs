namespace Ostrel.Game.Windows;

/// <summary>What the rows of one of a marketplace's two lists know of their window.</summary>
public sealed class SelectedMarketData(MarketplaceErrand errand) : IDisposable
{
    public MarketplaceErrand Errand { get; } = errand;

    /// <summary>The chosen row; -1 for none.</summary>
    public int Selected { get; set; } = -1;

    public UISignal0 OnUpdate { get; } = new();

    public void Dispose() => OnUpdate.RemoveAll();
}
