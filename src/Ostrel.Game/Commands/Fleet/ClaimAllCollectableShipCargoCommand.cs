using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Claims several cargoes at once, and books the sums that the caller has made of them.</summary>
public sealed class ClaimAllCollectableShipCargoCommand(
    IReadOnlyList<ShipCargoModel> cargo, double xp, double sailors, IReadOnlyDictionary<int, double> materials) : BaseCommand
{
    protected override void Run()
    {
        // Each claim is announced, and the window whose list this is may make it anew.
        foreach (var one in cargo.ToArray())
            new ClaimShipCargoCommand(one, isCollectAll: true).Execute();
        foreach (var (materialId, amount) in materials)
            Materials.AddMaterialPlayer(materialId, amount);
        if (xp > 0)
            Player.UpdateXp(xp);
        if (sailors > 0)
            GameContext.SailorsModel.AddSailors(sailors);
    }
}
