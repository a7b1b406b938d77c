namespace Ostrel.Game.Commands;

/// <summary>The pilot pays for what he has the player buy: the whole price, or only what is missing.</summary>
public sealed class TreatCommand(IEnumerable<PriceData> price, bool whole) : BaseCommand
{
    /// <summary>What the player got.</summary>
    public List<PriceData> Given { get; } = [];

    protected override void Run()
    {
        foreach (var item in price)
        {
            var amount = whole ? item.Amount : item.Amount - Materials.GetAmount(item.DefId);
            if (amount > 0 && Book(ObjectType.Material, item.DefId, amount))
                Given.Add(new PriceData(item.DefId, amount));
        }
    }
}
