/*
 * Ties each control to the shared settings model, to the engine's window or to a command, so a
 * change is passed on as it is made and nothing waits for a confirmation. Start first sets the
 * view states by feature and then maps volumes, toggles and buttons. MapVolume gives slider and
 * step buttons one path: the buttons only move the slider, and the slider's signal stores the
 * value.
 */
namespace Ostrel.Game.Windows;

/// <summary>Sound, the look of the city, the way of sending ships; through its traits the language and the account.</summary>
public sealed class GameSettings : BaseViewController
{
    private const int VolumeStep = 10;
    private const int FullVolume = 100;

    private readonly GameSettingsModel _settings = GameContext.GameSettings;

    [Component] private Button btnMinusMusic = null!, btnPlusMusic = null!, btnMinusSounds = null!, btnPlusSounds = null!;
    [Component] private IHaveProgress pbMusic = null!, pbSounds = null!;
    [Component] private ToggleButton btnGemsConfirmation = null!, btnClouds = null!, btnFastShips = null!, btnSnow = null!, btnShipflow = null!;
    [Component] private ToggleButton btnFullScreen = null!;
    [Component] private Button btnQuit = null!;
    [Component] private Button? btnDeleteAccount;
    [Component] private Label? lblVersion, lblPackageHash;

    public GameSettings()
    {
        AddTrait(new LegalButtonsTrait());
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new MobileConnectTrait());
    }

    /// <summary>Unseen, it stays open.</summary>
    public bool Visible { get => View.Root!.Visible; set => View.Root!.Visible = value; }

    private static IWindow Screen => Engine.Instance.Context.Window;

    public override void Start()
    {
        base.Start();
        ShowIf(Feature.Snowflake, "SHOW_SNOW", "HIDE_SNOW");
        ShowIf(Feature.NewShipflowSwitchButton, "SHOW_SHIPFLOW", "HIDE_SHIPFLOW");
        View.CurrentState = "HIDE_LANG_IMG";
        ShowIf(Feature.AccountDelete, "SHOW_DELETE_ACCOUNT", "HIDE_DELETE_ACCOUNT");
        MapVolume(pbMusic, btnMinusMusic, btnPlusMusic, _settings.MusicVolume, (on, volume) => (_settings.MusicOn, _settings.MusicVolume) = (on, volume));
        MapVolume(pbSounds, btnMinusSounds, btnPlusSounds, _settings.FxVolume, (on, volume) => (_settings.FxOn, _settings.FxVolume) = (on, volume));
        MapToggle(btnFullScreen, Screen.IsFullScreen, FillScreen);
        // The mode can also change without this button, so each resize reads it back from the
        // window.
        MapSignal(Engine.Instance.Context.OnResize, () => btnFullScreen.Selected = Screen.IsFullScreen);
        MapToggle(btnGemsConfirmation, _settings.GemConfirmation, on => _settings.GemConfirmation = on);
        MapToggle(btnClouds, _settings.Clouds, on => _settings.Clouds = on);
        MapToggle(btnFastShips, _settings.FastShips, on => _settings.FastShips = on);
        MapToggle(btnSnow, _settings.Snow, on => _settings.Snow = on);
        // Unlike its neighbours this toggle touches no setting: it starts from the feature's state
        // and sends a command on change.
        MapToggle(btnShipflow, GameContext.Features.IsEnabled(Feature.NewShipflow), static on => new SwitchShipFlowCommand(on).Execute());
        MapButton(btnQuit, static () => Screen.Close());
        MapButton(btnDeleteAccount, OnBtnDeleteAccount);
        View.Fill(lblVersion, AppConfig.ReleaseVersion);
        // What follows is for testers only; anything meant for all players has to be mapped above
        // this return.
        if (!GameContext.SessionData.IsTester)
            return;
        lblPackageHash?.Visible = true;
        View.Fill(lblPackageHash, GameContext.Filelist.GetHash("ui/ui-pkg-mobile.zip"));
    }

    private void ShowIf(Feature feature, string shown, string hidden) => View.CurrentState = GameContext.Features.IsEnabled(feature) ? shown : hidden;

    /// <summary>
    /// Range and starting value are set before the signal is mapped, so opening the window does not
    /// write the volume back through store.
    /// </summary>
    private void MapVolume(IHaveProgress slider, Button minus, Button plus, int volume, Action<bool, int> store)
    {
        (slider.Min, slider.Max, slider.Value) = (0, FullVolume, volume);
        // Whether sound is on follows from the value: a slider at 0 stores (false, 0), one at 10
        // stores (true, 10).
        MapSignal(slider.OnValueChanged, () => store(slider.Value > slider.Min, (int)slider.Value));
        // Steps stop at the ends of the range: from 5 a minus gives 0, not -5, and from 95 a plus
        // gives 100.
        MapStep(minus, () => slider.Value = Math.Max(slider.Min, slider.Value - VolumeStep));
        MapStep(plus, () => slider.Value = Math.Min(slider.Max, slider.Value + VolumeStep));
    }

    private void FillScreen(bool on)
    {
        Screen.IsFullScreen = on;
        // The system may refuse.
        btnFullScreen.Selected = Screen.IsFullScreen;
    }

    private void OnBtnDeleteAccount()
    {
        // Hidden rather than closed, so this window keeps its state and can be made visible again
        // through Visible.
        Visible = false;
        GameContext.UI.Show(UIView.DeleteAccount, UILayerType.Window, null);
    }
}
