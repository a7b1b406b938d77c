using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Fills the houses up with sailors. With too few gems nothing happens.</summary>
public sealed class BuyMoreSailorsCommand(int sailors, int gems) : GuardedCommand
{
    public override bool IsAllowed => CanPayGems(gems);

    protected override void Act()
    {
        Materials.SubstractGems(gems, update: false);
        GameContext.SailorsModel.AddSailors(sailors);
        Materials.DispatchUpdate();
        Tasks.AddTask(new BuyMoreSailorsTask { Amount = sailors });
    }
}
