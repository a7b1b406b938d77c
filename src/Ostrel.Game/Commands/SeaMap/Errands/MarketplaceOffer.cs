namespace Ostrel.Game.Commands;

/// <summary>The trades that a marketplace lists for the player now, by the goods that he would give.</summary>
public sealed class MarketplaceOffer(MarketplaceModel marketplace)
{
    private readonly Dictionary<int, List<MarketplaceOutputDefinition>> _outputsByMaterial = [];
    private readonly Dictionary<int, bool> _missingContractors = [];
    private readonly HashSet<MarketplaceOutputDefinition> _eventInputs = [];

    /// <summary>Those of running events first, then those of other events, then the rest.</summary>
    public IReadOnlyList<MaterialVO> Inputs { get; private set; } = [];

    public IReadOnlyDictionary<int, List<MarketplaceOutputDefinition>> OutputsByMaterial => _outputsByMaterial;

    /// <summary>True for goods that only an unfinished contractor gives. It is judged once, when the player is first seen without them.</summary>
    public IReadOnlyDictionary<int, bool> MissingContractors => _missingContractors;

    private static MaterialModel Materials => GameContext.MaterialModel;

    public bool IsLocked(int inputId) => Materials.GetAmount(inputId) <= 0 && _missingContractors.GetValueOrDefault(inputId);

    /// <summary>The player has none of its goods, so it goes when its event does.</summary>
    public bool EndsWithItsEvent(MarketplaceOutputDefinition trade) => _eventInputs.Contains(trade);

    /// <param name="kept">Stays listed even though its goods have run out.</param>
    public void Refresh(MarketplaceOutputDefinition? kept = null)
    {
        _outputsByMaterial.Clear();
        _eventInputs.Clear();
        foreach (var trades in marketplace.Definition.Materials.Where(trade => Admit(trade, kept)).GroupBy(static trade => trade.InputId))
            _outputsByMaterial[trades.Key] = [.. trades];
        Inputs =
        [
            .. _outputsByMaterial
                .OrderBy(static input => input.Value.Exists(IsRunning) ? 0 : input.Value.Exists(static trade => trade.HasEvent) ? 1 : 2)
                .ThenBy(static input => input.Key)
                .Select(static input => Materials.GetPlayerMaterial(input.Key)!),
        ];
    }

    private static bool IsRunning(MarketplaceOutputDefinition trade) => trade.HasEvent && GameContext.EventsModel.IsActive(trade.EventId);

    private bool Admit(MarketplaceOutputDefinition trade, MarketplaceOutputDefinition? kept)
    {
        var level = GameContext.PlayerModel.Level;
        if (level < trade.MinLevel || (trade.MaxLevel != -1 && level > trade.MaxLevel) || Materials.GetPlayerMaterial(trade.InputId) is not { } stock)
            return false;
        if (stock.Amount > 0)
            return true;
        _missingContractors.TryAdd(trade.InputId, trade.ContractorId != 0 && GameContext.ContractorsModel.GetContractor(trade.ContractorId) is not { Done: true });
        if (trade.HideWhenZero && trade != kept)
            return false;
        if (!trade.HasEvent || GameContext.VesselsModel.CountCommoditiesOnTheWay(trade.InputId) > 0)
            return true;
        _eventInputs.Add(trade);
        return IsRunning(trade);
    }
}
