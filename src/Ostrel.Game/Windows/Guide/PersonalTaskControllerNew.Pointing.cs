using System.Runtime.CompilerServices;
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>The hand and the camera. The player clicks the overlay; the script then does what that click would have done.</content>
public abstract partial class PersonalTaskControllerNew
{
    public const string Left = "left_orientation";
    public const string Right = "right_orientation";

    /// <summary>The area over a ship or an island, in units of its scene.</summary>
    protected const int ThingSize = 300;

    /// <summary>A window that has just opened needs them to lay itself out.</summary>
    private const int FramesBeforePointing = 3;

    /// <summary>The camera does not bother with a shorter way, in units of the interface.</summary>
    private const int ShortestGlide = 100;

    /// <summary>A target nearer to the edge of the screen is fetched to the middle.</summary>
    private const int ScreenMargin = 60;

    private const double FetchSeconds = 0.6;

    private readonly CenterSizeAndPositionData _area = new();
    private WaitFrames? _waitFrames;
    private bool _actionTriggered;

    /// <summary>What is said again comes with the hand.</summary>
    private bool IsSpeakingFirst => _isSpeaking && !_isRepeating;

    /// <summary>The camera stays locked until the lesson ends.</summary>
    protected static void TweenCameraToPosition(BaseScreen screen, double x, double y, double time)
    {
        if (double.Hypot(x - screen.CameraX, y - screen.CameraY) * screen.CameraZoom / GameContext.UIFramework.DeviceScale > ShortestGlide)
            screen.GlideHeld(x, y, 0, time, GQuad.EaseInOut);
    }

    protected static void TweenCameraToBuilding(BuildingModel building, double duration) =>
        TweenCameraToPosition(GameContext.CityScreen!, building.HorizontalCenter, building.VerticalCenter, duration);

    /// <summary>Over when the camera of the sea map has arrived.</summary>
    protected Task LookAt(MapLocationModel place, double seconds)
    {
        TweenCameraToPosition(GameContext.MapScreen!, place.IsoX, place.IsoY, seconds);
        return WaitUntil(static () => !GameContext.MapScreen!.IsTweening());
    }

    protected void PointAt(string? orientation = null, GuideTarget target = default)
    {
        _waitFrames?.Dispose();
        Guide.PointAt(null, default);
        if (target.Thing is not null)
            _waitFrames = new WaitFrames(() => Guide.PointAt(orientation, target), FramesBeforePointing);
    }

    /// <summary>
    /// Points until the player clicks. A target that goes is waited for again, and one that is replaced is followed. The hand waits
    /// for the end of a speech; the click does not, and ends it.
    /// </summary>
    /// <param name="isOver">Ends the step in the place of the click.</param>
    /// <param name="back">Leads once more to a window that the player has closed, to look at it first or to think about its price.</param>
    /// <param name="others">What would do as well: buttons, and things of the scene.</param>
    /// <returns>What the player has clicked, if the script can use it in the place of what the hand points at.</returns>
    protected async Task<T> Touch<T>(
        Func<T?> find, string? orientation = Left, int width = 0, int? height = null, Func<bool>? isOver = null, Func<Task>? back = null,
        Func<IEnumerable<object?>>? others = null, [CallerArgumentExpression(nameof(find))] string what = "")
        where T : class
    {
        isOver ??= () => _actionTriggered || _takesShortcut;
        while (true)
        {
            var thing = await Need(find, what: what);
            var target = new GuideTarget(thing, width, height ?? width);
            var isSpeaking = IsSpeakingFirst;
            (_actionTriggered, _canGoBack, _others, _other) = (false, back is not null, others, null);
            PointAt(isSpeaking ? null : orientation, target);
            await WaitUntil(() =>
            {
                if (isOver() || _goesBack || find() != thing || IsSpeakingFirst != isSpeaking)
                    return true;
                KeepOnScreen(target);
                return false;
            });
            PointAt();
            (_canGoBack, _others) = (false, null);
            if (_goesBack)
            {
                _goesBack = false;
                EndSpeech();
                await back!();
                continue;
            }
            if (!isOver())
                continue;
            EndSpeech();
            _isSpeechFollowed = Guide.HasSpoken;
            return _other as T ?? thing;
        }
    }

    /// <summary>A button that is hidden or switched off counts as missing.</summary>
    /// <param name="before">After the click, before the button hears of it.</param>
    protected async Task Press(
        Func<Button?> find, string orientation = Left, Action? before = null, Func<Task>? back = null, Func<IEnumerable<object?>>? others = null,
        [CallerArgumentExpression(nameof(find))] string what = "")
    {
        var button = await Touch(() => Usable(find()), orientation, back: back, others: others, what: what);
        before?.Invoke();
        button.Interaction.FakeTriggered();
    }

    protected Task Press(UIView view, string buttonId, string orientation = Left, Action? before = null, Func<Task>? back = null) =>
        Press(() => ButtonOf(view, buttonId), orientation, before, back, what: $"{buttonId} of {view}");

    protected async Task TapInCity(IInteractable thing, int width = 0, int? height = null, Func<IEnumerable<object?>>? others = null) =>
        GameContext.Control.City!.HandleUp(await Touch(() => thing, Left, width, height, others: others));

    protected async Task TapOnMap(MapLocationModel place, string orientation = Left) =>
        GameContext.Control.Map!.HandleClick(await Touch(() => place, orientation, ThingSize));

    /// <summary>The next step, while the player sees the building that the pilot speaks of.</summary>
    protected Task StepAt(BuildingModel building)
    {
        if (IsInCity)
            TweenCameraToBuilding(building, 1);
        return Step(new GuideTarget(building));
    }

    protected async Task TapBuilding(BuildingModel building)
    {
        TweenCameraToBuilding(building, 1);
        await TapInCity(building);
    }

    /// <summary>The window itself may be hidden: the main display is, behind the guide's copy of it.</summary>
    protected static Button? Usable(Button? button)
    {
        var hud = MainHUDControl.Current?.View.Root;
        for (IBaseControl? control = button; control is not null && control != hud; control = control.Parent)
        {
            if (!control.Visible)
                return null;
        }
        return button is { Enabled: true } ? button : null;
    }

    /// <summary>The player cannot move the camera himself, and may have made the window smaller.</summary>
    private void KeepOnScreen(GuideTarget target)
    {
        if (BaseScreen.CurrentScreen is not { } screen || screen.IsTweening() || !GuideGeometry.FollowsScene(target.Thing))
            return;
        GuideGeometry.GetCenterSizeAndPositionData(target, _area);
        var (halfWidth, halfHeight) = (GuideGeometry.ScreenWidth / 2.0, GuideGeometry.ScreenHeight / 2.0);
        var (x, y) = (_area.CenterX - halfWidth, _area.CenterY - halfHeight);
        var scale = GameContext.UIFramework.DeviceScale / screen.CameraZoom;
        if (Math.Abs(x) > halfWidth - ScreenMargin || Math.Abs(y) > halfHeight - ScreenMargin)
            TweenCameraToPosition(screen, screen.CameraX + x * scale, screen.CameraY + y * scale, FetchSeconds);
    }

    private void OnBtnActionTriggered()
    {
        // It also lies over what is lit while he speaks, and over neighbours.
        if (Guide.PointedAt is null || Guide.IsPressBeside)
        {
            Guide.OnStrayClick();
            return;
        }
        _actionTriggered = true;
        Poll();
    }
}
