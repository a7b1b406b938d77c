/*
 * Its two toggles only store flags in the shared game settings, while its two buttons act at once
 * on the fog and the map screen.
 */
namespace Ostrel.Game.Windows;

/// <summary>A tester's tools on the sea map: what his clicks do to fog and places.</summary>
public sealed class MapEditor : BaseViewController
{
    private readonly GameSettingsModel _settings = GameContext.GameSettings;

    [Component] private ToggleButton btnFogEdit = null!, btnLocationRemove = null!;
    [Component] private Button btnResetFog = null!, btnPlaceLocation = null!;

    public override void Start()
    {
        base.Start();
        MapToggle(btnFogEdit, _settings.FogEdit, on => _settings.FogEdit = on);
        MapToggle(btnLocationRemove, _settings.LocationRemove, on => _settings.LocationRemove = on);
        MapButton(btnResetFog, OnBtnResetFog);
        MapButton(btnPlaceLocation, static () => GameContext.MapScreen?.StartLocationPlacement());
    }

    /// <summary>
    /// Each press flips the fog between shown and hidden. The setting is changed first and then
    /// handed to the model, so both hold the same value.
    /// </summary>
    private void OnBtnResetFog()
    {
        _settings.FogVisible = !_settings.FogVisible;
        GameContext.OutpostsModel.SetFogVisibility(_settings.FogVisible);
    }
}
