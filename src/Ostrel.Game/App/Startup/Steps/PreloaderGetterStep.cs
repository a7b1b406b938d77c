using System.Text;

namespace Ostrel.Game.App;

/// <summary>Asks the server which picture the loading page has today. This game has one picture, so its start does not use the step.</summary>
public sealed class PreloaderGetterStep() : SequenceStep("preloader_getter")
{
    public const string Preloader = "preloader";

    private const string FileName = "preloader.json";

    private readonly HttpRequest _request = new(AppConfig.Server + FileName);

    public override void Start()
    {
        _request.OnData = (_, text) => OnLoaded(text);
        _request.OnError = (_, _) => Success();
        _request.Request(isPost: false);
    }

    public override void Cancel() => _request.OnData = _request.OnError = null;

    private void OnLoaded(string text)
    {
        _ = StoredFiles.WriteAsync(FileName, Encoding.UTF8.GetBytes(text));
        var now = SynchronizedTime.LocalTime / 1000;
        var running = JsonView.Parse(text)?.List("items", "item", static item => item)
            .Find(item => item.Int("def_id") > 0 && item.Number("start_time") <= now && now <= item.Number("end_time"));
        if (running?.Text(Preloader) is { } name)
            Context.SetValue(Preloader, name);
        Success();
    }
}
