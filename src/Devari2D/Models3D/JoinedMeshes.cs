using System.Numerics;

namespace Devari2D;

/// <summary>Parts of a scene that rest on one another as one mesh, for each choice of them that was ever drawn: one draw for a ship.</summary>
internal sealed class JoinedMeshes(G3DModel[] models) : IDisposable
{
    private const int MostParts = 64;

    private readonly Dictionary<ulong, IMesh> _meshes = [];

    /// <summary>A bit for each visible part that is drawn just like the first of them; none unless there are several.</summary>
    public static ulong Choose(ReadOnlySpan<G3DPart> parts)
    {
        G3DModel? first = null;
        var (chosen, vertices) = (0ul, 0);
        for (var i = 0; i < Math.Min(parts.Length, MostParts); i++)
        {
            if (parts[i] is not { Visible: true, Matrix: null, UseSceneLighting: true, Model: { IsOpaque: true, Texture: not null } model }
                || parts[i].Sway != default)
            {
                continue;
            }
            first ??= model;
            if (model.Texture.Page != first.Texture!.Page || model.Matrix != first.Matrix || vertices + model.Vertices.Length > ushort.MaxValue)
                continue;
            chosen |= 1ul << i;
            vertices += model.Vertices.Length;
        }
        return BitOperations.PopCount(chosen) > 1 ? chosen : 0;
    }

    public static bool Holds(ulong chosen, int index) => index < MostParts && (chosen >> index & 1) != 0;

    public IMesh Get(ulong chosen, IGraphicsDevice device)
    {
        if (!_meshes.TryGetValue(chosen, out var mesh))
            _meshes[chosen] = mesh = Join(chosen, device);
        return mesh;
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes.Values)
            mesh.Dispose();
        _meshes.Clear();
    }

    private IMesh Join(ulong chosen, IGraphicsDevice device)
    {
        var (vertices, indices) = (new List<Vertex3D>(), new List<ushort>());
        for (var i = 0; i < models.Length; i++)
        {
            if (!Holds(chosen, i))
                continue;
            foreach (var index in models[i].Indices)
                indices.Add((ushort)(vertices.Count + index));
            vertices.AddRange(models[i].Vertices);
        }
        return device.CreateMesh([.. vertices], [.. indices]);
    }
}
