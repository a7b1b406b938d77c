using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// The player's stock of every material, gems included. It knows no limits: whoever adds or takes has asked before whether he may.
/// Who changes several amounts passes <c>update: false</c> and calls <see cref="DispatchUpdate"/> once.
/// </summary>
public sealed class MaterialModel : ContextEventDispatcher, ISavedModel
{
    private static readonly Logger Log = Logger.Of<MaterialModel>();
    private static readonly string[] Tags = [LogTag.Material];

    private readonly SavedList _saved = new("material");
    private readonly Dictionary<int, MaterialVO> _allMaterials = [];

    public double Gems => GetAmount(Material.Gem);

    public void InitMaterials(JsonView login)
    {
        var definitions = GameContext.Definitions;
        foreach (var definition in definitions.GetAll<MaterialDefinition>(ObjectType.Material))
            _allMaterials[definition.DefId] = MaterialVO.FromDefinition(definition);
        _saved.Read(login, ReadMaterial);
        var alwaysShown = SettingsDefinition.RetrieveDefaultDefinition(definitions)?.GetText(SettingsDefinition.AlwaysShowMaterials);
        foreach (var id in Definition.GetValueIntArray(alwaysShown))
            GetPlayerMaterial(id)?.SetAlwaysShow(true);
    }

    public void Write(Utf8JsonWriter json)
    {
        using var list = _saved.Write(json);
        foreach (var material in _allMaterials.Values)
        {
            if (material.Amount == 0)
                continue;
            json.WriteStartObject();
            json.WriteNumber("def_id", material.Id);
            json.WriteNumber("amount", material.Amount);
            json.WriteEndObject();
        }
    }

    public MaterialVO? GetPlayerMaterial(int materialId) => _allMaterials.GetValueOrDefault(materialId);

    /// <summary>The stock itself, only to be read; walking it allocates nothing.</summary>
    public Dictionary<int, MaterialVO> GetAllPlayerMaterials() => _allMaterials;

    /// <summary>0 of a material that does not exist.</summary>
    public double GetAmount(int materialId) => GetPlayerMaterial(materialId)?.Amount ?? 0;

    /// <summary>Whether the stock covers the whole price, which may name a material twice.</summary>
    public bool CanAfford(IEnumerable<PriceData> price) =>
        price.GroupBy(static item => item.DefId, static item => item.Amount).All(material => GetAmount(material.Key) >= material.Sum());

    /// <summary>The room that the stock takes in the store.</summary>
    public double GetPlayerCommoditiesTotal()
    {
        var total = 0.0;
        foreach (var material in _allMaterials.Values)
        {
            if (material.IsComodity)
                total += material.Amount;
        }
        return total;
    }

    /// <summary>What one shelf of the store shows; without a type, what all of them show.</summary>
    public List<MaterialVO> GetPlayerMaterials(string? storageType = null) =>
    [
        .. _allMaterials.Values.Where(material =>
            (storageType is null || material.StorageType == storageType) && (material.Amount != 0 || material.AlwaysShow)),
    ];

    public void AddMaterialPlayer(int materialId, double amount, bool update = true)
    {
        if (GetPlayerMaterial(materialId) is { } material && double.IsFinite(amount))
        {
            material.SetAmount(material.Amount + amount);
            Ledger.Note(amount, material.Name);
        }
        else
        {
            Log.Verbose(LogLevel.Warn, "Material {0} cannot change by {1}", tags: Tags, parameters: [materialId, amount]);
        }
        if (update)
            DispatchUpdate();
    }

    /// <summary>False, with nothing changed, when the player holds less.</summary>
    public bool RemoveMaterialPlayer(int materialId, double amount, bool update = true)
    {
        if (GetPlayerMaterial(materialId) is not { } material)
        {
            Log.Verbose(LogLevel.Warn, "Removing non-existent material {0} amount {1}", tags: Tags, parameters: [materialId, amount]);
            return false;
        }
        if (material.Amount >= amount)
        {
            AddMaterialPlayer(materialId, -amount, update);
            return true;
        }
        Log.Verbose(
            LogLevel.Warn, "Removing too much material {0} amount {1} limit {2}", tags: Tags, parameters: [materialId, amount, material.Amount]);
        return false;
    }

    public void SubstractMaterials(IEnumerable<PriceData> price, bool update = true)
    {
        foreach (var item in price)
            AddMaterialPlayer(item.DefId, -item.Amount, update: false);
        if (update)
            DispatchUpdate();
    }

    public void SubstractGems(double amount, bool update = true) => AddMaterialPlayer(Material.Gem, -amount, update);

    public void AddBoatCargo(IEnumerable<CargoData> cargo)
    {
        foreach (var (materialId, amount) in cargo)
            AddMaterialPlayer(materialId, amount, update: false);
        DispatchUpdate();
    }

    /// <summary>Empties the store; what takes no room in it stays.</summary>
    public void RemoveAllMaterials()
    {
        foreach (var material in _allMaterials.Values)
        {
            if (!material.IsComodity)
                continue;
            Ledger.Note(-material.Amount, material.Name);
            material.SetAmount(0);
        }
        DispatchUpdate();
    }

    public void DispatchUpdate() => DispatchEvent(new MaterialModelEvent(MaterialModelEvent.Updated));

    private bool ReadMaterial(JsonView row)
    {
        if (GetPlayerMaterial(row.Int("def_id")) is not { } material)
        {
            Log.Warn("Missing material defId {0}", row.Int("def_id"));
            return false;
        }
        var amount = row.Number("amount");
        if (!double.IsFinite(amount))
            return false;
        material.SetAmount(amount);
        return true;
    }
}

public sealed class MaterialModelEvent(EventType<MaterialModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<MaterialModelEvent> Updated = new("MaterialModelEvent.UPDATED");
}
