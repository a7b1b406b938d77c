namespace Ostrel.Game.Windows;

/// <summary>Darkens the city around one thing in it: a frame with a hole, and four strips from there to the city's edges.</summary>
public abstract class ShadeOverlay<TData> : Window<TData>
{
    private const double FadeSeconds = 0.4;

    [Component] private Group grpRoot = null!;
    [Component] private Image imgCenter = null!, imgLeft = null!, imgRight = null!, imgTop = null!, imgBottom = null!;

    private GTweenStep? _tween;
    private bool _closeOnComplete;

    /// <summary>Of what stays bright, in the city.</summary>
    protected abstract GRectangle Bounds { get; }

    public void Show()
    {
        GameContext.UI.UpdateBounds(Id, Bounds);
        (grpRoot.Visible, grpRoot.Alpha) = (true, 0);
        FadeTo(1, closeOnComplete: false);
    }

    public void Hide(bool closeOnComplete) => FadeTo(0, closeOnComplete);

    public void SetBlocking(bool value) => grpRoot.Blocking = value;

    /// <param name="scale">From the city's units to the view's.</param>
    protected void Surround(double width, double height, double scale)
    {
        var (bounds, city) = (Bounds, GameContext.CityScreen!);

        // Whole units, so that no bright seam opens between the pieces.
        (width, height) = (Math.Round(width), Math.Round(height));
        var (left, top) = (Math.Ceiling(bounds.X * scale), Math.Ceiling(bounds.Y * scale));
        var right = Math.Ceiling((city.Width - bounds.X - bounds.Width) * scale);
        var bottom = Math.Ceiling((city.Height - bounds.Y - bounds.Height) * scale);
        (grpRoot.Width, grpRoot.Height) = (width, height);
        Place(imgCenter, 0, 0, width, height);
        Place(imgLeft, -left, 0, left, height);
        Place(imgRight, width, 0, right, height);
        Place(imgTop, -left, -top, left + width + right, top);
        Place(imgBottom, -left, height, left + width + right, bottom);
    }

    private static void Place(Image piece, double x, double y, double width, double height) =>
        (piece.X, piece.Y, piece.Width, piece.Height) = (x, y, Math.Max(0, width), Math.Max(0, height));

    private void FadeTo(double alpha, bool closeOnComplete)
    {
        _closeOnComplete = closeOnComplete;
        GTween.Abort(_tween);
        _tween = MapTween(GTween.Create(grpRoot)).FadeTo(alpha, FadeSeconds, GCubic.EaseOut).OnComplete(FinishTweening);
    }

    private void FinishTweening()
    {
        _tween = null;
        grpRoot.Visible = grpRoot.Alpha > 0;
        if (_closeOnComplete)
            Close();
    }
}
