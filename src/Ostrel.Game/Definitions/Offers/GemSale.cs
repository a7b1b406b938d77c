namespace Ostrel.Game.Definitions;

/// <summary>Which of some products are on sale at one moment.</summary>
public sealed class GemSale
{
    public GemSale(IEnumerable<ProductDefinition> products, int now)
    {
        List<ProductDefinition> dated = [.. products.Where(static product => product.StartTime > 0)];
        Products = dated.FindAll(product => product.StartTime <= now && now < product.EndTime);
        NextChange = IsRunning ? EndTime : dated.Min(product => product.StartTime > now ? product.StartTime : (int?)null);
    }

    public IReadOnlyList<ProductDefinition> Products { get; }

    public bool IsRunning => Products.Count > 0;

    /// <summary>0 without a sale.</summary>
    public int EndTime => IsRunning ? Products[0].EndTime : 0;

    /// <summary>The end of this sale, or the beginning of the next; null when none is to come.</summary>
    public int? NextChange { get; }
}
