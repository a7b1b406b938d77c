namespace Ostrel.Game.Scenes;

/// <summary>A theme on its way: the files of the scenes that change, and everyone who waits for them.</summary>
internal sealed class ThemeLoad(
    ThemeSuffixes wanted, ThemeFiles? city, ThemeFiles? map, List<(Action? Success, Action<string>? Fail)> callers) : IDisposable
{
    private int _loading;
    private bool _disposed;

    public ThemeSuffixes Wanted => wanted;

    public List<(Action? Success, Action<string>? Fail)> Callers => callers;

    public ThemeFiles? City => city;

    public ThemeFiles? Map => map;

    public void Start(Action loaded, Action<string> failed)
    {
        // One more than there are, so that files already in memory cannot end the load before all have begun.
        _loading = 1;
        foreach (var files in new[] { city, map })
        {
            if (files is null || _disposed)
                continue;
            _loading++;
            files.Load(OneLoaded, failed);
        }
        OneLoaded();

        void OneLoaded()
        {
            if (--_loading == 0)
                loaded();
        }
    }

    public void Dispose()
    {
        _disposed = true;
        city?.Dispose();
        map?.Dispose();
    }
}
