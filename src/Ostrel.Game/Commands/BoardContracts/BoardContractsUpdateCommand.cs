namespace Ostrel.Game.Commands;

/// <summary>Pins up what the server has sent.</summary>
public sealed class BoardContractsUpdateCommand(JsonView? data) : BoardCommand
{
    public const int FirstSlotId = 1;

    protected override void Act()
    {
        var selected = Contracts.SelectedContract?.SlotId ?? FirstSlotId;
        var contracts = BoardContractFactory.CreateDefinitions(data?.Array("item") ?? [], GameContext.Definitions);
        Contracts.SetData(contracts.Where(static contract => !IsOutdated(contract.SlotId)));
        Contracts.UpdateMaterials(Materials);
        Contracts.SetSelectedContract(selected);
        Contracts.DispatchChanged();
    }

    /// <summary>The server has not yet heard what the player did with the slot. Its word would put the contract up a second time.</summary>
    private static bool IsOutdated(int slotId) => Tasks.QueuedTasks.OfType<BoardSlotTask>().Any(task => task.SlotId == slotId);
}
