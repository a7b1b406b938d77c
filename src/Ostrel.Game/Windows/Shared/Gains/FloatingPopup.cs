namespace Ostrel.Game.Windows;

/// <summary>Something that rises and fades. It closes when the last of its movements has ended, and at once when it has nothing to show.</summary>
public abstract class FloatingPopup<TData> : Window<TData>
{
    private const double FadeTime = 1;

    /// <summary>So far it rises even from the upper edge of a window.</summary>
    private const double LeastWay = 30;

    private int _running;

    protected sealed override void Begin(TData data)
    {
        Launch(data);
        if (_running == 0)
            Close();
        else
            GameContext.UI.Rise(Id);
    }

    /// <summary>Builds what is shown and sets it going.</summary>
    protected abstract void Launch(TData data);

    /// <summary>Slows down on its way, and fades in its last second.</summary>
    /// <param name="height">By which the control reaches above its origin.</param>
    protected void Float(IBaseControl control, double way, double seconds, double height = 0)
    {
        // Over the counters it would read as if it were paid in coins or gems.
        if (Id.OnStage)
            way = Math.Clamp(control.LocalToGlobal(default).Y - height - GameContext.UI.FreeArea.Y, LeastWay, way);
        Run(GTween.Create(control).MoveY(control.Y - way, seconds, GQuad.EaseOut));
        Run(GTween.Create(control).Delay(seconds - FadeTime).FadeTo(0, FadeTime));
    }

    protected void Run(GTweenStep lastStep)
    {
        _running++;
        MapTween(lastStep.OnComplete(OnTweenEnded));
    }

    /// <summary>An empty group at the origin of the view.</summary>
    protected UIGroup AddGroup()
    {
        var group = GameContext.UIFramework.CreateGroup();
        ((ICanHaveChildren)View.Root!).AddChild(group);
        return group;
    }

    private void OnTweenEnded()
    {
        if (--_running == 0)
            Close();
    }
}
