namespace Ostrel.Tests;

/// <summary>
/// What the player is short of, and what each good is worth to him: the effort of the cheapest way to it. No good is known by
/// its name here, so new ones need nothing but their data.
/// </summary>
internal sealed class Needs
{
    /// <summary>More than any chain of trades and workshops is long.</summary>
    private const int LongestChain = 5;

    /// <summary>Coins are welcome also when nothing is saved for.</summary>
    private const double CoinsAlways = 0.25;

    private readonly Dictionary<int, (double Worth, Way Way)> _cheapest = [];
    private readonly Dictionary<int, double> _wanted = [], _saved = [];
    private Dictionary<int, double> _pressing = [];

    public Needs(IReadOnlyList<Way> ways)
    {
        for (var link = 0; link < LongestChain; link++)
        {
            foreach (var way in ways.Where(way => way.Amount > 0 && way.Inputs.All(input => CanGet(input.DefId))))
            {
                var worth = (way.Effort + Worth(way.Inputs)) / way.Amount;
                if (!CanGet(way.Output) || worth < Worth(way.Output))
                    _cheapest[way.Output] = (worth, way);
            }
        }
    }

    private static double Hold => GameContext.PlayerModel.MedianCapacity;

    public static double Stock(int material) => GameContext.MaterialModel.GetAmount(material);

    public bool CanGet(int material) => _cheapest.ContainsKey(material);

    public double Worth(int material) => _cheapest.TryGetValue(material, out var known) ? known.Worth : 1 / Hold;

    public double Worth(IEnumerable<PriceData> goods) => goods.Sum(good => good.Amount * Worth(good.DefId));

    /// <summary>The effort of what the stock lacks for this price.</summary>
    public double Missing(IEnumerable<PriceData> price) => price.Sum(good => Math.Max(0, good.Amount - Stock(good.DefId)) * Worth(good.DefId));

    /// <param name="saved">The price of the next purchase. Nothing else may touch it.</param>
    /// <param name="pressing">What quests wait for, and orders that lead on.</param>
    /// <param name="later">What other orders and later purchases take.</param>
    public void Plan(IEnumerable<PriceData> saved, IEnumerable<PriceData> pressing, IEnumerable<PriceData> later)
    {
        _saved.Clear();
        _wanted.Clear();
        foreach (var good in saved)
            _wanted[good.DefId] = _saved[good.DefId] = good.Amount;
        Want(pressing);
        _pressing = new(_wanted);
        Want(later);
    }

    public double Spare(int material) => Stock(material) - _saved.GetValueOrDefault(material);

    /// <summary>What neither the next purchase nor anything pressing waits for.</summary>
    public double Free(int material) => Stock(material) - _pressing.GetValueOrDefault(material);

    public bool CanSpare(IEnumerable<PriceData> price) => price.All(good => Spare(good.DefId) >= good.Amount);

    /// <summary>What nothing is planned for; below 0 when some is missing.</summary>
    public double Surplus(int material) => Stock(material) - _wanted.GetValueOrDefault(material);

    /// <summary>What taking this way now would gain; 0 or less when it is of no use.</summary>
    public double Gain(Way way)
    {
        if (!CanSpare(way.Inputs) || StorageRoom.IsFullFor(way.Output))
            return 0;
        var shortfall = Shortfall(way.Output);
        // A way is chosen for the part that is needed, but all of it is paid for.
        var urgency = shortfall <= 0 ? 0 : (_pressing.GetValueOrDefault(way.Output) > Coming(way.Output) ? 2 : 1) * Math.Min(1, 0.4 + shortfall / way.Amount);
        if (way.Output == Material.Coin)
            urgency = Math.Max(CoinsAlways, urgency * 0.6);
        var paid = way.Inputs.Sum(input => input.Amount * Worth(input.DefId) * (Surplus(input.DefId) >= input.Amount ? 0.1 : 1));
        return urgency * (way.Amount * Worth(way.Output) - paid);
    }

    private static double Coming(int material) =>
        Stock(material) + GameContext.VesselsModel.CountCommoditiesOnTheWay(material) + GameContext.BuildablesModel.CommoditesCountInProduction(material);

    private double Shortfall(int material) => _wanted.GetValueOrDefault(material) - Coming(material);

    private void Want(IEnumerable<PriceData> goods)
    {
        foreach (var good in goods)
            _wanted[good.DefId] = _wanted.GetValueOrDefault(good.DefId) + good.Amount;
        foreach (var material in _wanted.Keys.ToList())
            WantInputsOf(material, LongestChain);
    }

    private void WantInputsOf(int material, int links)
    {
        if (links == 0 || Shortfall(material) is not (> 0 and var shortfall) || !_cheapest.TryGetValue(material, out var known))
            return;
        // For a few runs at a time, or the store would be full of flour and have no room for bread.
        var runs = Math.Min(2, Math.Ceiling(shortfall / known.Way.Amount));
        foreach (var input in known.Way.Inputs)
        {
            _wanted[input.DefId] = Math.Max(_wanted.GetValueOrDefault(input.DefId), _saved.GetValueOrDefault(input.DefId) + input.Amount * runs);
            WantInputsOf(input.DefId, links - 1);
        }
    }
}
