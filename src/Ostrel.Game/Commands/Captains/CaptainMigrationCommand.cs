namespace Ostrel.Game.Commands;

/// <summary>Pays the experience for which the captains of the older kind were dismissed.</summary>
public sealed class CaptainMigrationCommand(double xp) : BaseCommand
{
    protected override void Run() => Book(ObjectType.Xp, 0, xp);
}
