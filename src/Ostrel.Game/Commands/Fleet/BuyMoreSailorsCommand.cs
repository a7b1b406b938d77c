using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Fills the houses up with sailors. With too few gems nothing happens.</summary>
public sealed class BuyMoreSailorsCommand(int sailors, int gems) : BaseCommand
{
    protected override void Run()
    {
        if (!Materials.RemoveMaterialPlayer(Material.Gem, gems, update: false))
            return;
        GameContext.SailorsModel.AddSailors(sailors);
        Materials.DispatchUpdate();
        Tasks.AddTask(new BuyMoreSailorsTask { Amount = sailors });
    }
}
