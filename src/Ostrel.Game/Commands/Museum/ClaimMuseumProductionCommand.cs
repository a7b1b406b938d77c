namespace Ostrel.Game.Commands;

/// <summary>Takes the coins of the turns that have passed in the museum.</summary>
public sealed class ClaimMuseumProductionCommand(bool startNextCycle) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<ClaimMuseumProductionCommand>();

    protected override void Run()
    {
        var museum = GameContext.MuseumModel;
        // The next cycle is counted from this very second, so the claim must be too.
        museum.UpdatePassedTurns();
        var (cycles, coins) = (museum.PassedTurns, Math.Floor(museum.ProductionAmount));
        Log.Info("Confirming {0} cycles in museum, start next: {1}", cycles, startNextCycle ? "true" : "false");
        if (cycles > 0)
            Materials.AddMaterialPlayer(Material.Coin, coins);
        if (startNextCycle)
            museum.StartCycles();
        else
            museum.StartTime = 0;
        Tasks.AddTask(new ConfirmMuseumTask(cycles) { Deed = coins > 0 ? new Deed(Goods: [new Goods(Material.Coin, coins)]) : null });
    }
}
