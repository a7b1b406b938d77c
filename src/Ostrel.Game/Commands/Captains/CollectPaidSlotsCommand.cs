namespace Ostrel.Game.Commands;

/// <summary>Books the recruitment slots that the store was paid for, as far as their contents have come.</summary>
public sealed class CollectPaidSlotsCommand : BaseCommand
{
    protected override void Run()
    {
        var model = GameContext.CaptainsNewModel;
        // Booking one may lead here again, so the list is asked anew each time.
        while (model.PaidSlotIds.Select(model.GetGachaSlot).FirstOrDefault(static slot => slot is { IsLoading: false }) is { } slot)
            new BuyCaptainShardCommand(slot).Execute();
    }
}
