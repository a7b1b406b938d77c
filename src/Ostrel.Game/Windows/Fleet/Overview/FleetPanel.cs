using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>A list of the fleet that slides in from the left edge of the sea map, and never stays open over city or lagoon.</summary>
public abstract class FleetPanel : BaseViewController
{
    private const int FrameBelow = 30;

    private double _restingPlace;
    private GTweenStep? _slide;

    protected FleetPanel()
    {
        AddTrait(new InvisibleOnBuilder());
        AddTrait(new HideOnScreenSwitch(typeof(CityScreen)));
        AddTrait(new HideOnScreenSwitch(typeof(TreasureHuntScreen)));
    }

    protected static VesselsModel Vessels => GameContext.VesselsModel;

    /// <summary>From the top of the screen to where the lower rim of the panel's frame begins.</summary>
    protected static double RoomForPanel => GameContext.UIFramework.StageArea.Height - FrameBelow;

    public sealed override void Start()
    {
        base.Start();
        _restingPlace = Id.ViewRelativeX;
        if (BaseScreen.CurrentScreen is CityScreen)
        {
            MapTrigger(Close, 0);
            return;
        }
        PlayFx(FxKey.UiOpen);
        Open();
        SlideIn();
    }

    public override void Stop()
    {
        base.Stop();
        // The slide moves the anchor of the view's id, which outlives the window.
        Id.ViewRelativeX = _restingPlace;
    }

    /// <summary>The height that all rows need.</summary>
    protected static double HeightOfRows(ListControl list) =>
        list.RendererPositions is [var first, var second, ..] ? (second.Y - first.Y) * (list.DataProvider?.Length ?? 0) : 0;

    protected static bool Shows(ListControl list, IEnumerable<object?> rows) => list.DataProvider?.Data?.SequenceEqual(rows) == true;

    protected abstract void Open();

    protected void SlideIn() => Slide(GameContext.UI.AnimateRightOpenSlide(Id));

    /// <summary>Back behind the edge, from where it came.</summary>
    protected void SlideOut(Action gone) => Slide(GameContext.UI.AnimateLeftOpenSlide(Id).OnComplete(gone));

    protected override void OnClosing() => Vessels.SetFocusOnShip();

    private void Slide(GTweenStep slide)
    {
        GTween.Abort(_slide);
        _slide = MapTween(slide);
    }
}
