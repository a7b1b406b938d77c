namespace Ostrel.Game.Commands;

/// <summary>Books a paid chest at the server's next answer, whether or not a window still shows it.</summary>
public sealed class ItemsOfferDelivery
{
    private readonly CommunicationStack _stack = GameContext.CommunicationStack;
    private readonly IReadOnlyList<ItemsOfferRewardData> _rewards;
    private readonly int _waitingFor;

    /// <summary>To be made before the purchase is sent.</summary>
    public ItemsOfferDelivery(IReadOnlyList<ItemsOfferRewardData> rewards)
    {
        (_rewards, _waitingFor) = (rewards, _stack.CollectionId);
        _stack.AddEventListener(CommunicationStackEvent.ResponseRecieved, OnTasksResponseRecieved);
    }

    public UISignal0 OnArrived { get; } = new();

    private void OnTasksResponseRecieved(CommunicationStackEvent answer)
    {
        if (answer.CollectionId < _waitingFor)
            return;
        _stack.RemoveEventListener(CommunicationStackEvent.ResponseRecieved, OnTasksResponseRecieved);
        OnArrived.Dispatch();
        new AddItemsOfferRewardsCommand(_rewards).Execute();
    }
}
