using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>Those whom the player has found, as the saved city shows them.</summary>
internal static class Islanders
{
    public static bool HaveContracts(Turn turn) => new[] { ObjectType.Contractor, ObjectType.EndlessContractor }
        .Any(kind => turn.Document.Rows(kind.ToString()).Any(row => !row.Flag("done") && IsOpen(turn, kind, row)));

    /// <summary>The player has the level for the place, and its festival runs.</summary>
    public static bool IsOpen(Turn turn, ObjectType kind, JsonView row) =>
        turn.Definitions.GetDefinition<MapLocationDefinition>(kind, row.Int("def_id"), logMissingDefinition: false) is { } place
        && place.ReqPlayerLevel <= turn.Level && (place.EventId == 0 || Events.IsRunning(turn, place.EventId));
}
