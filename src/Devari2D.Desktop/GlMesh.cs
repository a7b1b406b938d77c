/*
 * Keeps the GL names of one model's geometry and tells which stage pixels the model may cover and
 * how far it moves between two states. Both answers come from FindCorners, which projects the
 * eight corners of the mesh's bounding box, so their cost does not grow with the number of
 * vertices. Dispose leaves the deletion to the device.
 */
using System.Drawing;
using System.Numerics;

namespace Devari2D.Desktop;

internal sealed class GlMesh(GlGraphicsDevice device, uint vertexArray, uint vertices, uint indices, uint indexCount, Vector3 lowest, Vector3 highest)
    : IMesh
{
    private const int Corners = 8;

    private bool _disposed;

    public uint VertexArray => vertexArray;

    public uint IndexCount => indexCount;

    /// <summary>The pixels of the stage that it may touch.</summary>
    public Rectangle PlaceOn(in ModelState state)
    {
        Span<Vector2> corners = stackalloc Vector2[Corners];
        FindCorners(state, corners);
        // Starting from a corner, not from zero, keeps the stage's origin out of the rectangle.
        var (start, end) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (start, end) = (Vector2.Min(start, corner), Vector2.Max(end, corner));
        // Rounding goes outwards, so that partly covered pixels count: 3.2 to 7.1 becomes 3 to 8.
        return Rectangle.FromLTRB((int)MathF.Floor(start.X), (int)MathF.Floor(start.Y), (int)MathF.Ceiling(end.X), (int)MathF.Ceiling(end.Y));
    }

    /// <summary>How many pixels lie at most between the two places of any of its points.</summary>
    public float Distance(in ModelState from, in ModelState to)
    {
        Span<Vector2> starts = stackalloc Vector2[Corners], ends = stackalloc Vector2[Corners];
        FindCorners(from, starts);
        FindCorners(to, ends);
        var longest = 0f;
        for (var corner = 0; corner < Corners; corner++)
            longest = MathF.Max(longest, Vector2.Distance(starts[corner], ends[corner]));
        return longest;
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        device.DeleteMeshLater(vertexArray, vertices, indices);
    }

    private void FindCorners(in ModelState state, Span<Vector2> corners)
    {
        var toStage = state.World * state.Camera;
        // The vertex shader may shift a point either way, or not at all, so the box grows by the
        // absolute sway on both sides.
        var sway = Vector3.Abs(new Vector3(state.Sway.X, state.Sway.Y, state.Sway.Z));
        var (from, to) = (lowest - sway, highest + sway);
        for (var corner = 0; corner < Corners; corner++)
        {
            // Bits 0, 1 and 2 choose x, y and z: corner 5 takes the high x, the low y and the high
            // z.
            var place = Vector3.Transform(
                new Vector3((corner & 1) == 0 ? from.X : to.X, (corner & 2) == 0 ? from.Y : to.Y, (corner & 4) == 0 ? from.Z : to.Z), toStage);
            corners[corner] = new Vector2(place.X, place.Y);
        }
    }
}
