namespace Ostrel.Game.Windows;

/// <summary>Two controls of a menu: where a drag begins, and where it ends.</summary>
public sealed record BuildingHandData(IBaseControl Input, IBaseControl Release);

/// <summary>
/// A hand that shows three times how goods are dragged onto a building. It comes from below them, because the player wants to read
/// their number.
/// </summary>
public sealed class BuildingHand : Window<BuildingHandData>
{
    private const int Passes = 3;
    private const double SlideSeconds = 1;
    private const double RestSeconds = 0.3;
    private const double FadeSeconds = 0.3;

    /// <summary>How far the fingertip reaches onto the goods.</summary>
    private const int Reach = 12;

    [Component] private Group grpRoot = null!;
    [Component] private Image imgHand = null!;

    private GTweenStep? _tween;
    private int _showCount;

    public void Show()
    {
        Hide();
        if (_showCount == Passes)
            return;
        _showCount++;
        var (input, release) = Data;
        (imgHand.Visible, imgHand.Alpha) = (true, 1);
        (imgHand.X, imgHand.Y) = (input.X + 0.25 * input.Width, input.Y + input.Height - Reach);
        _tween = MapTween(GTween.Create(imgHand))
            .MoveX(release.X + 0.25 * release.Width, SlideSeconds, GCubic.EaseIn)
            .MoveY(release.Y + (release.Height - imgHand.Height) / 2, SlideSeconds, GCubic.EaseIn)
            .Delay(RestSeconds).FadeTo(0, FadeSeconds).OnComplete(Show);
    }

    /// <summary>The guide lets it go on until the player has understood.</summary>
    public void KeepShowing()
    {
        _showCount = 0;
        if (_tween is null)
            Show();
    }

    public void Hide()
    {
        imgHand.Visible = false;
        GTween.Abort(_tween);
        _tween = null;
    }

    public void UpdateSize(IBaseControl grpMenu) => (grpRoot.Width, grpRoot.Height) = (grpMenu.Width, grpMenu.Height);

    protected override void Begin(BuildingHandData data)
    {
        Hide();
        PlayFx(FxKey.BuildingClick);
        _showCount = 0;
    }
}
