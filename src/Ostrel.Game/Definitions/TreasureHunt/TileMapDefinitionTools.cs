/*
 * Links the islands of each hunt into a chain, and picks the one to show at a given time.
 * LinkDefinitions must run after the definitions are loaded, since it follows ReqTileMapId.
 * FindActiveTileMap judges a hunt by the TreasureHuntTimeWindow of its first island alone.
 */
namespace Ostrel.Game.Definitions;

public static class TileMapDefinitionTools
{
    /// <summary>Chains the islands of each hunt: every one learns which comes after it.</summary>
    public static void LinkDefinitions(DefinitionsDatabase definitions)
    {
        foreach (var map in definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            if (map.ReqTileMapId != 0)
            {
                // An unknown predecessor gives null without a log entry, and the island stays
                // unlinked.
                definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, map.ReqTileMapId, logMissingDefinition: false)
                    ?.LinkNextDefinition(map);
            }
        }
    }

    /// <summary>The first island of the hunt that is shown now, else of the next one to come.</summary>
    public static TileMapDefinition? FindActiveTileMap(int now, DefinitionsDatabase definitions, IPlayerFigures player)
    {
        TileMapDefinition? future = null;
        TreasureHuntTimeWindow? futureWindow = null;
        foreach (var map in definitions.GetAll<TileMapDefinition>(ObjectType.Tilemap))
        {
            if (map.ReqTileMapId != 0 || (map.EventId > 0 && !player.ActiveEvents.Contains(map.EventId)))
                continue;
            var window = TreasureHuntTimeWindow.CreateTimeWindow(map);
            switch (window.CalculateState(now))
            {
                case TileMapState.Hidden:
                    break;
                case TileMapState.HiddenFuture:
                    // StartsBefore is strict, so of two hunts with the same start the one met
                    // first is kept.
                    if (futureWindow is null || window.StartsBefore(futureWindow))
                        (future, futureWindow) = (map, window);
                    break;
                default:
                    // Waiting, Running and Cooldown end the search at once, even if a future hunt
                    // was found earlier.
                    return map;
            }
        }
        return future;
    }
}
