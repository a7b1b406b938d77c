/*
 * Models a place that one ship empties and that may fill up again after a rest. Expect sets
 * FinishedTime to the ship's arrival, progress then marks the place as emptied, Confirm closes it
 * with a timestamp, and Refresh opens it again. UpdateFromServer rebuilds the same state from two
 * saved times, which Write puts out again.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A source that gives one load and then rests.</summary>
public sealed class RefresheableModel(RefresheableDefiniton definition) : MapLocationModel(definition)
{
    /// <summary>
    /// Tested only for being above zero: the server path sets it to 1, while UpdateProgress adds
    /// whatever amount it is given.
    /// </summary>
    private double _progress;

    public override RefresheableDefiniton Definition => (RefresheableDefiniton)base.Definition;

    public override ObjectType ObjectType => ObjectType.Refresheable;

    public override bool GivesCommodity => Definition.GivesCommodity;

    public override int MaterialKoef => Definition.MaterialKoef;

    public override int MaterialId => Definition.MaterialId;

    /// <summary>
    /// A RefreshTime below 1 means that the place never counts as refreshing, even when confirmed.
    /// </summary>
    public override bool IsRefreshing => Definition.RefreshTime >= 1 && ConfirmTime > 0;

    /// <summary>It fills up again whether or not the player has come to look at the empty place.</summary>
    public override int? WakeTime => Definition.RefreshTime >= 1 && _progress > 0 ? RefreshEndTime : base.WakeTime;

    /// <summary>Seconds from a ship's leaving until it has emptied the place.</summary>
    public int WayThere => TravelTime / 2;

    /// <summary>
    /// The two parts are added before rounding down: a formula value of 2.6 and a definition value
    /// of 3 give 5.
    /// </summary>
    public static int GetSailors(RefresheableDefiniton definition, int locationLevel, int playerLevel) =>
        (int)Math.Floor(SourceFormula.Value(definition, definition.SailorsFID, locationLevel, playerLevel) + definition.GetSailors(locationLevel));

    public static int GetMaterialKoef(RefresheableDefiniton definition, int locationLevel, int playerLevel) =>
        (int)Math.Floor(SourceFormula.Value(definition, definition.MaterialKoefFID, locationLevel, playerLevel) + definition.MaterialKoef);

    public override void Init()
    {
        base.Init();
        _progress = 0;
    }

    /// <summary>
    /// Works out progress from the clock. Sent at 1000 with a TravelTime of 601, the ship arrives
    /// at 1300 (601 / 2 is 300), so progress is 0 at 1299 and 1 from 1300 on. Without a sending
    /// time FinishedTime stays as it was.
    /// </summary>
    public override void UpdateFromServer(JsonView data, int now)
    {
        Confirm(data.Int("confirmed_at"));
        if (data.Int("last_ship_sent_at") is > 0 and var sent)
            FinishedTime = sent + WayThere;
        _progress = FinishedTime >= 1 && now >= FinishedTime ? 1 : 0;
    }

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("confirmed_at", ConfirmTime);
        // Turns the arrival back into the sending time that UpdateFromServer expects, so 1300 is
        // written as 1000. Both must use the same WayThere.
        json.WriteNumber("last_ship_sent_at", FinishedTime > 0 ? FinishedTime - WayThere : 0);
    }

    public override void UpdateProgress(int amount) => _progress += amount;

    public override bool GetConfirmationPending(int now) => _progress > 0 && !Done && ConfirmTime == 0;

    public override void Confirm(int timestamp)
    {
        base.Confirm(timestamp);
        // A timestamp of 0 therefore reopens the place, which Refresh relies on.
        Done = timestamp > 0;
    }

    public override bool IsFinalProgressOnTheWay() => !IsRefreshing && ProgressOnTheWay > 0;

    public override void Refresh(bool speedup)
    {
        base.Refresh(speedup);
        Confirm(0);
        // Left above zero, progress would make the reopened place ask for confirmation at once.
        _progress = 0;
    }

    public override void Expect(BaseShipData voyage)
    {
        base.Expect(voyage);
        FinishedTime = voyage.SentTimestamp + WayThere;
    }

    /// <summary>A ship that is there sets the time anew; one that was called back empties nothing.</summary>
    public override void StopExpecting(BaseShipData voyage)
    {
        base.StopExpecting(voyage);
        FinishedTime = 0;
    }

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(
        GetSailors(Definition, ship.MapLocationLevel, ship.PlayerLevel),
        ship.CapacityUsed,
        GetMaterialKoef(Definition, ship.MapLocationLevel, ship.PlayerLevel),
        ObjectType.Material,
        MaterialId);

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) => false;

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => false;

    /// <summary>
    /// Crew captains help only a ship that lacks crew. For the cargo bonuses a BonusObjectId of 0
    /// fits every material, any other must equal MaterialId.
    /// </summary>
    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) => captain.Def.BonusType switch
    {
        CaptainNewDefinition.CrewBonus => LacksCrew(ship),
        CaptainNewDefinition.FlatCargoBonus or CaptainNewDefinition.FlatCargoBonusOnMaterial or CaptainNewDefinition.PercBonusOnMaterial =>
            captain.Def.BonusObjectId == 0 || captain.Def.BonusObjectId == MaterialId,
        _ => false,
    };

    protected override void Serve(ShipModel ship, bool early) => GameContext.MapModel.UpdateLocation(UniqueId, ObjectType, ship, early);

    protected override int ShareOf(BaseShipData voyage) => voyage.CapacityUsed;
}
