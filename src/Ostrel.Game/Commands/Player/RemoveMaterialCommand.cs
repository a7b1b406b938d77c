namespace Ostrel.Game.Commands;

/// <summary>Throws whole units of a material away to make room.</summary>
public sealed class RemoveMaterialCommand(int materialId, double amount) : GuardedCommand
{
    private readonly int _units = (int)amount;

    public override bool IsAllowed => _units > 0 && Materials.GetAmount(materialId) >= _units;

    protected override void Act()
    {
        Materials.RemoveMaterialPlayer(materialId, _units);
        Tasks.AddTask(new RemoveMaterialTask { Id = materialId, Amount = _units });
    }
}
