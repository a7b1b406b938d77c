using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <content>The pilot before the lesson. Only he himself and his words take clicks, and he leaves the player's hand free.</content>
public sealed partial class PersonalGuideNew
{
    private const double CallingSize = 0.55;

    /// <summary>From the edge of the screen, past the buttons in its corners.</summary>
    private static readonly int[] StepsAside = [0, 200, 400, 700];

    /// <summary>From the edge of the screen.</summary>
    private const int SightMargin = 30;

    /// <summary>What a resting hand is about to click.</summary>
    private const int HandRoom = 160;

    private GRectangle _restingPlace;

    /// <summary>Not null while he calls.</summary>
    private Action<bool>? _onBusy;

    /// <param name="onBusy">The player clicks something else, or sends him away with Escape: true.</param>
    public void BeginCall(Action<bool> onBusy)
    {
        var pointer = GameContext.UIFramework.Pointer;
        _restingPlace = new GRectangle(pointer.X - HandRoom / 2.0, pointer.Y - HandRoom / 2.0, HandRoom, HandRoom);
        (_onBusy, Id.IsCoveringScreen) = (onBusy, false);
        MapSignal(GameContext.NativeStage.OnMouseUp, OnRelease);
    }

    /// <summary>From now on the player can only do what he is shown.</summary>
    public void EndCall()
    {
        UnmapSignal(GameContext.NativeStage.OnMouseUp, OnRelease);
        (_onBusy, Id.IsCoveringScreen) = (null, true);
        PointAt(null, default);
        Block(new GRectangle(0, 0, GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight));
    }

    private void Block(GRectangle area)
    {
        var edges = btnBlocker.LayoutData!;
        (edges.Left, edges.Top) = (area.X, area.Y);
        (edges.Right, edges.Bottom) = (GuideGeometry.ScreenWidth - area.Right, GuideGeometry.ScreenHeight - area.Bottom);
    }

    /// <summary>The last press was on the thing that the hand shows, or on its bubble.</summary>
    public bool IsTargetPressed { get; private set; }

    /// <summary>The player may look elsewhere. A hand at the edge would point at nothing.</summary>
    private bool IsInSight() =>
        new GRectangle(SightMargin, SightMargin, GuideGeometry.ScreenWidth - 2 * SightMargin, GuideGeometry.ScreenHeight - 2 * SightMargin).Contains(_area.CenterX, _area.CenterY);

    /// <summary>Whoever only moves the scene may well be listening.</summary>
    private void OnRelease(int x, int y)
    {
        var isClick = Math.Max(Math.Abs(x - _press.X), Math.Abs(y - _press.Y)) < GameContext.ScreenInteraction.DragTolerance;
        IsTargetPressed &= isClick;
        var (left, top) = (_press.X / Scale, _press.Y / Scale);
        if (!isClick || btnBlocker.Covers(left, top) || (IsSpeaking && (btnSpeech.Covers(left, top) || btnNext.Covers(left, top))))
            return;
        // What he asks for may be just this, and the scene has yet to hear of it.
        Own(new WaitFrames(() => _onBusy?.Invoke(false), framesToWait: 1));
    }
}
