/*
 * Describes an achievement, its levels and its links to other achievements, and works out the goal
 * of each level. InitBy reads the base part first, then builds the levels, handing each the
 * Database it needs for formulas. A level reads its values once, in its constructor, but computes
 * its goal anew on each GetAmount call, from the player's level and figures. The definition also
 * serves as its own notification, answering that interface from DefId and EventId.
 */
namespace Ostrel.Game.Definitions;

public sealed class AchievementDefinition : Definition, INotification
{
    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    /// <summary>What is counted, in the designers' words, as the next two.</summary>
    public string? ObjectId { get; private set; }

    public string? Type { get; private set; }

    public string? Action { get; private set; }

    public bool Hide { get; private set; }

    public int VersionId { get; private set; }

    public int ContentVersionId { get; private set; }

    /// <summary>
    /// 0 stands for no event, which is what HasEvent tests; NotifEventId passes the 0 on unchanged.
    /// </summary>
    public int EventId { get; private set; }

    public IReadOnlyList<AchievementLevelDefinition> Levels { get; private set; } = [];

    /// <summary>
    /// Ids only, not resolved to definitions here, so a reader must look them up and cope with one
    /// that is unknown.
    /// </summary>
    public IReadOnlyList<int> ReqAchievIds { get; private set; } = [];

    public IReadOnlyList<int> UnlocksAchievs { get; private set; } = [];

    /// <summary>What <see cref="Action"/> is about, for the server that counts it; 0 for any.</summary>
    public int ObjectDefId => int.TryParse(ObjectId, out var id) ? id : 0;

    public static int TotalStars => 3;

    public int TotalLevels => Levels.Count;

    public bool HasEvent => EventId != 0;

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public int NotifEventId => EventId;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        ObjectId = data.Text("object_id");
        Type = data.Text("type");
        Action = data.Text("action");
        Hide = data.Flag("hide");
        VersionId = data.Int("version_id");
        ContentVersionId = data.Int("content_version_id");
        EventId = data.Int("event_id");
        Levels = data.List("levels", "level", item => new AchievementLevelDefinition(item, Database));
        ReqAchievIds = data.Ids("req_achievement_ids");
        UnlocksAchievs = data.Ids("unlocks_achievements");
    }
}

public sealed class AchievementLevelDefinition(JsonView data, DefinitionsDatabase database)
{
    /// <summary>
    /// The one rank that GetRankLoca does not list: it reaches RNK001 through the default case, as
    /// do null and any unknown text. A new rank therefore needs its own case there, or it will be
    /// shown under this name.
    /// </summary>
    public const string Seamen = "seamen";
    public const string Cadet = "cadet";
    public const string ThirdOfficer = "third_officer";
    public const string SecondOfficer = "second_officer";
    public const string Commander = "commander";
    public const string Captain = "captain";
    public const string Commodore = "commodore";
    public const string RearAdmiral = "rear_admiral";
    public const string ViceAdmiral = "vice_admiral";
    public const string Admiral = "admiral";
    public const string AdmiralOfTheFleet = "admiral_of_the_fleet";

    /// <summary>
    /// Has two roles in GetAmount: the whole goal when there is no formula, otherwise a factor on
    /// the formula's value. It is private because by itself it may not be the goal.
    /// </summary>
    private readonly double _amount = data.Number("amount");

    public int Id { get; } = data.Int("id");

    public int AmountFID { get; } = data.Int("amount_fid");

    public int Round { get; } = data.Int("round");

    public string? Rank { get; } = data.Text("rank");

    public int StarsCount { get; } = data.Int("stars_count");

    /// <summary>
    /// Formulas and rounding steps are read, levels are not. MinLevel and MaxLevel thus stay 0, and
    /// RewardDefinition.IsForLevel would accept these rewards only at player level 0.
    /// </summary>
    public IReadOnlyList<RewardDefinition> Rewards { get; } =
        data.List("rewards", "reward", item => RewardDefinition.Read(item, database, RewardKeys.Formula | RewardKeys.Round));

    /// <summary>The goal; one that follows a formula differs from player to player.</summary>
    public int GetAmount(int playerLevel, IPlayerFigures player)
    {
        // An id of 0 and an id without a formula both lead to the fixed goal, rounded up: 2.5
        // becomes 3.
        if (AmountFID == 0 || database.GetFormula(AmountFID) is not { } formula)
            return (int)Math.Ceiling(_amount);
        // The seed depends on this level's id, the player's level and the Pid alone, with no clock
        // or counter, so asking again does not change it. Changing Id in the data changes the
        // seed, and with it any drawn goal.
        var seed = SeededRandom.JoinSeed(Id, playerLevel, player.Pid);
        var value = formula.GetFunctionValue(seed, playerLevel, player, this);
        // A factor of 0 or less is ignored rather than wiping out the goal: a value of 40 with
        // _amount 1.5 gives 60, with _amount 0 it stays 40. Rounding to the step comes last, so
        // that the factor cannot break it.
        return Utils.RoundTo(_amount > 0 ? value * _amount : value, Round);
    }

    /// <summary>The text code of a rank's name.</summary>
    public static string GetRankLoca(string? rank) => rank switch
    {
        Cadet => "RNK002",
        ThirdOfficer => "RNK003",
        SecondOfficer => "RNK004",
        Commander => "RNK005",
        Captain => "RNK006",
        Commodore => "RNK007",
        RearAdmiral => "RNK008",
        ViceAdmiral => "RNK009",
        Admiral => "RNK010",
        AdmiralOfTheFleet => "RNK011",
        _ => "RNK001",
    };
}
