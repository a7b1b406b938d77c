using System.Numerics;

namespace Devari2D;

/// <summary>Models with their textures, shared by all that draw them. What differs between two views is in their poses.</summary>
public sealed class G3DScene
{
    private readonly G3DNode[] _nodes;
    private readonly G3DModel[] _models;
    private readonly JoinedMeshes _joined;

    internal G3DScene(G3DNode[] nodes)
    {
        _nodes = nodes;
        _models = [.. nodes.OfType<G3DModel>()];
        _joined = new JoinedMeshes(_models);
    }

    public IReadOnlyList<G3DModel> Models => _models;

    /// <summary>Textures and models, always in the same order.</summary>
    public IReadOnlyList<G3DNode> GetNodes() => _nodes;

    public IEnumerable<G3DModel> GetOpaqueModels() => _models.Where(model => model.IsOpaque);

    /// <summary>Each model takes its texture by the id in its texture node.</summary>
    public void Invalidate()
    {
        foreach (var model in _models)
        {
            if (model.TextureNode is { RelativePath: var id })
                model.Texture = GTextureManager.GetTexture(id) ?? throw new InvalidDataException($"3D scene without its texture {id}");
        }
    }

    /// <summary>Draws now, under the camera and the mask of the running 2D pass.</summary>
    public void Render(GMatrix3D cameraMatrix, ModelPass pass, G3DPose pose)
    {
        var context = Engine.Instance.Context;
        if (context.IsHidden)
            return;
        var state = new ModelState
        {
            Camera = cameraMatrix.Value * context.ModelView(),
            Clip = context.Clip,
            Pass = pass,
            LightDirection = Vector3.Normalize(
                new Vector3((float)pose.LightDirection.X, (float)pose.LightDirection.Y, (float)pose.LightDirection.Z)),
        };
        var parts = pose.PartsToDraw;
        var joined = JoinedMeshes.Choose(parts);
        for (var i = 0; i < parts.Length; i++)
        {
            var (part, isJoined) = (parts[i], JoinedMeshes.Holds(joined, i));
            if (!part.Visible || part.Model.Texture is not { } texture || (isJoined && i != BitOperations.TrailingZeroCount(joined)))
                continue;
            state.Texture = texture.Page;
            state.World = part.Matrix is { } matrix
                ? part.Model.Matrix * matrix.Value * pose.SceneMatrix.Value
                : part.Model.Matrix * pose.SceneMatrix.Value;
            state.Ambient = part.UseSceneLighting ? ToVector(pose.AmbientColor) : Vector4.One;
            state.Light = part.UseSceneLighting ? ToVector(pose.LightColor) : Vector4.Zero;
            state.Sway = new Vector4((float)part.Sway.X, (float)part.Sway.Y, (float)part.Sway.Z, part.Model.LowestZ);
            state.Tint = ToVector(part.UseSceneLighting ? pose.TintColor : part.Tint);
            context.Graphics.Frame.Model(isJoined ? _joined.Get(joined, context.Graphics) : part.Model.GetMesh(context.Graphics), state);
        }
    }

    /// <summary>Where a point of a placed scene is seen, in 2D world units.</summary>
    public static GPoint ProjectPoint(GVector3D point, GMatrix3D sceneMatrix, GMatrix3D cameraMatrix)
    {
        var seen = cameraMatrix.TransformVector(sceneMatrix.TransformVector(point));
        return new GPoint(seen.X, seen.Y);
    }

    /// <summary>Frees the meshes; the textures belong to those who registered them.</summary>
    public void Dispose()
    {
        foreach (var model in _models)
            model.Dispose();
        _joined.Dispose();
    }

    private static Vector4 ToVector(GFloat4 value) => new((float)value.X, (float)value.Y, (float)value.Z, (float)value.W);
}
