namespace Ostrel.Game.Commands;

/// <summary>Gives the city all its decoration slots, as ruins.</summary>
public sealed class DecorationsInitializeCommand : BaseCommand
{
    protected override void Run()
    {
        // Each slot is built from its definition alone, with no saved progress; a definition
        // without a key is skipped, as nothing could look it up.
        foreach (var definition in GameContext.Definitions.GetAll<DecorationSlotDefinition>(ObjectType.DecorationSlot))
        {
            if (definition.Key is { } key)
                GameContext.Decorations.SetSlotData(key, new DecorationSlotData(definition));
        }
        // Announced once after the loop, so listeners see the full set.
        GameContext.Decorations.DispatchChanged();
    }
}
