using Ostrel.Game.Scenes;

namespace Ostrel.Game.App;

/// <summary>Brings the pictures of the city and the sea map in the dress of the day.</summary>
public sealed class AssetsLoadStep() : SequenceStep("assets_load", typeof(ModelsInitStep))
{
    private ThemeLoader? _themeLoader;

    public override void Start()
    {
        var login = Context.GetValue<LoginData>(SequenceContext.LoginData)!.Data;
        _themeLoader = new ThemeLoader(login, ThemeOfEvent);
        GameContext.SetValue(_themeLoader);
        _themeLoader.Update(Guard(Success), message => Fail(new GameError(message) { LacksContent = true }));
    }

    public override void Cancel() => _themeLoader?.Dispose();

    private static ThemeSuffixes? ThemeOfEvent() =>
        GameContext.EventsModel.GetActiveEvents() is [var first, ..] ? new ThemeSuffixes(first.City ?? "", first.Map ?? "") : null;
}
