namespace Ostrel.Game.Commands;

/// <summary>Lets everybody look at a prestige cycle again whose pause is over.</summary>
public sealed class BoardContractPrestigeTypeCycleReset(BoardContractCycleData? cycle) : BoardCommand
{
    protected override void Act()
    {
        if (cycle?.IsPrestigeTypeAfterCooldown(Now) == true)
            Cycles.DispatchChanged();
    }
}
