/*
 * Check runs the command that the cycles' times call for and returns the next moment at which
 * something is due.
 */
namespace Ostrel.Game.Commands;

/// <summary>Follows the cycles through their beginnings, ends and pauses.</summary>
public sealed class BoardContractsCycleWatcher : BoardWatcher<BoardContractsCycleModel>
{
    protected override void Listen(EventMap events) => events.Map(Model, BoardContractsCycleModelEvent.Changed, OnChanged);

    protected override int? Check(int now)
    {
        if (Model.CurrentCycle?.IsPast(now) == true)
            new BoardContractCycleExpiredCommand().Execute();
        else if (Model.CurrentCycle?.IsPrestigeTypeAfterCooldown(now) == true)
            new BoardContractPrestigeTypeCycleReset(Model.CurrentCycle).Execute();
        if (Model.NextCycle?.IsReadyForCurrent(now) == true)
            new BoardContractCycleExpiredCommand().Execute();

        // Read only now, because the commands above may have replaced the current cycle.
        var current = Model.CurrentCycle;
        int?[] moments = [current?.IsPrestigeTypeInCooldown(now) == true ? current.CooldownEndTime : current?.EndTime, Model.NextCycle?.StartTime];
        // Nulls, past moments and the end time 0 of an endless cycle drop out: at 100, the moments
        // 0 and 160 give 160. With nothing left, Min returns null.
        return moments.Where(moment => moment > now).Min();
    }
}
