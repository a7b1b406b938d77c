namespace Ostrel.Game.Commands;

/// <summary>Fills the houses up with sailors.</summary>
public sealed class BuyMoreSailorsCommand(int sailors, int gems) : BuySailorsCommand(sailors, gems)
{
    protected override BaseTask CreateTask(int amount) => new BuyMoreSailorsTask { Amount = amount };
}
