namespace Ostrel.Game.Commands;

/// <summary>
/// Sends a ship to a place of the sea map. Whether she may go depends on what the player has chosen there, which only the
/// <see cref="Errand"/> knows: play goes through <see cref="Errand.Send(bool)"/>, and this has no conditions of its own.
/// </summary>
/// <param name="sailorsUsed">What the voyage costs; the crew does not come back.</param>
public abstract class SendShipCommand(ShipModel ship, int sailorsUsed) : BaseCommand
{
    protected ShipModel Ship { get; } = ship;

    protected int SailorsUsed { get; } = sailorsUsed;

    /// <summary>The level that prices the voyage.</summary>
    protected virtual int VoyageLevel => Player.Level;

    /// <summary>What the ship takes from the player; null for nothing.</summary>
    public virtual BaseChangeData? Cost() => SailorsUsed >= 1 ? Sailors() : null;

    protected override void Run()
    {
        var task = CreateTask();
        task.Deed = new Deed(Crew: SailorsUsed, Rarity: CaptainRarity());
        Tasks.AddTask(task);

        var voyage = CreateVoyage();
        (voyage.SentTimestamp, voyage.SailorsUsed, voyage.PlayerLevel) = (Now, SailorsUsed, VoyageLevel);
        voyage.MapLocation.Expect(voyage);
        GameContext.VesselsModel.SendShipToMapLocation(Ship.ObjectId, voyage, Player.Level);

        if (Cost() is { } cost)
            new CollectResourcesAndXpCommand(cost).Execute();
    }

    protected abstract BaseTask CreateTask();

    /// <summary>What is special about the voyage.</summary>
    protected abstract BaseShipData CreateVoyage();

    protected BaseChangeData Sailors() => new OneResourceChangeData { ObjectType = ObjectType.Sailor, Amount = -SailorsUsed };

    protected BaseChangeData GoodsAndSailors(int materialId, int amount) => SailorsUsed < 1
        ? new OneResourceChangeData { ObjectType = ObjectType.Material, DefId = materialId, Amount = -amount }
        : new TwoResourcesChangeData
        {
            ObjectType = ObjectType.Material,
            DefId = materialId,
            Amount = -amount,
            ObjectType2 = ObjectType.Sailor,
            Amount2 = -SailorsUsed,
        };

    private int CaptainRarity() => (GameContext.Features.IsEnabled(Feature.NewCaptains) ? Ship.CaptainNew?.Rarity : Ship.Captain?.Rarity) ?? 0;
}
