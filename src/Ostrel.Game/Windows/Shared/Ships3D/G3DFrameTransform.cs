namespace Ostrel.Game.Windows;

/// <summary>What moves a model from frame to frame.</summary>
public abstract class G3DFrameTransform
{
    public virtual G3DSceneComponent? Target
    {
        get;
        set
        {
            field?.FrameUpdate = null;
            field = value;
            value?.FrameUpdate = this;
            Update();
        }
    }

    public abstract void Update();
}
