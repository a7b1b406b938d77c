namespace Ostrel.Game.Definitions;

/// <summary>Yields a material and rises by what ships fetch there.</summary>
public sealed class UpgradeableDefiniton : MapLocationDefinition
{
    private IReadOnlyList<UpgradeableLevelDefiniton> _levels = [];

    /// <summary>Used up and at rest each time its goal is reached.</summary>
    public bool Depletable { get; private set; }

    public int MaterialId { get; private set; }

    public bool GivesCommodity { get; private set; }

    public int MaxLevel { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.Contractor | PlaceKeys.GlobalContractor | PlaceKeys.Outpost;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Depletable = data.Flag("depletable");
        MaterialId = data.Int("material_id");
        GivesCommodity = data.Flag("gives_commodity");
        MaxLevel = data.Int("max_level");
        _levels = data.List("levels", "level", static item => new UpgradeableLevelDefiniton(item));
    }

    /// <summary>Levels are counted from 1, whatever their ids.</summary>
    public UpgradeableLevelDefiniton? GetLevel(int levelId) =>
        levelId >= 1 && levelId <= Math.Min(MaxLevel, _levels.Count) ? _levels[levelId - 1] : null;

    public override int GetSailors(int level) => GetLevel(level)?.Sailors ?? 0;

    public int GetSailorsFID(int levelId) => GetLevel(levelId)?.SailorsFID ?? 0;

    public override int GetTravelTime(int level) => GetLevel(level)?.TravelTime ?? 0;

    public double GetAmount(int levelId) => GetLevel(levelId)?.Amount ?? 0;

    public int GetAmountFID(int levelId) => GetLevel(levelId)?.AmountFID ?? 0;

    public int GetXp(int levelId) => GetLevel(levelId)?.Xp ?? 0;

    public int GetXpPct(int levelId) => GetLevel(levelId)?.XpPct ?? 0;

    public int GetMaterialKoef(int levelId) => GetLevel(levelId)?.MaterialKoef ?? 0;

    public int GetMaterialKoefFID(int levelId) => GetLevel(levelId)?.MaterialKoefFID ?? 0;
}

/// <summary>One level. What formulas give is added to crew and factor, and multiplied with the goal.</summary>
public sealed class UpgradeableLevelDefiniton(JsonView data)
{
    public int DefId { get; } = data.Int("id");

    public int Sailors { get; } = data.Int("sailors");

    public int TravelTime { get; } = data.Int("travel_time");

    public int MaterialKoef { get; } = data.Int("material_koef");

    /// <summary>Factor of the goal.</summary>
    public double Amount { get; } = data.Number("amount");

    /// <summary>0 to take a share of the experience to the next level instead.</summary>
    public int Xp { get; } = data.Int("xp");

    /// <summary>That share in thousandths.</summary>
    public int XpPct { get; } = data.Int("xp_pct");

    public int SailorsFID { get; } = data.Int("sailors_fid");

    public int MaterialKoefFID { get; } = data.Int("material_koef_fid");

    public int AmountFID { get; } = data.Int("amount_fid");
}
