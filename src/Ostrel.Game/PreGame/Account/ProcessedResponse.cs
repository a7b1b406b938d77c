using System.Text.Json;

namespace Ostrel.Game.PreGame;

/// <summary>An answer of the account server: an object, or the reason why there is none.</summary>
public sealed class ProcessedResponse
{
    public ProcessedResponse(string text)
    {
        Data = JsonView.Parse(text) ?? default;
        if (Data.Element.ValueKind != JsonValueKind.Object)
            Error = new GameError(Utils.IsWebPage(text) ? "Check internet connection.2032" : "Server response is malformed");
        else if (Data.Text("result") == "ERROR")
            Error = Data.Text("desc") is { } said ? new ServerError(said, Data.Int("error_code")) : new GameError("null", Data.Int("error_code"));
    }

    public JsonView Data { get; }

    /// <summary>Null after a success.</summary>
    public GameError? Error { get; }
}
