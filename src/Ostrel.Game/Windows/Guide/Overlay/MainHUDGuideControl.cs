using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Stands in for the main display during the first lessons, and shows only what they have introduced.</summary>
public sealed class MainHUDGuideControl : BaseViewController
{
    private const int Pulses = 3;

    /// <summary>Above 1, a control glows.</summary>
    private const double Glow = 2.5;

    private readonly Dictionary<GuideHudParts, Group> _groups = [];

    public MainHUDGuideControl()
    {
        AddTrait(new LevelHUDControl(animateOnStart: false));
        AddTrait(new MaterialHUDControl(animateOnStart: false));
    }

    public override void Start()
    {
        base.Start();
        foreach (var part in Enum.GetValues<GuideHudParts>().Where(static part => part != GuideHudParts.None))
            _groups.Add(part, View.Find<Group>($"grp{part}")!);
        MapSignal(GameContext.NativeStage.OnResize, (_, _) => MainHUDControl.FitToStage(View));
        MapSignal(GameContext.UI.OnSceneChanged, OnSceneChanged);
        // A layer gets its shade when its first window opens.
        MapListener(GameContext.UI, UIServiceEvent.ShowView, static _ => ClearView());
        MapListener(GameContext.UI, UIServiceEvent.HideView, static _ => ClearView());
        OnSceneChanged(BaseScreen.CurrentScreen);
        MainHUDControl.FitToStage(View);
        HideAllComponents();
        ClearView();
    }

    public void HideAllComponents() => ShowOnly(GuideHudParts.None);

    public void ShowOnly(GuideHudParts parts)
    {
        foreach (var (part, group) in _groups)
            group.Visible = parts.HasFlag(part);
    }

    public bool Shows(GuideHudParts part) => _groups[part].Visible;

    /// <summary>A new part comes with a few pulses.</summary>
    public void Show(GuideHudParts part) => Own(new ComponentAnimator(_groups[part])).Start(Pulses, from: 1, to: Glow);

    protected override void Cleanup()
    {
        GameContext.UI.ChangeColorOfModalLayers();
        ShowChosenShip(true);
    }

    private static void ClearView()
    {
        GameContext.UI.ChangeColorOfModalLayers("0x00000000");
        ShowChosenShip(false);
    }

    /// <summary>Its panel would stick out from under the pilot's words.</summary>
    private static void ShowChosenShip(bool visible) => GameContext.UI.ControllerFor(UIView.SendShipInfo)?.View.Root?.Visible = visible;

    private void OnSceneChanged(ISceneScreen? screen)
    {
        if (screen is CityScreen or MapScreen)
            View.CurrentState = screen is CityScreen ? "CITY" : "MAP";
    }
}
