namespace Ostrel.Game.Commands;

/// <summary>The time of a renovation is over. Nothing stored changes; the city only has to look again.</summary>
public sealed class DecorationFinishedRenovationCommand(string slotKey) : DecorationCommand(slotKey)
{
    protected override void Act() => Decorations.DispatchChanged();
}
