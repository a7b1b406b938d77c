/*
 * Keeps the drawn objectives, the points on the milestone track and the two saved seeds of a
 * contractor. GenerateObjective appends an objective, deliveries raise its Progress through Serve
 * and GlobalContractorsModel, and ConfirmObjective closes it; the last entry of the list is the
 * current one. Each draw first sets the shared PseudoRandom.Seed through BeginDraw, and the
 * Generate methods store the seed that is left, so the next draw continues from there.
 * GenerateMilestoneRewards must run before ConfirmMilestone, which moves CurrentMilestone on.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// Asks for one drawn thing after the other; each brings points on a track of milestones. A server may repeat the draws from the
/// saved seeds, so their order must never change.
/// </summary>
public sealed class GlobalContractorModel(GlobalContractorDefinition definition) : MapLocationModel(definition)
{
    /// <summary>
    /// Marks a seed that was neither drawn nor loaded yet; BeginDraw then derives one from the
    /// contractor and the player.
    /// </summary>
    private const double NoSeed = -1;

    /// <summary>Goals and rewards grow with the player's level to this power.</summary>
    private const double Growth = 1.7;

    /// <summary>
    /// New ones go to the end. Confirmed objectives stay in the list, and ships still under way
    /// look up the one they were sent for.
    /// </summary>
    private readonly List<GlobalContractorObjective> _objectives = [];

    /// <summary>The id of the last objective that was drawn.</summary>
    private int _instId;

    private double _milestoneSeed = NoSeed;

    public override GlobalContractorDefinition Definition => (GlobalContractorDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.GlobalContractor;

    public override ObjectType? ObjectiveType => CurrentObjective?.Type ?? ObjectType.NullType;

    public override int Sailors => CurrentObjective?.Sailors ?? 0;

    public override int MaterialKoef => CurrentObjective?.MaterialKoef ?? 1;

    public override int MaterialId => ObjectiveDefId;

    public override bool Done => MilestonesDone;

    /// <summary>What the objective pays or gives back, and the milestone that it reaches or that waits already.</summary>
    public override IReadOnlyList<IReward> Untaken
    {
        get
        {
            // An unconfirmed objective that the ships under way will fill counts as delivered and
            // shows its rewards; otherwise the goods already given are shown.
            var isDelivered = !ObjectiveDone && IsFinalProgressOnTheWay();
            var rewards = isDelivered ? Rewards : Given;
            // A delivered objective also adds its points in advance: with 90 points, a koef of 10
            // and a goal of 100, the chest is included.
            if (MilestonesDone || MilestoneProgress + (isDelivered ? CurrentMilestone.ProgressKoef : 0) < MilestoneGoalProgress)
                return rewards;
            var player = GameContext.PlayerModel;
            // This draw leaves _milestoneSeed as it is, so GenerateMilestoneRewards later repeats
            // it, given the same pid, level, XP and count of finished objectives.
            return [.. rewards, .. DrawMilestoneRewards(player.Pid, player.Level, player.XpNext, FinishedObjectives + (isDelivered ? 1 : 0))];
        }
    }

    public string? TitleLoc => Definition.TitleLoc;

    public string? MilestoneLoc => Definition.ContractLoc;

    /// <summary>The level for which objectives are drawn; 0 before the first.</summary>
    public int PlayerLevel { get; set; }

    /// <summary>Of the next objective.</summary>
    public double Seed { get; private set; } = NoSeed;

    public GlobalContractorObjective? CurrentObjective => _objectives is [.., var last] ? last : null;

    public int TotalObjectives => _objectives.Count;

    /// <summary>Those that the player has confirmed.</summary>
    public int FinishedObjectives => ObjectiveDone ? TotalObjectives : TotalObjectives - 1;

    public int CurrentObjectiveInstId => CurrentObjective?.InstId ?? 0;

    public int ObjectiveInstId => CurrentObjectiveInstId;

    public int ObjectiveProgress => CurrentObjective?.Progress ?? 0;

    public int ObjectiveGoalProgress => CurrentObjective?.GoalProgress ?? 0;

    public int ObjectiveDefId => CurrentObjective?.DefId ?? 0;

    /// <summary>
    /// Also true when there is no objective, which keeps FinishedObjectives at 0 instead of -1.
    /// </summary>
    public bool ObjectiveDone => CurrentObjective?.Done != false;

    public bool ObjectiveConfirmationPending => !ObjectiveDone && ObjectiveProgress >= ObjectiveGoalProgress;

    public IReadOnlyList<IReward> Rewards => GameContext.PlayerModel.Earns(CurrentObjective?.Rewards ?? []);

    public IReadOnlyList<GlobalContractorMilestoneDefinition> Milestones => Definition.Milestones;

    public int TotalMilestones => Definition.MilestoneCount;

    /// <summary>
    /// Runs on over the whole track: ConfirmMilestone does not reset it, so milestone goals are
    /// compared with the total.
    /// </summary>
    public int MilestoneProgress { get; private set; }

    /// <summary>The points of the whole track.</summary>
    public int MilestoneFinalProgress => Definition.ObjectiveAmount;

    /// <summary>
    /// Number of confirmed milestones, and so also the index of the current one in Milestones.
    /// </summary>
    public int MilestoneConfirmedLevel { get; private set; }

    public int MilestoneCurrentLevel => MilestoneConfirmedLevel + 1;

    public bool MilestonesDone { get; private set; }

    /// <summary>The last one once all are confirmed.</summary>
    public GlobalContractorMilestoneDefinition CurrentMilestone =>
        Milestones[Math.Clamp(Math.Min(MilestoneConfirmedLevel, GetMilestoneLastLevel() - 1), 0, Milestones.Count - 1)];

    public int MilestoneDefId => CurrentMilestone.Id;

    public string? MilestoneChest => CurrentMilestone.Chest;

    public int MilestoneGoalProgress => CurrentMilestone.GoalProgress;

    public bool MilestoneConfirmationPending => !MilestonesDone && MilestoneProgress >= MilestoneGoalProgress;

    protected override IReadOnlyList<IReward> Given => ObjectiveDone ? [] : Amount(ObjectiveType, MaterialId, ObjectiveProgress + ProgressOnTheWay);

    private Delivery Delivery =>
        new(ObjectiveType == ObjectType.Sailor, MaterialKoef, Sailors, (double)ObjectiveGoalProgress - ObjectiveProgress - ProgressOnTheWay);

    public GlobalContractorMilestoneDefinition? GetMilestone(int level) => Milestones.FirstOrDefault(milestone => milestone.Id == level);

    /// <summary>
    /// Gives the highest milestone id, or 0 without milestones. CurrentMilestone uses it to stay on
    /// the last entry: with 5 confirmed out of ids 1 to 5, the index is 4.
    /// </summary>
    public int GetMilestoneLastLevel()
    {
        var last = 0;
        for (var i = 0; i < Milestones.Count; i++)
            last = Math.Max(last, Milestones[i].Id);
        return last;
    }

    /// <summary>So many more objectives fill the chest of that milestone, counted from 0.</summary>
    public int ObjectivesUntil(int index)
    {
        // With 10 points and goals of 20 at koef 5 and 50 at koef 10, index 1 takes 2 + 3 = 5
        // objectives. Milestones already confirmed are skipped.
        var (points, objectives) = (MilestoneProgress, 0);
        foreach (var milestone in Milestones.Take(index + 1).Skip(MilestoneConfirmedLevel))
        {
            // Adds at least one point per round, or a koef of 0 would loop forever.
            for (; points < milestone.GoalProgress; objectives++)
                points += Math.Max(1, milestone.ProgressKoef);
        }
        return objectives;
    }

    public GlobalContractorObjective? GetObjective(int instId) => _objectives.Find(objective => objective.InstId == instId);

    public int GetSailorsForObjective(int instId) => GetObjective(instId)?.Sailors ?? 0;

    public ObjectType GetObjectiveType(int instId) => GetObjective(instId)?.Type ?? ObjectType.NullType;

    public void UpdateMilestone(int value) => MilestoneProgress = value;

    public void ConfirmObjective() => CurrentObjective?.Done = true;

    public void ConfirmMilestone()
    {
        MilestoneConfirmedLevel++;
        MilestonesDone = MilestoneConfirmedLevel >= Milestones.Count;
    }

    /// <param name="playerLevel">0 takes <see cref="PlayerLevel"/>.</param>
    public void GenerateObjective(string? pid, double xpNext, int playerLevel = 0)
    {
        var level = playerLevel > 0 ? playerLevel : PlayerLevel;
        BeginDraw(Seed, pid);
        var count = Definition.Objectives.Count;
        // Draws run in a fixed order: the objective id, then the scale, then the rewards. Another
        // draw in between would shift everything after it.
        var id = (int)PseudoRandom.NextIntRange(1, count);
        var drawn = ObjectiveDefinition(id);
        var excluded = new List<IExcludedReward>();
        // The same thing twice in a row is avoided by taking the neighbour, with no further draw:
        // of 4 objectives, 4 becomes 3 and 2 becomes 3. The last objective then also goes on the
        // exclusion list for the rewards.
        if (CurrentObjective is { } last && last.Type.ToString() == drawn.Type && last.DefId == drawn.DefId)
        {
            drawn = ObjectiveDefinition(id == count ? id - 1 : id + 1);
            excluded.Add(last);
        }

        var scale = DrawScale(drawn.KoefMin, drawn.KoefMax, level);
        var objective = new GlobalContractorObjective(drawn.DefId, ObjectType.From(drawn.Type) ?? ObjectType.NullType)
        {
            InstId = ++_instId,
            GoalProgress = Utils.RoundTo(Math.Ceiling(scale * drawn.MaterialOffset), drawn.Round),
            MaterialKoef = drawn.MaterialKoef,
            Sailors = BussinessEquation.GetSailorsForGlobalContractor(level),
        };
        excluded.Add(objective);
        objective.Rewards = GeneratedReward.GenerateRewards(Definition.ObjectiveRewardCount, scale, xpNext, Definition.Rewards, excluded);
        _objectives.Add(objective);
        // Saved only after the rewards are drawn, so that the next objective starts where this one
        // ended.
        Seed = PseudoRandom.Seed;
    }

    /// <summary>Every call draws anew. The last milestone adds a gem for each finished objective.</summary>
    public List<GeneratedRewardData> GenerateMilestoneRewards(string? pid, int currentPlayerLevel, double xpNext)
    {
        var rewards = DrawMilestoneRewards(pid, currentPlayerLevel, xpNext, FinishedObjectives);
        _milestoneSeed = PseudoRandom.Seed;
        return rewards;
    }

    public override void UpdateFromServer(JsonView data, int now)
    {
        _instId = IntOr("used_slots", _instId);
        MilestonesDone = data.Has("done") ? data.Flag("done") : MilestonesDone;
        MilestoneProgress = IntOr("progress", MilestoneProgress);
        PlayerLevel = IntOr("player_level", PlayerLevel);
        MilestoneConfirmedLevel = IntOr("milestone_level", MilestoneConfirmedLevel);
        Seed = data.Has("seed") ? data.Number("seed") : Seed;
        _milestoneSeed = data.Has("milestone_seed") ? data.Number("milestone_seed") : _milestoneSeed;
        // Rows are appended without a check for known ids, so loading twice would double them.
        // InitContractors calls this once on a new model.
        _objectives.AddRange(data.List("objectives", "item", GlobalContractorObjective.Read));
        IsHidden |= Done;

        int IntOr(string key, int kept) => data.Has(key) ? data.Int(key) : kept;
    }

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("used_slots", _instId);
        json.WriteFlag("done", MilestonesDone);
        json.WriteNumber("progress", MilestoneProgress);
        json.WriteNumber("player_level", PlayerLevel);
        json.WriteNumber("milestone_level", MilestoneConfirmedLevel);
        json.WriteNumber("seed", Seed);
        json.WriteNumber("milestone_seed", _milestoneSeed);
        json.WriteStartObject("objectives");
        json.WriteStartArray("item");
        foreach (var objective in _objectives)
            objective.Write(json);
        json.WriteEndArray();
        json.WriteEndObject();
    }

    public override void UpdateProgress(int amount) => CurrentObjective?.Progress += amount;

    public override bool GetConfirmationPending(int now) => ObjectiveConfirmationPending || MilestoneConfirmationPending;

    /// <summary>
    /// Also true without an objective, since 0 &gt;= 0; Untaken therefore asks for ObjectiveDone
    /// first.
    /// </summary>
    public override bool IsFinalProgressOnTheWay() => ObjectiveProgress + ProgressOnTheWay >= ObjectiveGoalProgress;

    public override CargoData GoodsAboard(BaseShipData voyage) =>
        ObjectiveType == ObjectType.Material ? new(MaterialId, voyage.CapacityUsed) : default;

    /// <summary>
    /// MapLocationLevel holds the InstId of the objective that the ship serves.
    /// </summary>
    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(GetSailorsForObjective(ship.MapLocationLevel));

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData)
    {
        // Finds the objective by position, which matches its InstId only while the ids run from 1
        // without gaps. If none is found, the charge assumes a koef of 1 and an objective that
        // does not ask for sailors.
        var sentFor = _objectives.ElementAtOrDefault(shipData.MapLocationLevel - 1);
        return new Delivery(sentFor?.Type == ObjectType.Sailor, sentFor?.MaterialKoef ?? 1, Sailors).ChargeCaptain(ship, captain);
    }

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => Delivery.IsCaptainUsable(ship, captain, available);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        Delivery.IsCaptainNewUsable(ship, captain, available);

    /// <summary>
    /// Goes through the model that owns the contractors, so that the change is also announced as an
    /// event. The voyage must still be on the ship.
    /// </summary>
    protected override void Serve(ShipModel ship, bool early) => GameContext.GlobalContractorsModel.UpdateObjective(UniqueId, ShareOf(ship.Data!));

    /// <summary>
    /// Goes by the objective the voyage was sent for, which need not be the current one any more.
    /// </summary>
    protected override int ShareOf(BaseShipData voyage) =>
        GetObjectiveType(voyage.MapLocationLevel) == ObjectType.Sailor ? voyage.SailorsUsed : voyage.CapacityUsed;

    /// <summary>
    /// At level 10 a drawn factor of 1 gives 10 to the power 1.7, about 50.
    /// </summary>
    private static double DrawScale(double min, double max, int level) => Math.Pow(PseudoRandom.NextDoubleRange(min, max) * level, Growth);

    private List<GeneratedRewardData> DrawMilestoneRewards(string? pid, int playerLevel, double xpNext, int finishedObjectives)
    {
        BeginDraw(_milestoneSeed, pid);
        var milestone = CurrentMilestone;
        var scale = DrawScale(milestone.KoefMin, milestone.KoefMax, playerLevel);
        var rewards = GeneratedReward.GenerateRewards(milestone.RewardsCount, scale, xpNext, milestone.Rewards, null);
        // True for the last milestone: with 5 of them, once 4 are confirmed.
        if (MilestoneCurrentLevel == Milestones.Count && finishedObjectives > 0)
            rewards.Insert(0, new GeneratedRewardData(ObjectType.Material, Material.Gem, finishedObjectives));
        return rewards;
    }

    /// <summary>
    /// Without a saved seed the texts of DefId and pid are joined and parsed as one number: 7 and
    /// 123 give 7123. Objectives and milestones thus begin from the same number.
    /// </summary>
    private void BeginDraw(double seed, string? pid) => PseudoRandom.Seed = seed == NoSeed ? NumberText.ParseNumber($"{DefId}{pid}") : seed;

    /// <summary>A contractor that wants only one thing has no neighbour to turn to, and asks for it again.</summary>
    private GlobalContractorObjectiveDefinition ObjectiveDefinition(int id) => Definition.GetObjectiveById(id) ?? Definition.Objectives[0];
}
