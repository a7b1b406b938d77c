namespace Ostrel.Game.Scenes;

/// <summary>A wreck without a picture of its own looks like any wreck.</summary>
public sealed class ShipwreckView(MapLocationModel wreck) : MapLocationView(wreck)
{
    public override int ObjectId => Model.ObjectId;

    protected override GTexture? GetTexture(string? atlas) => base.GetTexture(atlas) ?? MapLayerRenderer.Picture(atlas, "shipwreck");
}
