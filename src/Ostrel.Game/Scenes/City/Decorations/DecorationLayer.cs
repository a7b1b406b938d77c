namespace Ostrel.Game.Scenes;

/// <summary>Some of the decoration slots, at their depth among the layers.</summary>
public sealed class DecorationLayer(DecorationPositionsMap positions, DecorationsLayerRenderer renderer) : CityLayerRenderer(Decorations)
{
    public bool ContainsKey(string key) => positions.HasPosition(key);

    public override void Render(in CityFrame frame) => renderer.Render(frame, this);
}
