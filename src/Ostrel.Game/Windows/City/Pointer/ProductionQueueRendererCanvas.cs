namespace Ostrel.Game.Windows;

/// <summary>A place of the queue in the plain window of a factory, which hides the building: everything is said over the buttons.</summary>
public sealed class ProductionQueueRendererCanvas : ProductionQueueRenderer
{
    protected override UILayerType HintLayer => UILayerType.WindowHint;

    protected override IBaseControl PlaceOfSpeedupGain(Button speedup) => speedup;

    protected override void ShowNoRoom(string hint, Button collect) => HintAt(collect, hint);
}
