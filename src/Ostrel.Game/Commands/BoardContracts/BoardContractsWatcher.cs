namespace Ostrel.Game.Commands;

/// <summary>Keeps the contracts in step with the stock, and asks for new ones when a wait is over or a contract has lost its event.</summary>
public sealed class BoardContractsWatcher : BoardWatcher<BoardContractsModel>
{
    private readonly Pause _pause = new();

    /// <summary>It wants goods of an event that is over, and what the player has and expects does not cover them.</summary>
    public static bool ShouldSkip(BoardContractData contract, EventsModel events)
    {
        var ofEvents = contract.Requirements.Where(static wanted => wanted.IsEventMaterial).ToList();
        return ofEvents.Any(wanted => !events.IsActive(wanted.EventId)) && !ofEvents.All(static wanted => wanted.CanComplete);
    }

    protected override void Listen(EventMap events)
    {
        events.Map(Model, BoardContractsModelEvent.Changed, OnChanged);
        events.Map(GameContext.MaterialModel, MaterialModelEvent.Updated, OnMaterialUpdated);
        events.Map(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, _ => Model.DispatchChanged());
    }

    protected override int? Check(int now)
    {
        var contracts = Model.GetContracts();
        var nearestCooldown = contracts.Where(static slot => slot.Type == BoardContractType.Cooldown).Min(static slot => (int?)slot.GetCooldownEndTime());
        var isCooledDown = nearestCooldown <= now;
        if (!isCooledDown && !contracts.Any(static contract => contract.WantsGoods && ShouldSkip(contract, GameContext.EventsModel)))
        {
            _pause.Reset();
            return nearestCooldown;
        }
        if (_pause.Take(now) && !GameContext.CommunicationStack.QueuedTasks.OfType<BoardContractsUpdateTask>().Any())
            new BoardContractsSendUpdateCommand(forced: isCooledDown).Execute();
        return isCooledDown ? _pause.End : nearestCooldown;
    }

    private void OnMaterialUpdated(MaterialModelEvent updated)
    {
        Model.UpdateMaterials(GameContext.MaterialModel);
        Model.DispatchChanged();
    }
}
