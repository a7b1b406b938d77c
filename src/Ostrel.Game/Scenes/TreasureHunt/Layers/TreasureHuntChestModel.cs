/*
 * Loads a model once and places it anew by the given view at each Render, so that one instance can
 * serve many chests in turn.
 */
namespace Ostrel.Game.Scenes;

/// <summary>One kind of chest, shut. It is drawn once for every chest of that kind.</summary>
public sealed class TreasureHuntChestModel : IDisposable
{
    private const string ClosedName = "Model::CLOSED";
    private const double Scale = 0.5;
    private const double Draught = 5;

    private readonly PlacedModel _body = new();

    public TreasureHuntChestModel(string modelName) => _body.Load(GameContext.AssetStorage.GetG3dScene(modelName), static pose =>
    {
        // Parts that are not opaque are left as they are; of the opaque ones only those with the
        // closed name stay visible.
        foreach (var part in pose.Parts.Where(static part => part.Model.IsOpaque))
            part.Visible = part.Model.Name == ClosedName;
    });

    public void Render(GMatrix3D cameraMatrix, IAnimationView view)
    {
        // Set 5 lower than the view says, so that the bottom dips below the surface.
        _body.Place(Scale, view.IsoX, view.IsoY, view.IsoZ - Draught, view.RotationX, view.RotationY, view.RotationZ);
        _body.Render(cameraMatrix, ModelPass.Normal, 1);
    }

    public void Dispose() => _body.Release();
}
