/*
 * Keeps the objectives that the server has sent and answers for the one that CurrentObjectiveId
 * points to. UpdateFromServer fills them, and Expect and StopExpecting count what ships have under
 * way in the slot they were sent to. Confirm marks the objective as done and moves on at once, or
 * leaves that to Refresh if there is a rest. After moving on, the next objective may still be
 * unknown; the properties then fall back to defaults until the server's data arrive.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Asks for one objective after the other, as the server makes them. It may rest between two.</summary>
public sealed class EndlessContractorModel(EndlessContractorDefinition definition) : MapLocationModel(definition)
{
    /// <summary>Keeps all but the largest ships away while nothing is asked for.</summary>
    private const int SailorsWithoutData = 100;

    /// <summary>
    /// Keyed by instance id. Earlier objectives stay here, so that a ship sent to one of them still
    /// finds its slot.
    /// </summary>
    private readonly Dictionary<int, EndlessObjectiveData> _objectives = [];

    public override EndlessContractorDefinition Definition => (EndlessContractorDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.EndlessContractor;

    /// <summary>
    /// Without an objective the comparison with true fails, so the answer is Material.
    /// </summary>
    public override ObjectType? ObjectiveType => GetCurrentObjective()?.AsksForSailors() == true ? ObjectType.Sailor : ObjectType.Material;

    public override int Sailors => GetCurrentObjective()?.MinRequirementSailors() ?? SailorsWithoutData;

    /// <summary>
    /// The flag belongs to the present objective, so moving on to another changes the answer.
    /// Setting it without an objective does nothing.
    /// </summary>
    public override bool Done
    {
        get => GetCurrentObjective()?.Done == true;
        set => GetCurrentObjective()?.Done = value;
    }

    public override bool IsRefreshing => RefreshTime > 0 && GetCurrentObjective()?.ConfirmTime > 0;

    /// <summary>
    /// The sum is taken before the ??, so a missing objective gives int.MaxValue. Confirmed at 1000
    /// with a rest of 600, it ends at 1600.
    /// </summary>
    public override int RefreshEndTime => GetCurrentObjective()?.ConfirmTime + RefreshTime ?? int.MaxValue;

    public int CurrentObjectiveId { get; private set; } = 1;

    /// <summary>The server has said what the present objective is.</summary>
    public bool ContractDataReady => _objectives.ContainsKey(CurrentObjectiveId);

    public bool IsCurrentObjectiveCompleted => GetCurrentObjective()?.HasAllRequirementsCompleted() == true;

    public string? FlavourLoc => Definition.FlavourLoc;

    public int RefreshTime => Definition.RefreshTime;

    public string? Picture => Definition.Picture;

    protected override IReadOnlyList<IReward> Pay => GetRewards();

    protected override IReadOnlyList<IReward> Given =>
    [
        .. GetCurrentObjective()?.GetRequirements().SelectMany(static slot =>
            Amount(slot.ObjectiveTypeId, slot.ObjectiveDefId, slot.Progress + slot.ProgressOnTheWay)) ?? [],
    ];

    public static bool IsCaptainUsableInternal(ShipModel ship, CaptainModel captain, double available, EndlessObjectiveRequirementData slot) =>
        slot.Delivery.IsCaptainUsable(ship, captain, available);

    public static bool IsCaptainNewUsableInternal(ShipModel ship, CaptainNewModel captain, double available, EndlessObjectiveRequirementData slot) =>
        slot.Delivery.IsCaptainNewUsable(ship, captain, available);

    public EndlessObjectiveData? GetObjective(int id) => _objectives.GetValueOrDefault(id);

    public EndlessObjectiveData? GetCurrentObjective() => GetObjective(CurrentObjectiveId);

    public EndlessObjectiveRequirementData? GetRequirement(int objectiveId, int slotId) => GetObjective(objectiveId)?.GetRequirement(slotId);

    public IReadOnlyList<IReward> GetRewards() => GameContext.PlayerModel.Earns(GetCurrentObjective()?.Rewards ?? []);

    /// <summary>Objectives and slots that the data do not mention stay as they are.</summary>
    public override void UpdateFromServer(JsonView data, int now)
    {
        CurrentObjectiveId = data.Int("current_objective_id");
        foreach (var row in data.Array("objectives"))
        {
            // A known objective is updated in place, so that whoever holds it sees the new values;
            // only an unknown id makes a new one.
            var id = row.Element.GetIntField("inst_id");
            var objective = GetObjective(id) ?? new EndlessObjectiveData(id);
            objective.Update(row);
            _objectives[id] = objective;
        }
    }

    /// <summary>
    /// At objective 7, numbers 6 and 7 are written, while 5 is written only if something is still
    /// on the way for it.
    /// </summary>
    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("current_objective_id", CurrentObjectiveId);
        json.WriteStartArray("objectives");
        foreach (var objective in _objectives.Values)
        {
            // Older ones would pile up without end; ships may still be on their way back from the last.
            if (objective.InstId >= CurrentObjectiveId - 1 || objective.HasProgressOnTheWay())
                objective.Write(json);
        }
        json.WriteEndArray();
    }

    public override void Confirm(int timestamp)
    {
        base.Confirm(timestamp);
        if (GetCurrentObjective() is not { } objective)
            return;
        // ConfirmTime starts the rest, as IsRefreshing and RefreshEndTime are reckoned from it.
        // Both values must be set before the id goes up, or they would no longer belong to the
        // present objective.
        objective.ConfirmTime = timestamp;
        objective.Done = true;
        if (RefreshTime == 0)
            CurrentObjectiveId++;
    }

    public override void Refresh(bool speedup)
    {
        base.Refresh(speedup);
        // Keeps a repeated call from skipping an objective: from 5 it goes to 6, and stays there
        // while 6 is unknown.
        if (ContractDataReady)
            CurrentObjectiveId++;
    }

    public override bool GetConfirmationPending(int now) => !Done && IsCurrentObjectiveCompleted;

    public override bool IsFinalProgressOnTheWay() => !IsRefreshing && GetCurrentObjective()?.HasAllRequirementsEnRoute() == true;

    public override void Expect(BaseShipData voyage) => SlotOf(voyage)?.AddProgressOnTheWay(voyage.SailorsUsed, voyage.CapacityUsed);

    /// <summary>
    /// Takes back just what Expect added, so the voyage's target and amounts must be the same in
    /// both calls.
    /// </summary>
    public override void StopExpecting(BaseShipData voyage) => SlotOf(voyage)?.AddProgressOnTheWay(-voyage.SailorsUsed, -voyage.CapacityUsed);

    public override CargoData GoodsAboard(BaseShipData voyage) =>
        SlotOf(voyage) is { } slot && slot.IsObjectiveType(ObjectType.Material) ? new(slot.ObjectiveDefId, voyage.CapacityUsed) : default;

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(Sailors);

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        (SlotOf(shipData)?.Delivery ?? new Delivery(OfSailors: false, MaterialKoef: 1, Crew: 0)).ChargeCaptain(ship, captain);

    /// <summary>
    /// One slot that gains from the captain is enough. The passed amount is replaced by the sailors
    /// at hand for a crew bonus, or by the stock of that slot's material.
    /// </summary>
    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) =>
        AnySlot(slot => IsCaptainUsableInternal(ship, captain, Available(slot, captain.BonusType == CaptainDefinition.CrewFlat), slot));

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        AnySlot(slot => IsCaptainNewUsableInternal(ship, captain, Available(slot, captain.Def.BonusType == CaptainNewDefinition.CrewBonus), slot));

    protected override void Serve(ShipModel ship, bool early) => GameContext.MapModel.UpdateLocation(UniqueId, ObjectType, ship, early);

    /// <summary>Each slot asks for something else, so the caller's amount cannot serve.</summary>
    private static double Available(EndlessObjectiveRequirementData slot, bool crewBonus) =>
        crewBonus ? GameContext.SailorsModel.SailorsCount : Stock(slot.ObjectiveDefId);

    /// <summary>
    /// Here MapLocationLevel holds the slot id and TargetSubId the objective id, whereas
    /// ContractorModel reads MapLocationLevel as a contract id. Null if either is unknown.
    /// </summary>
    private EndlessObjectiveRequirementData? SlotOf(BaseShipData voyage) => GetRequirement(voyage.TargetSubId, voyage.MapLocationLevel);

    /// <summary>
    /// False without an objective, so no captain counts as usable then.
    /// </summary>
    private bool AnySlot(Predicate<EndlessObjectiveRequirementData> test) => GetCurrentObjective()?.GetRequirements().Exists(test) == true;
}
