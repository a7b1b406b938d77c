namespace Ostrel.Game.Commands;

/// <summary>Buys the sailors that a voyage lacks. With too few gems nothing happens.</summary>
public class BuySailorsCommand(int sailors, int gems) : GuardedCommand
{
    public override bool IsAllowed => CanPayGems(gems);

    protected override void Act()
    {
        Tasks.AddTask(CreateTask(sailors));
        Materials.SubstractGems(gems);
        GameContext.SailorsModel.AddSailors(sailors);
    }

    protected virtual BaseTask CreateTask(int amount) => new BuySailorsTask(amount);
}
