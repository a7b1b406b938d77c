namespace Ostrel.Game.UI;

/// <summary>
/// Names a kind of view and says how it is placed. Each view that is shown has a copy of its own: it stands for this one
/// view, and its controller may change it.
/// </summary>
public sealed partial class UIView
{
    private UIView(string modelName, bool isCoveringScreen)
    {
        ModelName = modelName;
        IsCoveringScreen = isCoveringScreen;
    }

    /// <summary>The name of the layout.</summary>
    public string ModelName { get; }

    /// <summary>Windows that wait for a free screen wait for this one.</summary>
    public bool IsCoveringScreen { get; }

    /// <summary>The view grows and shrinks with the stage.</summary>
    public bool AutoResize { get; set; }

    /// <summary>False: only the controller moves the view.</summary>
    public bool AutoPosition { get; set; } = true;

    /// <summary>The point of the target at which the view hangs, in parts of the target's size or else in its units.</summary>
    public double TargetRelativeX { get; set; } = 0.5;

    public double TargetRelativeY { get; private set; } = 0.5;

    public bool TargetRelativePercent { get; private set; } = true;

    /// <summary>The point of the view that lies on the target's point, in parts of the view's size; it may lie outside.</summary>
    public double ViewRelativeX { get; set; } = 0.5;

    public double ViewRelativeY { get; set; } = 0.5;

    /// <summary>The scene below gets what is tapped here.</summary>
    public bool FailHitTest { get; private set; }

    /// <summary>The view comes and goes softly on any layer, as windows do.</summary>
    public bool Fades { get; private set; }

    /// <summary>The whole view is kept in the free area, also when its place is not in it.</summary>
    public bool StaysInSight { get; private set; }

    /// <summary>The view is kept in the free area as far as it still points at its target, and fades where the main display lies over it.</summary>
    public bool IsBubble { get; private set; }

    /// <summary>The view stands on the stage; otherwise it follows a place of the scene.</summary>
    public bool OnStage { get; internal set; }

    public UIView TargetRelative(double x, double y, bool percent = true)
    {
        (TargetRelativeX, TargetRelativeY, TargetRelativePercent) = (x, y, percent);
        return this;
    }

    public UIView ViewRelative(double x, double y)
    {
        (ViewRelativeX, ViewRelativeY) = (x, y);
        return this;
    }

    public UIView Clone()
    {
        var clone = (UIView)MemberwiseClone();
        clone.OnStage = false;
        return clone;
    }

    public override string ToString() => ModelName;

    private UIView SetFades()
    {
        Fades = true;
        return this;
    }

    private UIView SetStaysInSight()
    {
        StaysInSight = true;
        return this;
    }

    private UIView SetBubble()
    {
        IsBubble = true;
        return this;
    }

    private UIView SetFailHitTest()
    {
        FailHitTest = true;
        return this;
    }
}
