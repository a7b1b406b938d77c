/*
 * Fits a queue place to the factory's menu: Draw runs the base drawing and then sets a look by
 * even or odd index, gains rise over the material image, and the no-room hint appears at the
 * factory's bounds.
 */
namespace Ostrel.Game.Windows;

/// <summary>A place of the queue in the menu around the factory.</summary>
public sealed class ProductionQueueRendererMobile : ProductionQueueRenderer
{
    protected override UILayerType HintLayer => UILayerType.BuildingMenuHint;

    protected override void Draw(QueuePlace place)
    {
        base.Draw(place);
        View.CurrentState = Index % 2 == 0 ? "FIRST" : "SECOND";
    }

    protected override IBaseControl PlaceOfSpeedupGain(Button speedup) => ImgMaterial;

    protected override void ShowNoRoom(string hint, Button collect) => TextHint.ShowAt(Item.Factory.Bounds, UILayerType.BuildingMenuLayer, hint);
}
