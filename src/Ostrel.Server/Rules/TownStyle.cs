using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// The buildings wear the style that is named like the theme of an event, if there is one: white roofs in winter. The game reads
/// that at the login only, but changes the ground whenever an event comes or goes. So the login names the ground too, and names both
/// a little ahead of the event, in hours and in levels: then the event finds nothing left to change.
/// </summary>
internal sealed class TownStyle : Rule
{
    private const string Usual = "default";

    /// <summary>Longer than a sitting.</summary>
    private const int HoursAhead = 4;

    /// <summary>What a sitting brings at that age. Not more: a new player first sees his town in its colours.</summary>
    private const int LevelsAhead = 3;

    public override void Login(Turn turn)
    {
        if (turn.Document.Object("building") is not { } saved)
            return;
        var styles = turn.Definitions.GetAll<BuildingDefinition>(ObjectType.Building).SelectMany(static building => building.Visuals).Select(static visual => visual.Type);
        var (dress, style) = (
            from one in turn.Definitions.GetAll<EventDefinition>(ObjectType.Event)
            where one.StartTime <= turn.Now + HoursAhead * ServerClock.SecondsPerHour && turn.Now < one.EndTime
            where one.PlayerLevel <= turn.Level + LevelsAhead
            from type in styles
            where type != Usual && string.Equals(type, one.City, StringComparison.OrdinalIgnoreCase)
            select (one, type)).FirstOrDefault((null!, Usual));
        // The sea as well, or a white town would lie on a green island.
        if (dress is not null)
            turn.Push["default_theme"] = new JsonObject { ["city"] = dress.City, ["map"] = dress.Map };
        if (style == saved.Text("visual_type"))
            return;
        var buildings = saved.Thaw();
        buildings["visual_type"] = style;
        turn.Push["building"] = buildings;
    }
}
