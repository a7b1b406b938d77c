using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>
/// A login: the last save is finished, the time away passes, and what runs now begins. Nothing catches up; a year away gives what a
/// day away gives. None of this is saved before the game itself saves.
/// </summary>
internal static class Arrival
{
    public static (SavedCity City, JsonObject Answer) Of(int playerId, SavedCity saved, World world, int now)
    {
        var standIn = saved.Document.Object(SaveKeys.StandIn) ?? default;
        var before = new Turn(playerId, saved.Document, saved.Owned, world with { Season = saved.Owned.Int("season") });
        before.Run(PlayerTask.OpenIn(saved.Document), now);
        var isNewSeason = before.World.Season != world.Season;
        before.MoveClock(now, now);
        foreach (var reward in standIn.Array(SaveKeys.Pending).Where(reward => isNewSeason || reward.Int(SaveKeys.Until) <= now))
            Presents.Owe(before, reward.Thaw());
        before.Each(static (rule, turn) => rule.Settle(turn));

        var document = saved.Document.Thaw();
        document.Remove(SaveKeys.StandIn);
        AddSailors(document, standIn, now - saved.SavedAt);
        Hunts.ExchangeSupplies(before, document);
        if (isNewSeason)
            SeasonChange.Clear(document, world.RulesOf(before.World.Season), now);
        BeginEvents(document, world.RulesOf(world.Season), saved.SavedAt, now);
        SeatCaptains(document, FeatureFlags.IsOn(before, FeatureFlags.NewCaptains));

        var after = new Turn(playerId, document.Freeze(), before.Owned.Freeze(), world);
        after.Owned["season"] = world.Season;
        if (isNewSeason)
            after.Each(static (rule, turn) => rule.ChangeSeason(turn));
        after.Each(static (rule, turn) => rule.Login(turn));

        foreach (var (key, value) in after.Push)
            document[key] = value?.DeepClone();
        document["last_regen"] = saved.SavedAt;
        return (new SavedCity(after.Document, after.Owned.Freeze(), saved.SavedAt), document);
    }

    /// <summary>The game counts births only while it runs.</summary>
    private static void AddSailors(JsonObject document, JsonView standIn, long secondsAway)
    {
        var sailors = document.Int("sailors");
        var born = Math.Floor(standIn.Number(SaveKeys.SailorsPerHour) * Math.Max(0, secondsAway) / ServerClock.SecondsPerHour);
        document["sailors"] = (int)Math.Max(sailors, Math.Min(sailors + born, standIn.Number(SaveKeys.SailorsMax)));
    }

    /// <summary>The ships of an event are made for the level at which it began. The game notes that only of one that begins while it runs.</summary>
    private static void BeginEvents(JsonObject document, DefinitionsDatabase definitions, long awaySince, int now)
    {
        var level = document.Int("level");
        if (definitions.GetAll<EventDefinition>(ObjectType.Event)
            .Any(one => one.PlayerLevel <= level && awaySince < one.StartTime && one.StartTime <= now && now < one.EndTime))
        {
            document["active_event_start_level"] = level;
        }
    }

    /// <summary>A ship names an older captain by his instance and a newer one by his definition; the captains know their ships either way.</summary>
    private static void SeatCaptains(JsonObject document, bool newCaptains)
    {
        var (list, id) = newCaptains ? ("captain_new", "def_id") : ("captain", "inst_id");
        var captains = document.Rows(list).ToLookup(static captain => captain.Int("ship_id"), captain => captain.Int(id));
        foreach (var ship in document.Rows("ship"))
            ship["captain_id"] = captains[ship.Int("inst_id")].FirstOrDefault();
    }
}
