/*
 * Keeps the level, progress and figures of a source, and judges by them when it may rise and which
 * captains help. UpdateStats makes the figures by formula and UpdateFromServer takes them from
 * data; a stored 0 lets the record's figure through. UpdateProgress adds cargo until
 * GetConfirmationPending holds, then Confirm raises the level or marks the source done, and
 * Refresh sets it back to level 1. Stored figures belong to the level they were made for, so after
 * a change of Level they stay as they were until UpdateStats or UpdateFromServer runs.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A source that rises a level when ships have fetched enough. At its last one it yields for ever, or is used up.</summary>
public sealed class UpgradeableModel(UpgradeableDefiniton definition) : MapLocationModel(definition)
{
    // 0 stands for the figure of the record.
    private int _materialKoef;
    private double _goalProgress;
    private int _sailors;

    public override UpgradeableDefiniton Definition => (UpgradeableDefiniton)base.Definition;

    public override ObjectType ObjectType => ObjectType.Upgradeable;

    public override int Sailors => _sailors != 0 ? _sailors : Definition.GetSailors(Level);

    public override int MaterialKoef => _materialKoef != 0 ? _materialKoef : Definition.GetMaterialKoef(Level);

    /// <summary>
    /// The goal for one level only, since progress starts again from 0 at each.
    /// </summary>
    public double GoalProgress => _goalProgress != 0 ? _goalProgress : Definition.GetAmount(Level);

    public double Progress { get; private set; }

    /// <summary>The level of the player for which its figures were made.</summary>
    public int PlayerLevel { get; private set; }

    public override bool GivesCommodity => Definition.GivesCommodity;

    public override int MaterialId => Definition.MaterialId;

    public int MaxLevel => Definition.MaxLevel;

    public bool Depletable => Definition.Depletable;

    /// <summary>
    /// Goes by the player level stored with the figures, not the present one. A level without a
    /// definition counts as 0, which matters only where the record sets no experience of its own
    /// and GetXp works by percentage.
    /// </summary>
    protected override IReadOnlyList<IReward> Pay =>
        [new GeneratedRewardData(ObjectType.Xp, 0, GetXp(GameContext.PlayerModel.GetDefinitionForLevel(PlayerLevel)?.Xp ?? 0))];

    private bool YieldsForEver => IsLastLevel() && !Depletable;

    /// <summary>
    /// The formula adds to the record's figure before rounding down: 2.7 on a record of 3 gives 5.
    /// Without a formula the record's figure stands alone.
    /// </summary>
    public static int GetMaterialKoef(UpgradeableDefiniton definition, int locationLevel, int playerLevel) => (int)Math.Floor(
        SourceFormula.Value(definition, definition.GetMaterialKoefFID(locationLevel), locationLevel, playerLevel) + definition.GetMaterialKoef(locationLevel));

    public static int GetSailors(UpgradeableDefiniton definition, int locationLevel, int playerLevel) => (int)Math.Floor(
        SourceFormula.Value(definition, definition.GetSailorsFID(locationLevel), locationLevel, playerLevel) + definition.GetSailors(locationLevel));

    /// <summary>0 for a level without a formula.</summary>
    public static double GetGoalProgress(UpgradeableDefiniton definition, int locationLevel, int playerLevel) => Math.Floor(
        SourceFormula.Value(definition, definition.GetAmountFID(locationLevel), locationLevel, playerLevel) * definition.GetAmount(locationLevel));

    public bool IsLastLevel() => Level == MaxLevel;

    public void ResetProgress() => Progress = 0;

    /// <summary>With what is under way.</summary>
    public double CurrentProgress() => Progress + ProgressOnTheWay;

    /// <summary>The experience for completing the present level.</summary>
    public int GetXp(double xpNext) =>
        Definition.GetXp(Level) is > 0 and var xp ? xp : BussinessEquation.GetXpForOutpost(xpNext, Definition.GetXpPct(Level));

    public override void Init()
    {
        base.Init();
        // With the stored figures at 0, the properties read the record's for level 1 until others
        // are set.
        Progress = _goalProgress = _materialKoef = _sailors = 0;
        Level = PlayerLevel = 1;
    }

    public override void UpdateStats(int playerLevel)
    {
        PlayerLevel = playerLevel;
        _materialKoef = GetMaterialKoef(Definition, Level, playerLevel);
        // The goal is a product, not a sum: a formula value of 1.5 on an amount of 100 stores 150.
        // Without a formula it stores 0, and GoalProgress falls back to the 100.
        _goalProgress = GetGoalProgress(Definition, Level, playerLevel);
        _sailors = GetSailors(Definition, Level, playerLevel);
    }

    public override void UpdateFromServer(JsonView data, int now)
    {
        Progress = data.Number("progress");
        Level = data.Int("level");
        Done = data.Flag("done");
        ConfirmTime = data.Int("confirmed_time");
        // The field named amount holds the goal; what has been fetched is in progress.
        _goalProgress = data.Number("amount");
        _sailors = data.Int("sailors");
        _materialKoef = data.Int("material_koef");
        PlayerLevel = data.Int("player_level");
        FinishedTime = data.Int("finished_time");
    }

    /// <summary>
    /// Writes the raw fields, not the properties, so that a 0 is read back as "use the record". The
    /// names must match those in UpdateFromServer.
    /// </summary>
    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("progress", Progress);
        json.WriteNumber("level", Level);
        json.WriteFlag("done", Done);
        json.WriteNumber("confirmed_time", ConfirmTime);
        json.WriteNumber("amount", _goalProgress);
        json.WriteNumber("sailors", _sailors);
        json.WriteNumber("material_koef", _materialKoef);
        json.WriteNumber("player_level", PlayerLevel);
        json.WriteNumber("finished_time", FinishedTime);
    }

    public override void UpdateProgress(int amount) => Progress += amount;

    /// <summary>
    /// A depletable source also confirms its last level, but just while it is neither done nor
    /// confirmed. One that yields for ever has nothing to confirm there.
    /// </summary>
    public override bool GetConfirmationPending(int now) =>
        Progress >= GoalProgress && (Depletable ? !Done && ConfirmTime == 0 : !IsLastLevel());

    public override void Confirm(int timestamp)
    {
        base.Confirm(timestamp);
        // At the last level neither the level nor the progress changes.
        if (Level >= MaxLevel)
        {
            Done = true;
            return;
        }
        Level++;
        // Cargo beyond the goal is not carried over: 130 fetched for a goal of 100 still starts
        // the next level at 0.
        ResetProgress();
    }

    /// <summary>
    /// Counts cargo still at sea: 70 fetched and 30 on the way meet a goal of 100. The last level
    /// is left out if the source yields for ever or is refreshing.
    /// </summary>
    public override bool IsFinalProgressOnTheWay() => !(IsLastLevel() && (!Depletable || IsRefreshing)) && CurrentProgress() >= GoalProgress;

    public override void Refresh(bool speedup)
    {
        base.Refresh(speedup);
        Done = false;
        ResetProgress();
        Level = 1;
        // GetConfirmationPending asks for a 0 here, so a depletable source could not be confirmed
        // again without this.
        ConfirmTime = 0;
    }

    /// <summary>
    /// Uses the levels that the ship carries, so a rise of the source during the voyage does not
    /// alter its figures.
    /// </summary>
    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(
        GetSailors(Definition, ship.MapLocationLevel, ship.PlayerLevel),
        ship.CapacityUsed,
        GetMaterialKoef(Definition, ship.MapLocationLevel, ship.PlayerLevel),
        ObjectType.Material,
        MaterialId);

    /// <summary>
    /// Both cargo bonuses are charged only if they were needed: capacity 50 at a koef of 3 makes
    /// 150, so a cargo of 180 charges the captain and 150 does not. The levels come from the
    /// voyage's data, not from the source's present state.
    /// </summary>
    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) => OlderCaptainsServe && captain.BonusType switch
    {
        CaptainDefinition.CapacityFlat or CaptainDefinition.MaterialProfitPct =>
            ship.Capacity * GetMaterialKoef(Definition, shipData.MapLocationLevel, shipData.PlayerLevel) < ship.CapacityUsed,
        _ => HelpsTheCrew(ship, captain),
    };

    /// <summary>
    /// Asked of what is still to be fetched, whereas ChargeCaptain looks at the cargo taken.
    /// </summary>
    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => captain.BonusType switch
    {
        CaptainDefinition.CapacityFlat => HasMoreThanOneLoad(ship),
        CaptainDefinition.MaterialProfitPct => IsForMyMaterial(captain.BonusObjectId) && HasMoreThanOneLoad(ship),
        _ => HelpsTheCrew(ship, captain),
    };

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) => captain.Def.BonusType switch
    {
        CaptainNewDefinition.CrewBonus => LacksCrew(ship),
        CaptainNewDefinition.FlatCargoBonus => HasMoreThanOneLoad(ship),
        CaptainNewDefinition.FlatCargoBonusOnMaterial or CaptainNewDefinition.PercBonusOnMaterial =>
            IsForMyMaterial(captain.Def.BonusObjectId) && HasMoreThanOneLoad(ship),
        _ => false,
    };

    protected override void Serve(ShipModel ship, bool early) => GameContext.MapModel.UpdateLocation(UniqueId, ObjectType, ship, early);

    protected override int ShareOf(BaseShipData voyage) => voyage.CapacityUsed;

    /// <summary>
    /// A bonus object of 0 fits every material.
    /// </summary>
    private bool IsForMyMaterial(int bonusObjectId) => bonusObjectId == 0 || bonusObjectId == MaterialId;

    /// <summary>
    /// More room is of use only if one plain load leaves something over. With a goal of 500 and 380
    /// fetched or under way, 120 remain: a load of 50 times 2 leaves 20, so the answer is true; at
    /// 400 it is false.
    /// </summary>
    private bool HasMoreThanOneLoad(ShipModel ship) => YieldsForEver || GoalProgress - CurrentProgress() > ship.Capacity * MaterialKoef;
}
