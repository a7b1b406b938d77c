using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Buys the sailors that a voyage lacks. With too few gems nothing happens.</summary>
public sealed class BuySailorsCommand(int sailors, int gems) : GuardedCommand
{
    public override bool IsAllowed => CanPayGems(gems);

    protected override void Act()
    {
        Materials.SubstractGems(gems, update: false);
        Tasks.AddTask(new BuySailorsTask(sailors));
        Materials.DispatchUpdate();
        GameContext.SailorsModel.AddSailors(sailors);
    }
}
