namespace Ostrel.Game.Scenes;

/// <summary>The chest that a visitor has for sale. It rides high and keeps its face to the player.</summary>
public sealed class ItemsOfferCargoView(ItemsOfferCargoModel model) : CargoView(model, startPos: 0, topPos: -10, bottomPos: -5, StartRotZ)
{
    private const double StartRotZ = 25;

    protected override Swing NextSwing()
    {
        var to = new GVector3D(Across(RotationX, 2, 6), Across(RotationY, 2, 6), StartRotZ + Across(RotationZ, 2, 6));
        return new Swing(to, Math.Abs(to.Z) * 0.5);
    }
}
