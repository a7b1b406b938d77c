namespace Ostrel.Game.Scenes;

// The drawing: mirror images first, then the unseen surface that hides what is under water, then the things themselves.
public sealed partial class VesselLayerRenderer
{
    private readonly GMatrix3D _cameraMatrix3D = CityScreen.CreateCameraMatrix();
    private readonly GMatrix3D _reflectionMatrix = CityScreen.CreateCameraMatrix().PrependScale(1, 1, -1);
    private readonly GMatrix3D _waterMatrix = CityScreen.CreateCameraMatrix().PrependScale(2, 2, 1);
    private readonly WaterPlane _waterPlane = new();
    private readonly IReadOnlyList<WaterView>[] _kinds;

    /// <summary>Those in the picture of this frame.</summary>
    private readonly List<WaterView> _seen = [];

    public override void Render(in CityFrame frame)
    {
        UpdateViews(frame);
        if (!GameContext.AppService.Render)
            return;
        Particles.UpdateAndRender(frame.DeltaTime, frame.Context, ParticleSystemsManager.BottomLayer);
        if (_seen.Count > 0)
        {
            // What floats deep is not mirrored: its faint second picture is the part of it that lies under water.
            foreach (var view in _seen)
                view.Render(view is FloatingView ? _cameraMatrix3D : _reflectionMatrix, ModelPass.Reflection);
            frame.Context.ClearDepth();
            _waterPlane.Render(_waterMatrix, frame.Left, frame.Top);
            foreach (var view in _seen)
                view.Render(_cameraMatrix3D, ModelPass.Normal);
        }
        Particles.UpdateAndRender(frame.DeltaTime, frame.Context, ParticleSystemsManager.TopLayer);
    }

    private void UpdateViews(in CityFrame frame)
    {
        _seen.Clear();
        foreach (var views in _kinds)
        {
            for (var i = 0; i < views.Count; i++)
            {
                var view = views[i];
                view.Update(frame.DeltaTime);
                if (!view.IsSeen(frame))
                    continue;
                view.Place();
                _seen.Add(view);
            }
        }
    }
}
