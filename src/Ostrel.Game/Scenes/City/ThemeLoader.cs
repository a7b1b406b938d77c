namespace Ostrel.Game.Scenes;

/// <summary>
/// Chooses how the city and the sea map are dressed, loads what that needs, and has the scenes change their clothes once all
/// of it is there. The old theme stays in memory until then.
/// </summary>
public sealed class ThemeLoader : IDisposable
{
    /// <summary>The tiles of the grid in the atlas of the plots, whatever the theme.</summary>
    public const string UnlockedGridName = "unlockedGrid", PossibleGridName = "possibleGrid";

    private const string Default = "Default", Islands = "mapGround1";

    private readonly ThemeSuffixes _default;
    private readonly Func<ThemeSuffixes?> _activeEvent;
    private ThemeFiles? _city;
    private ThemeFiles? _map;
    private ThemeSuffixes? _shown;
    private ThemeLoad? _load;

    /// <summary>The function answers the theme of the first active event, or null without one.</summary>
    public ThemeLoader(JsonView loginData, Func<ThemeSuffixes?> activeEvent)
    {
        var theme = loginData.Object("default_theme");
        _default = new ThemeSuffixes(theme?.Text("city") ?? Default, theme?.Text("map") ?? Default);
        _activeEvent = activeEvent;
    }

    /// <summary>The last load ended with everything there.</summary>
    public bool Success { get; private set; }

    /// <summary>It snows on a town that is white.</summary>
    public bool Snows { get; private set; }

    public string DefaultCitySuffix => _default.City;

    /// <summary>The atlas of the islands that look different now; null on ordinary days.</summary>
    public string? DressedIslands => _shown is { Map: not Default and var map } ? Islands + map : null;

    public JsonView GetCityRenderCfg() => _city!.Config;

    public JsonView GetMapRenderCfg() => _map!.Config;

    /// <summary>Brings the theme that belongs to the present events; the callbacks are called once it is in place or has failed.</summary>
    public void Update(Action? success = null, Action<string>? fail = null)
    {
        var dress = _activeEvent();
        var wanted = new ThemeSuffixes(
            dress?.City is { Length: > 0 } city ? city : _default.City, dress?.Map is { Length: > 0 } map ? map : _default.Map);
        if (_load?.Wanted == wanted)
        {
            _load.Callers.Add((success, fail));
            return;
        }
        // A theme on its way that nobody wants any more: who waits for it still waits for a theme.
        var callers = _load?.Callers ?? [];
        callers.Add((success, fail));
        _load?.Dispose();
        _load = null;
        if (wanted == _shown)
        {
            foreach (var caller in callers)
                caller.Success?.Invoke();
            return;
        }
        _load = new ThemeLoad(
            wanted,
            wanted.City == _shown?.City ? null : new ThemeFiles("cityRender" + wanted.City, isCity: true, AtlasesOf),
            wanted.Map == _shown?.Map ? null : new ThemeFiles("mapRender" + wanted.Map, isCity: false, config => ["mapFog1", "mapFog2", Islands + wanted.Map, .. AtlasesOf(config)]),
            callers);
        _load.Start(OnLoaded, OnFailed);
    }

    public void Dispose()
    {
        _load?.Dispose();
        _load = null;
        _city?.Dispose();
        _map?.Dispose();
    }

    private static string[] AtlasesOf(JsonView config) =>
        (config.Text("atlases") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private void OnLoaded()
    {
        var load = _load!;
        _load = null;
        _shown = load.Wanted;
        Success = true;
        var (oldCity, oldMap) = (_city, _map);
        _city = load.City ?? oldCity;
        Snows = _city?.Config.Flag("snow") == true;
        _map = load.Map ?? oldMap;
        GameContext.BuildablesModel.Dress(_shown.City);
        if (_city != oldCity)
            GameContext.CityScreen?.SwapTheme();
        if (_map != oldMap)
            GameContext.MapScreen?.SwapTheme();
        // Only now does nothing show the old pictures any more.
        if (_city != oldCity)
            oldCity?.Dispose();
        if (_map != oldMap)
            oldMap?.Dispose();
        foreach (var caller in load.Callers)
            caller.Success?.Invoke();
    }

    private void OnFailed(string message)
    {
        var load = _load!;
        _load = null;
        Success = false;
        load.Dispose();
        foreach (var caller in load.Callers)
            caller.Fail?.Invoke(message);
    }
}
