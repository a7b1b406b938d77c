namespace Ostrel.Game.Models;

/// <content>The treasures that manned outposts show.</content>
public sealed partial class OutpostsModel
{
    private readonly Dictionary<int, ShiptreasureModel> _shiptreasures = [];
    private readonly SavedList _treasureRows = new("treasure");

    /// <summary>After the outposts: a treasure is there only while its outpost is manned.</summary>
    public void InitShiptreasures(JsonView login) => _treasureRows.Read(login, row =>
    {
        var defId = row.Int("def_id");
        if (GameContext.Definitions.GetDefinition<ShiptreasureDefinition>(ObjectType.Shiptreasure, defId, logMissingDefinition: false) is not { } definition)
            return _treasureRows.SetAside(row, Log, "OutpostsModel.initShiptreasures", $"initShiptreasures: Shiptreasure defId {defId} doesn't exist");

        // A new season clears an event's outpost, but the ship that went for its treasure must still come home.
        var found = IsFound(definition);
        if (!found && !login.HasVoyageTo(ObjectType.Shiptreasure, defId))
            return true;
        var treasure = Create(definition, row.Int("sailors"));
        treasure.Done = row.Flag("done");
        treasure.IsHidden = !found || GetOutpost(definition.OutpostId)?.IsHidden == true;
        if (ShipWreckAndTreasureReward.ReadAll(row) is { Count: > 0 } rewards)
            treasure.Fill(rewards);
        return true;
    });

    /// <summary>New treasures are empty until the server has filled them.</summary>
    /// <param name="defIds">Null for all.</param>
    /// <returns>The new ones.</returns>
    public List<ShiptreasureModel> AddShiptreasures(IReadOnlyCollection<int>? defIds = null, bool dispatchAdded = true)
    {
        var sailors = BussinessEquation.GetSailorsForTreasure(GameContext.PlayerModel.Level);
        var added = new List<ShiptreasureModel>();
        foreach (var definition in LocationRules.Definitions<ShiptreasureDefinition>(ObjectType.Shiptreasure, defIds).Where(IsFound))
        {
            if (!_shiptreasures.TryGetValue(definition.DefId, out var treasure))
                added.Add(treasure = Create(definition, sailors));
            treasure.IsHidden = treasure.WaitsForEvent();
        }
        if (dispatchAdded && added.Count > 0)
            DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.AddedShiptreasures) { Shiptreasures = added });
        return added;
    }

    public ShiptreasureModel? GetShiptreasure(int defId) => _shiptreasures.GetValueOrDefault(defId);

    public List<ShiptreasureModel> GetShiptreasures() => [.. _shiptreasures.Values];

    /// <summary>They are done as well, whether a ship has fetched them or their time is over.</summary>
    public void HideShiptreasures(IEnumerable<int> defIds)
    {
        var hidden = _shiptreasures.Pick(defIds).ToList();
        foreach (var treasure in hidden)
            treasure.Done = treasure.IsHidden = true;
        if (hidden.Count > 0)
            DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.HiddedShiptreasures) { Shiptreasures = hidden });
    }

    public void AddShiptreasureRewards(JsonView data)
    {
        foreach (var item in data.Array("item"))
        {
            var defId = item.Int("def_id");
            if (GetShiptreasure(defId) is { } treasure)
                treasure.Fill(ShipWreckAndTreasureReward.ReadAll(item));
            else
                Log.Warn("OutpostsModel.addShiptreasureRewards: Trying to add rewards for not existing location defId {0}", defId);
        }
    }

    private bool IsFound(ShiptreasureDefinition definition) => definition.OutpostId == 0 || GetOutpost(definition.OutpostId) is { Done: true };

    private ShiptreasureModel Create(ShiptreasureDefinition definition, int sailors)
    {
        var treasure = new ShiptreasureModel(definition, sailors);
        treasure.Init();
        return _shiptreasures[definition.DefId] = treasure;
    }
}
