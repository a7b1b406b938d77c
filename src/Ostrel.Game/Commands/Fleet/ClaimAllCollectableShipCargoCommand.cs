namespace Ostrel.Game.Commands;

/// <summary>Claims several cargoes at once.</summary>
public sealed class ClaimAllCollectableShipCargoCommand(IReadOnlyList<ShipCargoModel> cargo) : BaseCommand
{
    protected override void Run()
    {
        // Each claim is announced, and the window whose list this is may make it anew.
        foreach (var one in cargo.ToArray())
            new ClaimShipCargoCommand(one, isCollectAll: true).Execute();
    }
}
