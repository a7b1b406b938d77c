namespace Ostrel.Game.Scenes;

/// <summary>Runs what belongs to leaving one state and entering the next. Either may switch again.</summary>
public sealed class TreasureHuntStateMachine
{
    private readonly Dictionary<TreasureHuntState, (Action Enter, Action? Exit)> _idToStateMap = [];

    public TreasureHuntState CurrentState { get; private set; }

    /// <summary>A state in which nothing is to be done needs no entry.</summary>
    public void MapState(TreasureHuntState id, Action enter, Action? exit = null) => _idToStateMap[id] = (enter, exit);

    public void SwitchToState(TreasureHuntState id)
    {
        if (id == CurrentState)
            return;
        _idToStateMap.GetValueOrDefault(CurrentState).Exit?.Invoke();
        CurrentState = id;
        _idToStateMap.GetValueOrDefault(id).Enter?.Invoke();
    }
}
