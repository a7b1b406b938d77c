using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// The buildings wear the style that is named like the theme of the running event, if there is one: white roofs in winter.
/// The game reads it at the login only, so roofs change with the next start.
/// </summary>
internal sealed class TownStyle : Rule
{
    private const string Usual = "default";

    public override void Login(Turn turn)
    {
        if (turn.Document.Object("building") is not { } saved)
            return;
        var theme = turn.Definitions.GetAll<EventDefinition>(ObjectType.Event)
            .Where(found => Events.IsRunning(turn, found.DefId)).MinBy(static found => found.DefId)?.City;
        var style = turn.Definitions.GetAll<BuildingDefinition>(ObjectType.Building).SelectMany(static building => building.Visuals)
            .FirstOrDefault(visual => string.Equals(visual.Type, theme, StringComparison.OrdinalIgnoreCase))?.Type ?? Usual;
        if (style == saved.Text("visual_type"))
            return;
        var buildings = saved.Thaw();
        buildings["visual_type"] = style;
        turn.Push["building"] = buildings;
    }
}
