/*
 * Keeps a HUD button and its countdown in step with the pack on offer, and opens the pack's window
 * if it was not shown before. Model events, screen starts and the opening or closing of a building
 * menu lead to UpdateSpecialPack, which picks the pack to show, or null. Show then acts only if
 * that differs from _shown. With payments disabled, Start maps nothing and the control stays idle.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>The button of the pack on offer, while the city is at rest. Each pack opens by itself once a run.</summary>
public sealed class SpecialPackHUDControl : HudTrait
{
    private const int SecondsBehindLevelup = 3;

    private static readonly Logger Log = Logger.Of<SpecialPackHUDControl>();

    private readonly SpecialPackNewModel _specialPack = GameContext.SpecialPackNew;

    [Component] private Button btnSpecialPack = null!;
    [Component] private IHaveText lblSpecialPackTime = null!;

    private SpecialPackNewVO? _shown;

    public override void Start()
    {
        base.Start();
        if (GameContext.SessionData.DisablePayments)
            return;
        MapListener(_specialPack, SpecialPackEvent.Update, _ => UpdateSpecialPack());
        MapListener(_specialPack, SpecialPackEvent.ShowPack, _ => UpdateSpecialPack());
        MapListener(GameContext.UI, UIServiceEvent.ShowView, OnViewChanged);
        MapListener(GameContext.UI, UIServiceEvent.HideView, OnViewChanged);
        MapSignal(GameContext.CityScreen!.OnStarted, OnScreenStarted);
        MapSignal(GameContext.MapScreen!.OnStarted, OnScreenStarted);
        MapButton(btnSpecialPack, OpenSpecialPack);
        UpdateSpecialPack();
    }

    private static void OpenSpecialPack() => GameContext.UI.LazyShowView(UIView.SpecialPack, UILayerType.Window);

    private void OnScreenStarted(bool started)
    {
        if (started)
            UpdateSpecialPack();
    }

    private void OnViewChanged(UIServiceEvent changed)
    {
        if (UIService.IsBuildingOrDecorationMenuId(changed.Id))
            UpdateSpecialPack();
    }

    private void UpdateSpecialPack()
    {
        // While a level-up window is open the decision is put off by 3 seconds, again and again if
        // need be. After that a pack shows only on the city screen and not during building; a
        // missing City counts as not building.
        if (Levelup.WindowCount > 0)
            MapTrigger(UpdateSpecialPack, SecondsBehindLevelup);
        else
            Show(BaseScreen.CurrentScreen is CityScreen && GameContext.Control?.City is not { IsBuilding: true } ? _specialPack.Current : null);
    }

    private void Show(SpecialPackNewVO? pack)
    {
        // Menus and screens often lead here with the same pack, which must not restart the
        // countdown or open the window again.
        if (pack == _shown)
            return;
        _shown = pack;
        View.SetSwitch("SPECIAL_PACK", pack is not null);
        if (pack is null)
        {
            Log.Info("Hiding special pack offer.");
            CountdownOf(lblSpecialPackTime).Stop();
            return;
        }

        Log.Info("Showing special pack offer: {0}", pack.DefId);
        CountdownOf(lblSpecialPackTime).Start(_specialPack.EndTime, style: CountdownStyle.Clock);
        // A window that is already open is left alone, as SpecialPack follows the model's Update
        // event itself.
        if (!_specialPack.WasShown(pack.DefId) && GameContext.UI.ControllerFor(UIView.SpecialPack) is null)
            OpenSpecialPack();
    }
}
