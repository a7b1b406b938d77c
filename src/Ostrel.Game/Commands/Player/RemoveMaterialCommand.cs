using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Throws whole units of a material away to make room.</summary>
public sealed class RemoveMaterialCommand(int materialId, double amount) : BaseCommand
{
    protected override void Run()
    {
        var units = (int)amount;
        if (units > 0 && Materials.RemoveMaterialPlayer(materialId, units))
            Tasks.AddTask(new RemoveMaterialTask { Id = materialId, Amount = units });
    }
}
