namespace Ostrel.Game.Windows;

/// <summary>What the rows of one of a marketplace's two lists know of their window.</summary>
public sealed class SelectedMarketData : IDisposable
{
    /// <summary>The chosen row; -1 for none.</summary>
    public int Selected { get; set; } = -1;

    /// <summary>The stock of the chosen goods.</summary>
    public double MaterialAmount { get; set; }

    /// <summary>For the list of trades it includes what the captain adds.</summary>
    public int ShipCapacity { get; set; }

    public int BonusCapacity { get; set; }

    public bool ShipSelected { get; set; }

    public IReadOnlyDictionary<int, List<MarketplaceOutputDefinition>>? OutputsByMaterial { get; init; }

    public IReadOnlyDictionary<int, bool>? MissingContractors { get; init; }

    public UISignal0 OnUpdate { get; } = new();

    public void Dispose() => OnUpdate.RemoveAll();
}
