namespace Ostrel.Game.Commands;

/// <summary>Takes the cycles of the login, and finds the one that counts and the one that comes.</summary>
public sealed class BoardContractCyclesInitializeCommand(JsonView? data) : BoardCommand
{
    protected override void Act()
    {
        var definitions = GameContext.Definitions;
        var cycles = BoardContractCycleFactory.CreateCycles(data?.Array("item") ?? [], definitions);
        Cycles.SetData(cycles);
        Cycles.SetCurrentCycle(
            BoardContractCycleData.FindCurrentCycle(Now, cycles) ?? BoardContractCycleFactory.CreateCurrentCycleFromDefinition(Now, definitions));
        Cycles.SetNextCycle(BoardContractCycleFactory.CreateNextCycleFromDefinition(Now, definitions));
        Cycles.DispatchChanged();
    }
}
