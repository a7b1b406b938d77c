namespace Ostrel.Game.Commands;

/// <summary>The errand of an endless contractor. A ship serves one slot of his objective, the one that the player has chosen.</summary>
public sealed class EndlessContractorSendShipDelegate(EndlessContractorModel place, bool olderFlow)
    : DeliveryErrand<EndlessContractorModel>(place, olderFlow)
{
    /// <summary>A choice ends with the objective for which it was made.</summary>
    private (int ObjectiveId, int SlotId)? _choice;

    /// <summary>The chosen slot; the only one needs no choosing.</summary>
    public EndlessObjectiveRequirementData? Requirement =>
        _choice is { } choice && choice.ObjectiveId == Place.CurrentObjectiveId ? Place.GetRequirement(choice.ObjectiveId, choice.SlotId)
        : Requirements() is [var only] ? only
        : null;

    public override Objective Objective => Requirement is { } slot ? ObjectiveOf(slot) : default;

    public override Stage Stage =>
        !Place.ContractDataReady ? Stage.Loading
        : Place.Done ? Stage.Done
        : Place.IsCurrentObjectiveCompleted ? Stage.ToClaim
        : Place.IsFinalProgressOnTheWay() ? Stage.OnTheWay
        : Stage.Open;

    /// <summary>The newer flow asks the smallest crew of all slots.</summary>
    protected override int CrewAsked => OlderFlow ? Requirement?.Sailors ?? 0 : Place.Sailors;

    public static Objective ObjectiveOf(EndlessObjectiveRequirementData slot) =>
        new(slot.ObjectiveTypeId, slot.ObjectiveDefId, slot.Progress, slot.ProgressOnTheWay, slot.GoalProgress, slot.MaterialKoef);

    public List<EndlessObjectiveRequirementData> Requirements(bool coveredFirst = false) =>
        Place.GetCurrentObjective()?.GetRequirements(coveredFirst) ?? [];

    /// <param name="slotId">Null for none.</param>
    public void ChooseRequirement(int? slotId) => _choice = slotId is { } id ? (Place.CurrentObjectiveId, id) : null;

    public override void KeepChoice() => ProgramMemory.Of<Memory>().Kept = (Place.UniqueId, _choice);

    /// <summary>Begins with the slot that was kept, if it still takes goods.</summary>
    public void Resume()
    {
        var memory = ProgramMemory.Of<Memory>();
        if (memory.Kept.PlaceId == Place.UniqueId)
            _choice = memory.Kept.Choice;
        memory.Kept = default;
        if (Requirement is { IsCompleteWithOnTheWay: true })
            _choice = null;
    }

    protected override SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors) =>
        new EndlessContractorSendShipCommand(ship, Place, Requirement!, goods, sailors);

    protected override BaseCommand CreateClaimCommand() => new ConfirmEndlessContractCommand(Place, Place.CurrentObjectiveId);

    protected override bool IsCaptainUsable(ShipModel ship, CaptainModel captain) =>
        Requirement is { } slot && EndlessContractorModel.IsCaptainUsableInternal(ship, captain, Available, slot);

    protected override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain) =>
        Requirement is { } slot && EndlessContractorModel.IsCaptainNewUsableInternal(ship, captain, Available, slot);

    private sealed class Memory
    {
        public (int PlaceId, (int ObjectiveId, int SlotId)? Choice) Kept { get; set; }
    }
}
