namespace Ostrel.Game.Models;

/// <summary>The contracts on the notice board. Whoever changes them says so with <see cref="DispatchChanged"/>.</summary>
public sealed class BoardContractsModel : ContextEventDispatcher
{
    private static readonly Logger Log = Logger.Of<BoardContractsModel>();

    private readonly SortedDictionary<int, BoardContractData> _slotMap = [];
    private int _selectedContractSlotId;
    private BoardContractData[] _data = [];

    public BoardContractData? SelectedContract => GetContract(_selectedContractSlotId);

    /// <summary>The server has pinned something up.</summary>
    public bool ContainsData => _data.Length > 0;

    public static double GetMaterialCountEnRouteAndInProduction(int defId) =>
        GameContext.VesselsModel.CountCommoditiesOnTheWay(defId) + GameContext.BuildablesModel.CommoditesCountInProduction(defId);

    /// <summary>In the order of their slots.</summary>
    public IReadOnlyList<BoardContractData> GetContracts() => _data;

    public BoardContractData? GetContract(int slotId) => _slotMap.GetValueOrDefault(slotId);

    /// <summary>
    /// The contract as it stands now; null when it is handed in or its slot holds another. A window or a question may outlast
    /// its contract, and the server hears only the number of the slot.
    /// </summary>
    public BoardContractData? StillOpen(BoardContractData contract) =>
        GetContract(contract.SlotId) is { IsClaimed: false } pinned && pinned.IsSameAs(contract) ? pinned : null;

    public bool HasOverdueOrder(int now)
    {
        foreach (var contract in _data)
        {
            if (contract.EndTime != 0 && contract.EndTime <= now)
                return true;
        }
        return false;
    }

    public void SetContract(BoardContractData value)
    {
        value.IsSelected = value.SlotId == _selectedContractSlotId;
        SetData([value]);
    }

    /// <summary>Slots that are not among them keep what they have.</summary>
    public void SetData(IEnumerable<BoardContractData> value)
    {
        foreach (var contract in value)
            _slotMap[contract.SlotId] = contract;
        _data = [.. _slotMap.Values];
    }

    public void SetSelectedContract(int slotId)
    {
        foreach (var contract in _data)
            contract.IsSelected = contract.SlotId == slotId;
        _selectedContractSlotId = slotId;
    }

    public void UpdateMaterials(MaterialModel materials)
    {
        foreach (var requirement in _data.SelectMany(static contract => contract.Requirements))
        {
            if (materials.GetPlayerMaterial(requirement.DefId) is not { } material)
            {
                Log.Warn("Error: Material {0} not found!", requirement.DefId);
                continue;
            }
            requirement.DescLoc = material.DescLoc;
            requirement.CurrentAmount = material.Amount;
            requirement.EnRouteAndInProductionAmount = GetMaterialCountEnRouteAndInProduction(material.Id);
        }
    }

    public void SetWatcher(IBoardWatcher<BoardContractsModel> watcher) => watcher.Watch(this);

    public void DispatchChanged() => DispatchEvent(new BoardContractsModelEvent(BoardContractsModelEvent.Changed));
}

public sealed class BoardContractsModelEvent(EventType<BoardContractsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BoardContractsModelEvent> Changed = new("BoardContractsModelEvent.CHANGED");
    public static readonly EventType<BoardContractsModelEvent> Selected = new("BoardContractsModelEvent.SELECTED");
}
