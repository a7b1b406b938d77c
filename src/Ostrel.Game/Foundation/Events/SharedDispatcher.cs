namespace Ostrel.Game.Foundation;

/// <summary>What concerns the whole game and belongs to no model.</summary>
public sealed class SharedDispatcher : IDisposable
{
    public UISignal0 PlacementStarted { get; } = new();

    public UISignal0 PlacementFinished { get; } = new();

    /// <summary>The building that is being placed hangs on the pointer now, or no longer.</summary>
    public UISignal0 PlacementDragged { get; } = new();

    public UISignal0 DecorationStarted { get; } = new();

    public UISignal0 DecorationFinished { get; } = new();

    /// <summary>The building, ship, boat, cargo or barrel that was tapped, before the tap is acted upon.</summary>
    public UISignal1<object> InteractableClicked { get; } = new();

    public UISignal1<object> InteractableOver { get; } = new();

    public UISignal1<object> InteractableOut { get; } = new();

    /// <summary>The boat whose bubble was tapped: the same as a tap on the boat.</summary>
    public UISignal1<object> BoatCargoCollect { get; } = new();

    public UISignal0 AppInitFinished { get; } = new();

    public UISignal0 AppDisposeStarted { get; } = new();

    public void Dispose()
    {
        ReadOnlySpan<IUISignal> signals =
        [
            PlacementStarted, PlacementFinished, PlacementDragged, DecorationStarted, DecorationFinished, InteractableClicked, InteractableOver,
            InteractableOut, BoatCargoCollect, AppInitFinished, AppDisposeStarted,
        ];
        foreach (var signal in signals)
            signal.RemoveAll();
    }
}
