namespace Devari2D.Desktop;

internal sealed class GlMesh(GlGraphicsDevice device, uint vertexArray, uint vertices, uint indices, uint indexCount) : IMesh
{
    private bool _disposed;

    public uint VertexArray => vertexArray;

    public uint IndexCount => indexCount;

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        device.DeleteMeshLater(vertexArray, vertices, indices);
    }
}
