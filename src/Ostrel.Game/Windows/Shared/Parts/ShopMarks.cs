namespace Ostrel.Game.Windows;

/// <summary>The marks that a ship or a captain may wear on a card or in its details. A layout has those that it needs.</summary>
public sealed class ShopMarks(IView view) : ViewPart(view), IDisposable
{
    private const double StampSeconds = 1;

    /// <summary>So long it can be read before it fades.</summary>
    private const double StampDelay = 0.8;

    [Component] private IBaseControl? imgNew, imgStamp;
    [Component] private Image? imgBadge;
    [Component] private Label? lblDefId;

    private GTweenStep? _stamp;

    public bool IsStamped => _stamp is { Sequence.IsRunning: true };

    /// <summary>Marks a ship of the newest content.</summary>
    public void ShowNew(ShipDefinition? ship) => imgNew?.Visible = ship?.ContentVersionId == GameContext.ContentSettings.NewContentVersion;

    public void ShowSubscriptionBadge() => imgBadge?.Picture.Show(Thumbnail.UI, "VIP_icon_VIP");

    /// <summary>A line that only testers see.</summary>
    public void ShowId(string text)
    {
        lblDefId?.Visible = GameContext.SessionData.IsTester;
        if (GameContext.SessionData.IsTester)
            lblDefId?.Text = text;
    }

    public void ShowDefId(int defId) => ShowId($"DefId: {defId}");

    /// <param name="longerSeconds">For words that take some time to read.</param>
    /// <param name="onFaded">Not called when the stamp is taken away before.</param>
    public void AnimateBoughtStamp(double longerSeconds = 0, Action? onFaded = null)
    {
        if (imgStamp is not { } stamp)
            return;
        GTween.Abort(_stamp);
        (stamp.Visible, stamp.Alpha) = (true, 1);
        _stamp = GTween.Create(stamp)
            .Delay(StampDelay + longerSeconds)
            .FadeTo(0, StampSeconds, GQuad.EaseIn)
            .OnComplete(() =>
            {
                stamp.Visible = false;
                onFaded?.Invoke();
            });
    }

    public void EndStamp()
    {
        if (_stamp is null)
            return;
        GTween.Abort(_stamp);
        imgStamp!.Visible = false;
    }

    public void Dispose() => EndStamp();
}
