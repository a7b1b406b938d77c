namespace Ostrel.Game.Commands;

/// <summary>What a dealer asks for one unit of his goods.</summary>
public readonly record struct DealerPrice(ObjectType? Type, int MaterialId, int Amount);

/// <summary>A ship takes goods to a dealer and comes home with his. Its hold limits what it brings, not what it pays.</summary>
public abstract class BaseDealerErrand(DealerModel place, bool olderFlow) : Errand<DealerModel>(place, olderFlow)
{
    /// <summary>Without those that cannot be paid for.</summary>
    public IReadOnlyList<DealerTradeDefinition> Trades => field ??= [.. Place.GetAllTrades().Where(CanBePaid)];

    /// <summary>Null while the player looks at the list.</summary>
    public DealerTradeDefinition? Trade => Trades.ElementAtOrDefault(TradeIndex);

    /// <summary>Nothing while no trade is chosen.</summary>
    public abstract DealerPrice Price { get; }

    public override Stage Stage => Stage.Open;

    /// <summary>In units of the dealer's goods.</summary>
    public override Load Load => Ship is { } ship && Price is { Amount: >= 1 } price
        ? Load.Give(Math.Floor(GameContext.MaterialModel.GetAmount(price.MaterialId) / price.Amount), ship.Capacity, Help.Cargo, 1)
        : default;

    public int InputAmount => Price.Amount * Load.Total;

    public StorageState Storage =>
        IsStorageMissing ? StorageState.Missing
        : Trade is { } trade && Material.IsCommodity(trade.OutputId) && StorageRoom.Taken - RoomFreed >= StorageRoom.Capacity ? StorageState.Full
        : StorageState.Ok;

    public override MiniFleetCostsData Costs => base.Costs.With(Storage) with
    {
        MaterialId = Price.MaterialId,
        MaterialAmount = Price.Amount * Load.Own,
        MaterialBonus = Price.Amount * Load.Bonus,
    };

    protected override int MaterialId => Trade?.OutputId ?? 0;

    protected override double Available => Load.Total;

    protected virtual bool IsStorageMissing => OlderFlow ? StorageRoom.Capacity < 1 : !GameContext.BuildablesModel.StorageBuilt;

    /// <summary>The place in the list of the trade that was chosen last, at whatever dealer of this kind; -1 for none.</summary>
    private int LastIndex
    {
        get => ProgramMemory.Of<Memory>().LastIndices.GetValueOrDefault(GetType(), -1);
        set => ProgramMemory.Of<Memory>().LastIndices[GetType()] = value;
    }

    private int TradeIndex { get; set; } = -1;

    /// <summary>The payment leaves the storehouse with the ship; the newer flow does not count the captain's part of it.</summary>
    private int RoomFreed => Material.IsCommodity(Price.MaterialId) ? Price.Amount * (OlderFlow ? Load.Total : Load.Own) : 0;

    /// <summary>Begins with the dealer's only trade, or where the player was last.</summary>
    public virtual void Resume()
    {
        if (Trades.Count == 1)
            LastIndex = 0;
        TradeIndex = LastIndex;
    }

    public void ChooseTrade(int index) => TradeIndex = LastIndex = index;

    /// <summary>The player comes for these goods. What he chose last stays chosen when they are not for sale.</summary>
    public void ChooseOutput(int material)
    {
        if (Trades.ToList().FindIndex(trade => trade.OutputType == ObjectType.Material && trade.OutputId == material) is >= 0 and var index)
            ChooseTrade(index);
    }

    /// <summary>To the list. The next dealer still opens with the last trade.</summary>
    public virtual void Back() => TradeIndex = -1;

    protected abstract bool CanBePaid(DealerTradeDefinition trade);

    private sealed class Memory
    {
        public Dictionary<Type, int> LastIndices { get; } = [];
    }
}
