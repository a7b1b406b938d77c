/*
 * Builds contract data from the server's JSON rows, and without any row for a slot on cooldown.
 * CreateDefinition reads the plain fields, looks the contractor up in the definitions and passes
 * the entries of the two arrays to ReadRequirement and ReadReward. The speed-up cost and the
 * length of a cooldown come from the default settings, not from the server's row. No contract is
 * kept here; each call returns new objects.
 */
namespace Ostrel.Game.Models;

/// <summary>Reads the server's contracts.</summary>
public static class BoardContractFactory
{
    /// <summary>
    /// One shared instance, used when the contractor is unknown or has no big picture.
    /// </summary>
    public static readonly BoardContractorPicture BoardContractDefaultDataImage = new(null, 0, 0);

    private static readonly Logger Log = Logger.Of(typeof(BoardContractFactory));

    public static List<BoardContractData> CreateDefinitions(IEnumerable<JsonView> data, DefinitionsDatabase db) =>
        [.. data.Select(row => CreateDefinition(row, db))];

    public static BoardContractData CreateDefinition(JsonView data, DefinitionsDatabase db)
    {
        // A missing array is only logged; the row is still read to its end.
        if (!data.Has("requirements"))
            Log.Debug("Requirements: no requirements available.");
        if (!data.Has("rewards"))
            Log.Debug("Rewards: no rewards available.");
        var contractorId = data.Int("board_contractor_id");
        // An unknown contractor is tolerated: its name and picture stay null, and the contract is
        // still built.
        var contractor = db.GetDefinition<BoardContractorDefinition>(ObjectType.BoardContractor, contractorId, logMissingDefinition: false);
        // The rewards are sorted by a bool, and false comes before true, so materials lead. The
        // sort is stable: experience, material, captain becomes material, experience, captain.
        return new BoardContractData
        {
            SlotId = data.Int("slot_id"),
            Type = StringTypeToEnum(data.Text("type")),
            Difficulty = data.Int("difficulty"),
            GeneratedAt = data.Int("generated_at"),
            Duration = data.Int("duration"),
            PrestigePoints = data.Int("prestige_points"),
            SpeedUpGemCost = Setting(db, SettingsDefinition.BoardContractSpeedupGemCost),
            BoardContractorId = contractorId,
            ContractorLoc = contractor?.ContractorNameLoc,
            ContractorPicture = contractor?.Image,
            ContractorPictureBig = contractor?.BigPicture ?? BoardContractDefaultDataImage,
            Requirements = [.. data.Array("requirements").Select(row => ReadRequirement(row, db))],
            Rewards = [.. data.Array("rewards").Select(ReadReward).OrderBy(static reward => reward.ObjectType != ObjectType.Material)],
        };
    }

    /// <summary>What stands in a slot between a skip and the server's answer.</summary>
    public static BoardContractData CreateCooldownDefinition(int slotId) => new()
    {
        SlotId = slotId,
        Type = BoardContractType.Cooldown,
        GeneratedAt = GameContext.SynchronizedTime.Timestamp,
        Duration = Setting(GameContext.Definitions, SettingsDefinition.BoardContractExchangeCooldown),
        SpeedUpGemCost = Setting(GameContext.Definitions, SettingsDefinition.BoardContractSpeedupGemCost),
    };

    /// <summary>
    /// The match is exact, so null or an unknown word gives None instead of an exception.
    /// </summary>
    public static BoardContractType StringTypeToEnum(string? value) => value switch
    {
        BoardContractKind.Standard => BoardContractType.Standard,
        BoardContractKind.TimeLimited => BoardContractType.TimeLimited,
        BoardContractKind.VideoReward => BoardContractType.VideoReward,
        BoardContractKind.Cooldown => BoardContractType.Cooldown,
        BoardContractKind.Guide => BoardContractType.Guide,
        _ => BoardContractType.None,
    };

    /// <summary>0 for a material that belongs to no event.</summary>
    public static int GetEventId(int materialId, DefinitionsDatabase db) =>
        db.GetAll<BoardContractMaterialVariableDefinition>(ObjectType.BoardContractMaterialVariable)
            .LastOrDefault(variable => variable.MaterialId == materialId)?.EventId ?? 0;

    /// <summary>
    /// The cast drops the fraction, so 2.9 becomes 2. Without a settings definition the result is
    /// 0.
    /// </summary>
    private static int Setting(DefinitionsDatabase db, string key) => (int)(SettingsDefinition.RetrieveDefaultDefinition(db)?.GetFloat(key) ?? 0);

    /// <summary>
    /// The event is not read from the row but found by the material's id; if several variables name
    /// the same material, the last one counts.
    /// </summary>
    private static BoardContractRequirement ReadRequirement(JsonView row, DefinitionsDatabase db) =>
        new(new BoardContractResource(ObjectType.Material, row.Int("material_id"), row.Amount("amount"), GetEventId(row.Int("material_id"), db)));

    private static BoardContractReward ReadReward(JsonView row) =>
        new(new BoardContractResource(row.ObjectType("type"), row.Int("material_id"), row.Amount("amount")));
}
