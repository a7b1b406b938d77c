using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>The hand, the area that takes the click, and the hole in the darkness.</content>
public sealed partial class PersonalGuideNew
{
    private const string LeftAnimation = "a_hand_left";
    private const string RightAnimation = "a_hand_right";

    /// <summary>The soft rim of the hole takes no clicks.</summary>
    private const int HoleRim = 50;

    /// <summary>The finger taps on its target, and is still on it when it draws back. On a button it stays below the word.</summary>
    private const int Reach = 22, ReachOnButtons = 4;

    private readonly CenterSizeAndPositionData _area = new();

    [Component] private Image imgCenter = null!, imgLeft = null!, imgRight = null!, imgTop = null!, imgBottom = null!;
    [Component] private Group grpHand = null!;

    private GuideTarget _pointAt;

    /// <summary>What the player is to click.</summary>
    public object? PointedAt => _pointAt.Thing;

    private string? _orientation;
    private DevariSpineUIControlNew? _handControl;
    private GuideTarget _oldOverlayTarget;
    private bool _oldOverlaySet;

    private const double StartledSize = 1.6, StartledSeconds = 0.5;

    /// <summary>The words beside a target: their distance and size.</summary>
    private const int WordGap = 12, HintWidth = 200, HintHeight = 56;

    /// <summary>For patience. It ends when he speaks, and would lie over his words.</summary>
    private BaseViewController? _plea;

    /// <summary>In units of the interface.</summary>
    private GPoint _press;

    private static double Scale => GameContext.UIFramework.DeviceScale;

    /// <summary>The last press was meant for something else: the area that takes it is larger than the target.</summary>
    public bool IsPressBeside
    {
        get
        {
            if (GuideGeometry.IsOn(PointedAt, _press))
                return false;
            // What also lies in the middle belongs to the target, as the card below a button.
            var middle = new GPoint(_area.CenterX, _area.CenterY);
            var (thing, button) = GuideGeometry.FindAt(_press);
            return button is null
                ? thing is not null && thing != GuideGeometry.FindAt(middle).Thing
                : !new GRectangle(button.WorldLeft, button.WorldTop, button.Width, button.Height).Contains(middle.X, middle.Y);
        }
    }

    private static bool HasScreen => GuideGeometry.ScreenWidth > 0 && GuideGeometry.ScreenHeight > 0;

    /// <param name="orientation">Null for an area without a hand.</param>
    /// <param name="target">Without a thing, hand and area go.</param>
    public void PointAt(string? orientation, GuideTarget target)
    {
        var isNew = (orientation, target) != (_orientation, _pointAt);
        (_orientation, _pointAt) = (orientation, target);
        if (!HasScreen)
            return;
        GuideGeometry.GetCenterSizeAndPositionData(target, _area);
        var isThere = _area is { CenterX: not 0, CenterY: not 0 };
        isNew |= !grpHand.Visible;
        btnAction.Visible = isThere;
        grpHand.Visible = isThere && orientation is not null;
        if (btnAction.Visible)
            PlaceAction(_area.CenterWidth, _area.CenterHeight);
        if (!grpHand.Visible)
            return;
        if (isNew || Now - _lookedAt > LookAgainMs)
            (_handSide, _lookedAt) = (ChooseSide(isLeft: orientation == PersonalTaskControllerNew.Right, isNew), Now);
        var (x, y) = TipOffset(target.Thing, _handSide);
        (grpHand.X, grpHand.Y) = (_area.CenterX + x, _area.CenterY + y);
        _handControl ??= AddFigure("hand", grpHand);
        _handControl.Y = target.Thing is Button ? -ReachOnButtons : -Reach;
        _handControl.PlayAnim(_handSide.IsLeft ? RightAnimation : LeftAnimation);
        grpHand.AnimationData.ScaleY = _handSide.IsAbove ? -1 : 1;
    }

    /// <summary>Darkness with a hole around the target; without a thing it has none.</summary>
    public void SetOldOverlay(double alpha, double duration, GuideTarget target = default)
    {
        (_oldOverlaySet, _oldOverlayTarget) = (true, target);
        View.CurrentState = "OLD_OVERLAY";
        FadeOverlay(alpha, duration);
        SetOldOverlaySizeAndPosition();
    }

    private void OnPress(int x, int y) => _press = new GPoint(x / Scale, y / Scale);

    /// <summary>A click beside what the player is to do goes on with the speech. After that it hears once more what has to come first.</summary>
    public void OnStrayClick()
    {
        if (AnswerWayOut?.Invoke(_press) == true)
            return;
        if (AnswerStray?.Invoke(_press) != true)
        {
            if (IsSpeaking)
                btnNext.OnTriggered.Dispatch();
            else if (btnAction.Visible)
                SayWhatComesFirst();
            else
                _plea = Say("GUIDE_WAIT", _press.X, _press.Y);
        }
        if (!grpHand.Visible)
            return;
        _handControl!.AnimationData.ScaleX = _handControl.AnimationData.ScaleY = StartledSize;
        MapTween(GTween.Create(_handControl.AnimationData).Prop<UIAnimationData>(
            static hand => hand.ScaleX, static (hand, scale) => hand.ScaleX = hand.ScaleY = scale, 1, StartledSeconds, ease: GBack.EaseOut));
    }

    /// <summary>Beside what is to be clicked, where the words hide the least.</summary>
    private void SayWhatComesFirst()
    {
        var (x, y) = (_area.CenterX, _area.CenterY);
        var target = GuideGeometry.BoundsOf(_pointAt);
        var (aside, away) = (Math.Min(target.Width, LargeButton) / 2 + WordGap + HintWidth / 2.0, Math.Min(target.Height, LargeButton) / 2 + WordGap + HintHeight / 2.0);
        List<GRectangle> things = [.. WordsAndIcons.Find(withButtons: true), .. HandBounds, target];
        var place = new GPoint[] { new(x, y - away), new(x, y + away), new(x - aside, y), new(x + aside, y) }.MinBy(middle =>
            Hidden(things, [new GRectangle(middle.X - HintWidth / 2.0, Math.Max(middle.Y - HintHeight / 2.0, GameContext.UI.FreeArea.Y), HintWidth, HintHeight)]));
        Say("GUIDE_FIRST", place.X, place.Y);
    }

    /// <summary>Below the counters, which rise at the same moment.</summary>
    public static void TellOfGift(IEnumerable<PriceData> goods) =>
        Say("GUIDE_GIFT", GuideGeometry.ScreenWidth / 2.0, 0, string.Join(", ", goods.Select(static item => $"{RewardName.Of(ObjectType.Material, item.DefId)} +{Utils.FormatNumber(item.Amount)}")));

    /// <summary>Figures take a second longer to read.</summary>
    private static BaseViewController? Say(string code, double x, double y, params IReadOnlyList<object?> values) => GameContext.UI.Show(
        UIView.TextHint, UILayerType.TooltipLayer, new TextHintData(code) { Replace = values, Stays = true, Longer = values.Count }, new GRectangle(x, y, 0, 0));

    private static void Place(IBaseControl control, double x, double y, double width, double height) =>
        (control.Width, control.Height, control.X, control.Y) = (Math.Max(0, width), Math.Max(0, height), x, y);

    private static void PlaceShade(Image shade, double x, double y, double width, double height)
    {
        Place(shade, x, y, width, height);
        shade.Visible = width > 0 && height > 0;
    }

    private void PlaceAction(double width, double height) => Place(btnAction, _area.CenterX - width * 0.5, _area.CenterY - height * 0.5, width, height);

    private void SetOldOverlaySizeAndPosition()
    {
        if (!HasScreen)
            return;
        var (screenWidth, screenHeight) = (GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight);
        if (_oldOverlayTarget.Thing is null)
        {
            btnAction.Visible = imgCenter.Visible = imgRight.Visible = imgTop.Visible = imgBottom.Visible = false;
            PlaceShade(imgLeft, 0, 0, screenWidth, screenHeight);
            return;
        }
        GuideGeometry.GetCenterSizeAndPositionData(_oldOverlayTarget, _area);
        var (width, height) = (_area.CenterWidth, _area.CenterHeight);
        var (x, y) = (Math.Floor(_area.CenterX - width * 0.5), Math.Floor(_area.CenterY - height * 0.5));
        btnAction.Visible = grpOverlay.Visible;
        PlaceAction(width - HoleRim, height - HoleRim);
        PlaceShade(imgCenter, x, y, width, height);
        PlaceShade(imgLeft, 0, y, x, height);
        PlaceShade(imgRight, x + width, y, screenWidth - x - width, height);
        PlaceShade(imgTop, 0, Math.Min(0, y), screenWidth, y);
        PlaceShade(imgBottom, 0, y + height, screenWidth, screenHeight - y - height);
    }

    private void HideHole() => _oldOverlaySet = imgCenter.Visible = imgLeft.Visible = imgRight.Visible = imgTop.Visible = imgBottom.Visible = false;
}
