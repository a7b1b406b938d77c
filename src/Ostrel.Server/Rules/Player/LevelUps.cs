using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>The game never rises by itself. The level of the last record is the top.</summary>
internal sealed class LevelUps : Rule
{
    public override void Close(Turn turn)
    {
        var reached = LevelupDefinition.LevelReached(turn.Definitions, turn.Level, turn.Document.Number("xp"));
        if (reached > turn.Level)
            turn.Push[TagName.LevelUp] = turn.Level = reached;
    }
}
