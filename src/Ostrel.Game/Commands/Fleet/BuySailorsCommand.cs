using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Buys the sailors that a voyage lacks. With too few gems nothing happens.</summary>
public sealed class BuySailorsCommand(int sailors, int gems) : BaseCommand
{
    protected override void Run()
    {
        if (!Materials.RemoveMaterialPlayer(Material.Gem, gems, update: false))
            return;
        Tasks.AddTask(new BuySailorsTask(sailors));
        Materials.DispatchUpdate();
        GameContext.SailorsModel.AddSailors(sailors);
    }
}
