using System.Drawing;
using System.Numerics;

namespace Devari2D.Desktop;

internal sealed class GlMesh(GlGraphicsDevice device, uint vertexArray, uint vertices, uint indices, uint indexCount, Vector3 lowest, Vector3 highest)
    : IMesh
{
    private bool _disposed;

    public uint VertexArray => vertexArray;

    public uint IndexCount => indexCount;

    /// <summary>The pixels of the stage that it may touch.</summary>
    public Rectangle PlaceOn(in ModelState state)
    {
        var toStage = state.World * state.Camera;
        var sway = Vector3.Abs(new Vector3(state.Sway.X, state.Sway.Y, state.Sway.Z));
        var (from, to) = (lowest - sway, highest + sway);
        var (start, end) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            var place = Vector3.Transform(
                new Vector3((corner & 1) == 0 ? from.X : to.X, (corner & 2) == 0 ? from.Y : to.Y, (corner & 4) == 0 ? from.Z : to.Z), toStage);
            (start, end) = (Vector2.Min(start, new Vector2(place.X, place.Y)), Vector2.Max(end, new Vector2(place.X, place.Y)));
        }
        return Rectangle.FromLTRB((int)MathF.Floor(start.X), (int)MathF.Floor(start.Y), (int)MathF.Ceiling(end.X), (int)MathF.Ceiling(end.Y));
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        device.DeleteMeshLater(vertexArray, vertices, indices);
    }
}
