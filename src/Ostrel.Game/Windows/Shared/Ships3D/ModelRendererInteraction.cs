namespace Ostrel.Game.Windows;

/// <summary>Brings the wheel and two fingers to a model, as long as they are over it.</summary>
public sealed class ModelRendererInteraction : UIInteractionService
{
    private readonly Ostrel3DModelRenderer _uiTarget;

    public ModelRendererInteraction(IStage stage, Ostrel3DModelRenderer renderer)
        : base(stage, dragTolerance: 0) => MainTarget = _uiTarget = renderer;

    protected override bool IsBlocked(double x, double y)
    {
        var scale = _uiTarget.Factory.Framework.DeviceScale;
        return !_uiTarget.IsSeenAt(x / scale, y / scale);
    }
}
