/*
 * Holds the figures of one museum level, as InitBy reads them from its record.
 */
namespace Ostrel.Game.Definitions;

public sealed class MuseumLevelDefinition : Definition
{
    public int LevelId { get; private set; }

    public int TurnsCount { get; private set; }

    /// <summary>Seconds.</summary>
    public int TurnTime { get; private set; }

    /// <summary>Coins of one ship in one turn.</summary>
    public int OutputAmount { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        // Taken from the record's own "id" key and not from defId; nothing here checks that the
        // two agree.
        LevelId = data.Int("id");
        TurnsCount = data.Int("turn_count");
        TurnTime = data.Int("turn_time");
        OutputAmount = data.Int("output_amount");
    }
}
