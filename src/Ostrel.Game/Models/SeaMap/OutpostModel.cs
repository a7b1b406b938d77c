/*
 * Models one outpost: how many sailors it needs, how many have come or are on the way, and what it
 * pays. A generated outpost derives its goal from figures set by UpdateGeneratedData, others take
 * it from the definition. Arriving ships reach Progress by way of OutpostsModel, which also sets
 * Done on confirmation.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Takes sailors until it is manned; then it lifts the fog around it and shows new places.</summary>
public sealed class OutpostModel(OutpostDefinition definition) : MapLocationModel(definition)
{
    private int _medianCrew;
    private double _xpNext;

    /// <summary>0 until it is first asked for.</summary>
    private int _goalProgress;

    public override OutpostDefinition Definition => (OutpostDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Outpost;

    public override ObjectType? ObjectiveType => ObjectType.Sailor;

    /// <summary>The sailors who have arrived.</summary>
    public int Progress { get; private set; }

    public int GoalProgress
    {
        get
        {
            // Only generated outposts are sized for the player; the rest have a fixed crew.
            if (Definition.Type != OutpostDefinition.Generated)
                return Definition.Crew;
            // 0 means not yet sized; the result is then kept until UpdateGeneratedData replaces
            // it. A median crew of 250 at difficulty 80 gives 2.5 * 80 = 200 before rounding.
            // Dividing by 100.0 keeps the 2.5 from being cut to 2.
            if (_goalProgress == 0)
                _goalProgress = Utils.RoundTo(Math.Ceiling(_medianCrew / 100.0 * Definition.Difficulty), Definition.Round);
            return _goalProgress;
        }
    }

    /// <summary>The player's level for which its goal and experience were sized.</summary>
    public int MedianLevel { get; private set; }

    public IReadOnlyList<string>? UnlockedFogKeys => Definition.UnlockedFogKeys;

    public string? UiTexture => Definition.Texture;

    public string? TitleLoc => Definition.TitleLoc;

    public string? FlavourLoc => Definition.FlavourLoc;

    /// <inheritdoc cref="ContractorModel.IsUntouched"/>
    internal bool IsUntouched => Progress == 0 && !Done && !GameContext.VesselsModel.HasShipFor(this);

    protected override IReadOnlyList<IReward> Pay => [new GeneratedRewardData(ObjectType.Xp, 0, GetXp())];

    protected override IReadOnlyList<IReward> Given => Amount(ObjectiveType, materialId: 0, Progress + ProgressOnTheWay);

    /// <summary>
    /// Built at each read, so the open need is current: a goal of 200 with 120 arrived and 30 on
    /// the way leaves 50.
    /// </summary>
    private Delivery Delivery => new(OfSailors: true, MaterialKoef: 1, Crew: 0, (double)GoalProgress - Progress - ProgressOnTheWay);

    /// <param name="goalProgress">0 has it follow the median crew.</param>
    public void UpdateGeneratedData(int medianCrew, double xpNext, int medianLevel, int goalProgress) =>
        (_medianCrew, _xpNext, MedianLevel, _goalProgress) = (medianCrew, xpNext, medianLevel, goalProgress);

    /// <summary>Sizes goal and experience for the player as he is now.</summary>
    public void SizeForPlayer()
    {
        var player = GameContext.PlayerModel;
        // The final 0 drops the kept goal, so the next read of GoalProgress works it out from the
        // new median crew.
        UpdateGeneratedData(player.MedianCrew, player.XpNext, player.Level, 0);
    }

    /// <summary>
    /// A fixed amount in the definition wins; otherwise the experience is a share of the figure
    /// stored for the level.
    /// </summary>
    public int GetXp() => Definition.Xp > 0 ? Definition.Xp : BussinessEquation.GetXpForOutpost(_xpNext, Definition.XpPct);

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("crew", Progress);
        json.WriteFlag("done", Done);
        // Reading the goal settles it if it was still open, and a saved goal other than 0 is taken
        // over unchanged on loading.
        json.WriteNumber("required_crew", GoalProgress);
        json.WriteNumber("player_level", MedianLevel);
    }

    /// <summary>
    /// Nothing caps the sum, so Progress can pass the goal; the checks below therefore use &gt;=
    /// rather than equality.
    /// </summary>
    public override void UpdateProgress(int amount) => Progress += amount;

    public override bool GetConfirmationPending(int now) => !Done && Progress >= GoalProgress;

    /// <summary>
    /// Counts sailors still travelling, so it can be true before GetConfirmationPending is.
    /// </summary>
    public override bool IsFinalProgressOnTheWay() => Progress + ProgressOnTheWay >= GoalProgress;

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(Sailors);

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        OlderCaptainsServe && Delivery.ChargeCaptain(ship, captain);

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => Delivery.IsCaptainUsable(ship, captain, available);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        Delivery.IsCaptainNewUsable(ship, captain, available);

    /// <summary>
    /// Goes through OutpostsModel rather than changing Progress here, so that listeners get
    /// OutpostUpdated. The lookup there is by definition id, which UniqueId has to equal.
    /// </summary>
    protected override void Serve(ShipModel ship, bool early) => GameContext.OutpostsModel.UpdateOutpost(UniqueId, ship.SailorsUsed);

    protected override int ShareOf(BaseShipData voyage) => voyage.SailorsUsed;
}
