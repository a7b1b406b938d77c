namespace Ostrel.Game.Windows;

/// <summary>Counts down to the moment from which the bar runs again.</summary>
public abstract class CycleCoolDownState : BaseViewController, ICycleState
{
    [Component] private IHaveText lblCountdown = null!;

    public void Update(BoardContractCycleData? cycle) => CountdownOf(lblCountdown).Start(cycle is null ? 0 : StartOf(cycle), style: CountdownStyle.Clock);

    protected abstract int StartOf(BoardContractCycleData cycle);
}

/// <summary>The pause after a prestige cycle's chest.</summary>
public sealed class PrestigeTypeCycleCoolDownState : CycleCoolDownState
{
    protected override int StartOf(BoardContractCycleData cycle) => cycle.CooldownEndTime;
}

/// <summary>The wait for the next cycle of the calendar.</summary>
public sealed class TimeTypeCycleCoolDownState : CycleCoolDownState
{
    protected override int StartOf(BoardContractCycleData cycle) => cycle.StartTime;
}
