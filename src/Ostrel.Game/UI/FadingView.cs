namespace Ostrel.Game.UI;

/// <summary>
/// A window with the shade behind it, or a menu without one. It comes and goes softly, and yet it can be used from its first
/// moment, and nothing waits for one that leaves.
/// </summary>
internal sealed class FadingView(View view, UIGroup? shade)
{
    private const double FadeTime = 0.12;
    private const double SwellTime = 0.18;

    /// <summary>A window swells into its size, and shrinks a little as it goes.</summary>
    private const double FirstScale = 0.9, LastScale = 0.96;
    private const double FirstAlpha = 0.2;

    private GTweenStep? _motion;
    private GTweenStep? _shading;

    public View View => view;

    public UIGroup? Shade => shade;

    /// <summary>A view as large as the stage only fades.</summary>
    private bool IsWindow { get; set; }

    /// <summary>It shows itself.</summary>
    public void Open(bool isWindow)
    {
        IsWindow = isWindow;
        var look = view.Root.AnimationData;
        look.Alpha = FirstAlpha;
        if (isWindow)
            look.ScaleX = look.ScaleY = FirstScale;
        _motion = Change(look, 1, 1, SwellTime, GBack.EaseOut);
    }

    /// <summary>Only the topmost view of a layer has its shade, so that the scene is never darkened twice.</summary>
    public void ShowShade(bool shown)
    {
        GTween.Abort(_shading);
        if (shade is not null)
            _shading = GTween.Create(shade).FadeTo(shown ? 1 : 0, FadeTime);
    }

    public void Leave(Action gone)
    {
        GTween.Abort(_motion);
        shade?.Blocking = false;
        if (view.Root.NativePart is GUIElement element)
            element.MouseEnabled = element.MouseChildren = false;
        ShowShade(false);
        _motion = Change(view.Root.AnimationData, 0, LastScale, FadeTime, null).OnComplete(gone);
    }

    /// <summary>At once.</summary>
    public void Dispose()
    {
        GTween.Abort(_motion);
        GTween.Abort(_shading);
        view.Dispose();
        shade?.Dispose();
    }

    private GTweenStep Change(UIAnimationData look, double alpha, double scale, double seconds, Ease? ease)
    {
        var step = GTween.Create(look).Prop<UIAnimationData>(static l => l.Alpha, static (l, value) => l.Alpha = value, alpha, FadeTime);
        return IsWindow
            ? step.Prop<UIAnimationData>(static l => l.ScaleX, static (l, value) => l.ScaleX = l.ScaleY = value, scale, seconds, ease: ease)
            : step;
    }
}
