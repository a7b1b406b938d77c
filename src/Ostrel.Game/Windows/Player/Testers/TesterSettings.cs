/*
 * Maps a tester's switches to the communication stack, the game settings and the treasure hunt's
 * configuration, and shows how videos and offerwall stand. Start ends with UpdateView, which runs
 * again when either of their toggles is pressed or the video service reports a change.
 */
using System.Globalization;

namespace Ostrel.Game.Windows;

/// <summary>A tester's switches for the running game. None of them is saved.</summary>
public sealed class TesterSettings : BaseViewController
{
    private const double SmallestScale = 0.1;

    [Component] private ToggleButton btnSynchronization = null!, btnMapEdit = null!;
    [Component] private ToggleButton? btnVideoRewards, btnOfferWall, btnTreasureHuntFog;
    [Component] private TextInput tiCityMinScale = null!;
    [Component] private Button btnConsole = null!;

    public TesterSettings() => AddTrait(KeyboardTrait.CloseStatic());

    public override void Start()
    {
        base.Start();
        var (stack, settings) = (GameContext.CommunicationStack, GameContext.GameSettings);
        // The toggle is the reverse of the flag: selected means that synchronization runs, so the
        // value is negated both when read and when written.
        MapToggle(btnSynchronization, !stack.SynchroPaused, on => stack.SynchroPaused = !on);
        MapToggle(btnMapEdit, settings.MapEditor, on => settings.MapEditor = on);
        var cityScale = Own(new TextInputWrapper(tiCityMinScale));
        MapSignal(cityScale.OnEnter, () => OnCityScaleEnter(cityScale.Text));
        // No service lets itself be switched off: these only look at it again.
        MapToggle(btnVideoRewards, GameContext.VideoService.InternalEnabled, _ => UpdateView());
        MapToggle(btnOfferWall, GameContext.OfferwallService.InternalEnabled, _ => UpdateView());
        // Without a treasure hunt screen there is no configuration to change, so the button is
        // disabled and gets no handler.
        btnTreasureHuntFog?.Enabled = GameContext.TreasureHuntScreen is not null;
        if (GameContext.TreasureHuntScreen is { } lagoon)
            MapToggle(btnTreasureHuntFog, lagoon.ConfigData.FogEnabled, on => lagoon.ConfigData.FogEnabled = on);
        MapButton(btnConsole, static () => GameContext.UI.Show(UIView.TestersConsole, UILayerType.Window, null));
        MapSignal(GameContext.VideoService.OnAvailabilityChanged, UpdateView);
        UpdateView();
    }

    /// <summary>
    /// Takes a comma or a point: "0,5" gives 0.5, while "0" and "-2" are raised to 0.1. Text that
    /// is no finite number changes nothing, nor does any entry while there is no city screen.
    /// </summary>
    private static void OnCityScaleEnter(string text)
    {
        if (double.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var scale) && double.IsFinite(scale))
            GameContext.CityScreen?.SetMinCityScreen(Math.Max(SmallestScale, scale));
    }

    /// <summary>
    /// Each service gets one of three states: DEFAULT if it is disabled internally, whatever its
    /// availability, otherwise ACTIVE or INACTIVE. Videos are judged by the Barrel placement alone.
    /// </summary>
    private void UpdateView()
    {
        var (videos, offerwall) = (GameContext.VideoService, GameContext.OfferwallService);
        View.CurrentState = !videos.InternalEnabled ? "VIDEO_REWARDS_DEFAULT"
            : videos.IsAvailable(VideoRewardPlacement.Barrel) ? "VIDEO_REWARDS_ACTIVE" : "VIDEO_REWARDS_INACTIVE";
        View.CurrentState = !offerwall.InternalEnabled ? "OFFERWALL_DEFAULT" : offerwall.IsAvailable() ? "OFFERWALL_ACTIVE" : "OFFERWALL_INACTIVE";
    }
}
